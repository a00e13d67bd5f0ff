/*
 * Checks frames byte by byte at the limits of their length fields, then holds them against
 * `protoc` as a second reader. The second group also generates the code anew and compares it with
 * the file in this folder.
 */
import { spawnSync } from 'node:child_process'
import { mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { fileURLToPath } from 'node:url'
import { describe, expect, it, onTestFinished } from 'vitest'
import { holdsOneText, writeAnswer, writeRequest } from './frame'
import { ID } from './rooms_pb'

/**
 * A missing program makes `spawnSync` return an `error` instead of throwing, which is how the
 * second group knows to skip itself.
 */
const protoc = (args: string[], input?: Uint8Array) =>
  spawnSync('protoc', args, { cwd: fileURLToPath(new URL('.', import.meta.url)), input })
const custom = (length: number) => writeRequest(ID.MSG_Custom, { customJsonString: 'x'.repeat(length) })

it('writes the length of the body, the id and the body', () => {
  expect([...(writeRequest(ID.MSG_Heartbeat, {}) ?? [])]).toEqual([0, 0, 2])
  // The body is a tag, two bytes of length and 300 signs, 303 in all, which is 1 * 256 + 47.
  expect([...(custom(300)?.subarray(0, 4) ?? [])]).toEqual([1, 47, 20, 0x0a])
})

it('makes no frame of a body that its length field cannot count', () => {
  // 65,531 signs, three bytes of length and the tag fill the 65,535 bytes exactly; the header adds
  // three.
  expect(custom(65_531)).toHaveLength(65_538)
  expect(custom(65_532)).toBeNull()
})

// 127 and 16,383 are the last lengths that fit one and two bytes, 128 and 16,384 the first that
// need one more.
it.each([1, 127, 128, 16_383, 16_384, 65_531])('knows a lone text of %i signs without decoding it', (length) => {
  const frame = custom(length) ?? new Uint8Array()
  expect([frame, frame.subarray(0, -1), Uint8Array.from([...frame, 0])].map(holdsOneText)).toEqual([true, false, false])
})

describe.skipIf(protoc(['--version']).error)('with protoc', () => {
  it('our frames are read by rooms.proto alone', () => {
    const frame = writeAnswer(ID.MSG_GetRoomList, { roomList: [{ roomID: 123_456, version: '0.9.0' }], errorCode: 9 })
    // `protoc` knows only the body, so the three bytes of the header are cut off.
    const { stdout } = protoc(['--decode=pb.S2C_GetRoomListMsg', 'rooms.proto'], frame?.subarray(3))
    expect(String(stdout).replace(/\s+/g, ' ')).toBe(
      'roomList { version: "0.9.0" roomID: 123456 } errorCode: ERR_ServerMaintain ',
    )
  })

  it('the generated file is what `npm run wire` would write', () => {
    const folder = mkdtempSync(join(tmpdir(), 'wire-'))
    onTestFinished(() => rmSync(folder, { recursive: true }))
    const plugin = '--plugin=../../../node_modules/.bin/protoc-gen-es'
    protoc([plugin, `--es_out=${folder}`, '--es_opt=target=ts', 'rooms.proto'])
    const read = (file: string | URL) => readFileSync(file, 'utf8')
    expect(read(new URL('rooms_pb.ts', import.meta.url))).toBe(read(join(folder, 'rooms_pb.ts')))
  })
})
