/*
 * Runs the file server on a temporary folder of its own for each test, and talks to it over real
 * connections. Most of what is checked hangs on timing: reads that fail once, requests that come
 * during a build, floods of requests, and clients that take their answer slowly or not at all.
 * Where fetch would hide the connection, the tests write raw HTTP to a socket.
 */
import { once } from 'node:events'
import { linkSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { readFile } from 'node:fs/promises'
import http from 'node:http'
import { connect } from 'node:net'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { setImmediate, setTimeout } from 'node:timers/promises'
import { expect, it, onTestFinished, vi } from 'vitest'
import { fileServer } from '../tools/lib/serve.mjs'

// The real readFile stays at work inside a spy, so a test can make a single read fail or count the
// reads.
vi.mock('node:fs/promises', async (load) => {
  const real = await load()
  return { ...real, readFile: vi.fn(real.readFile) }
})

/**
 * `built` is a promise of a build that is still going on; without it the server has nothing to
 * wait for.
 */
async function start(built) {
  const folder = mkdtempSync(join(tmpdir(), 'page-'))
  // Port 0 lets the system pick a free one, so the address is known only after `listening`.
  const server = fileServer(folder, built).listen(0, '127.0.0.1')
  onTestFinished(() => {
    server.close()
    // close() by itself only stops new connections and leaves those that are in use open.
    server.closeAllConnections()
    rmSync(folder, { recursive: true })
  })
  await once(server, 'listening')
  const { port } = server.address()
  return {
    server,
    port,
    file: (name) => join(folder, name),
    write: (text) => writeFileSync(join(folder, 'a.txt'), text),
    get: async (name = 'a.txt') => {
      const answer = await fetch(`http://127.0.0.1:${port}/${name}`)
      // A refusal comes back as its status number, so a test can compare it in the same list as
      // texts.
      return answer.ok ? answer.text() : answer.status
    },
  }
}

it('serves a file as soon as it can be read, and anew when it has changed', async () => {
  const { get, write } = await start()
  write('old')
  // Only the first read fails. The 404 must not be remembered, or the second request would get it
  // too.
  readFile.mockRejectedValueOnce(new Error('too many open files'))
  expect([await get(), await get()]).toEqual([404, 'old'])
  // The new text differs in length as well, 5 bytes against 3, so the change shows even if both
  // writes bear the same time.
  write('newer')
  expect(await get()).toBe('newer')
})

it('keeps a file once, whatever name it is found by', async () => {
  const { get, write, file } = await start()
  write('text')
  // A hard link gives the same file on disk a second name, so one read has to serve both.
  linkSync(file('a.txt'), file('b.txt'))
  readFile.mockClear()
  expect([await get(), await get('b.txt')]).toEqual(['text', 'text'])
  expect(readFile).toHaveBeenCalledTimes(1)
})

it('lets those who come during an update wait for the new game, but says at once that it has rooms', async () => {
  let finishBuild
  const { get, write } = await start(new Promise((resolve) => (finishBuild = resolve)))
  write('old')
  const answer = get()
  // The answer for `rooms` has an empty body, and it wins the race only if it does not wait for
  // the build as the file does.
  expect(await Promise.race([answer, get('rooms')])).toBe('')
  // Time for a server that does not wait to send `old`, which would fail the last check.
  await setTimeout(50)
  write('newer')
  finishBuild()
  expect(await answer).toBe('newer')
})

it('ends a connection that asks thousands of times at once, and keeps one that waits for each answer', async () => {
  const { port, server, write } = await start()
  write('text')
  const connections = vi.fn()
  server.on('connection', connections)
  const agent = new http.Agent({ keepAlive: true, maxSockets: 1 })
  onTestFinished(() => agent.destroy())
  for (let count = 0; count < 100; count++) {
    const [answer] = await once(http.get({ port, host: '127.0.0.1', path: '/a.txt', agent }), 'response')
    // The agent uses its one socket again only after the body has been read to its end.
    await once(answer.resume(), 'end')
  }
  expect(connections).toHaveBeenCalledTimes(1)

  const line = connect(port, '127.0.0.1').on('error', () => {})
  // All 1000 requests go out without waiting for an answer.
  line.write('GET /a.txt HTTP/1.1\r\nHost: a\r\n\r\n'.repeat(1000))
  let answers = ''
  line.on('data', (data) => (answers += data))
  await once(line, 'close')
  // Splitting yields one part more than there are answers, so this allows 98 of the 1000 at most.
  expect(answers.split('200 OK').length).toBeLessThan(100)
})

it.each([
  { pieces: 10, goesOn: true },
  { pieces: 5000, goesOn: false },
])('a connection goes on after a body in $pieces pieces: $goesOn', async ({ pieces, goesOn }) => {
  let finishBuild
  const { port } = await start(new Promise((resolve) => (finishBuild = resolve)))
  const line = connect(port, '127.0.0.1').on('error', () => {})
  const closed = new Promise((resolve) => line.on('close', resolve))
  let answers = ''
  line.on('data', (data) => (answers += data))
  line.write('POST / HTTP/1.1\r\nHost: a\r\nTransfer-Encoding: chunked\r\n\r\n')
  // Node 26 joins pieces that come at once, or after the answer.
  for (let piece = 0; piece < pieces; piece++) {
    line.write('1\r\nx\r\n')
    // A turn of the event loop between writes keeps the one-byte chunks from leaving as one piece.
    await setImmediate()
  }
  finishBuild()
  // Ends the body and asks again on the same connection. `Connection: close` makes the line end
  // after an answer too, so `closed` resolves in both cases.
  line.write('0\r\n\r\nGET /rooms HTTP/1.1\r\nHost: a\r\nConnection: close\r\n\r\n')
  await closed
  expect(answers.includes('204 No Content')).toBe(goesOn)
})

it('lets go of someone who takes nothing of a file, and not of a slow one', async () => {
  const { port, server, file } = await start()
  const size = 40_000_000
  writeFileSync(file('large.webp'), new Uint8Array(size))
  writeFileSync(file('small.webp'), 'small')
  // For the server's connections, time passes 300 times as fast.
  server.on('connection', (line) => {
    const { setTimeout: limit } = line
    // A limit of 300,000 milliseconds, for example, runs out after one second.
    line.setTimeout = (milliseconds) => limit.call(line, milliseconds / 300)
  })
  const ask = async (name = 'large.webp') => {
    const line = connect(port, '127.0.0.1').on('error', () => {})
    line.write(`GET /${name} HTTP/1.1\r\nHost: a\r\n\r\n`)
    // Gives both ends of the connection. Calls must be awaited one by one, or the next
    // `connection` event could belong to another client.
    return [line, (await once(server, 'connection'))[0]]
  }
  const [, sent] = await ask('small.webp')
  await setTimeout(100)
  expect(sent.destroyed).toBe(false)
  // Nobody reads from this client's end, so its buffers fill up and the server can send no more.
  const [, idle] = await ask()
  const [slow] = await ask()
  let taken = 0
  for await (const data of slow) {
    taken += data.length
    // The connection stays open after the file, so the loop would not end by itself.
    if (taken >= size) break
    // For minutes the system sends what it holds, and takes nothing new from the server.
    if (taken % 4_000_000 < data.length) await setTimeout(500)
  }
  expect(taken).toBeGreaterThanOrEqual(size)
  await vi.waitFor(() => expect(idle.destroyed).toBe(true), 10_000)
})
