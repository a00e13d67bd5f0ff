import { once } from 'node:events'
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { readFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, it, onTestFinished, vi } from 'vitest'
import { fileServer } from '../tools/lib/serve.mjs'

vi.mock('node:fs/promises', async (load) => {
  const real = await load()
  return { ...real, readFile: vi.fn(real.readFile) }
})

it('serves a file as soon as it can be read, and anew when it has changed', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'page-'))
  const server = fileServer(folder).listen(0, '127.0.0.1')
  onTestFinished(() => {
    server.close()
    rmSync(folder, { recursive: true })
  })
  await once(server, 'listening')
  const get = async () => {
    const answer = await fetch(`http://127.0.0.1:${server.address().port}/a.txt`)
    return answer.ok ? answer.text() : answer.status
  }
  const write = (text) => writeFileSync(join(folder, 'a.txt'), text)
  write('old')
  readFile.mockRejectedValueOnce(new Error('too many open files'))
  expect([await get(), await get()]).toEqual([404, 'old'])
  write('newer')
  expect(await get()).toBe('newer')
})
