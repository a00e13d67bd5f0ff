/*
 * Starts the real server as a process, closes its output and makes it log again.
 */
import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { expect, it, onTestFinished } from 'vitest'
import { WebSocket } from 'ws'
import { inProject } from '../tools/lib/project.mjs'

it('goes on when nobody can take its log any more', async () => {
  const server = spawn(process.execPath, [inProject('tools', 'server.mjs'), '--port=0'])
  onTestFinished(() => server.kill())
  // The first output has to hold the address, since port 0 leaves the choice of port to the
  // system.
  const [ready] = await once(server.stdout, 'data')
  const url = String(ready).match(/ws:\S+/)[0]
  // As when the terminal is closed.
  server.stdout.destroy()
  server.stderr.destroy()
  for (let line = 0; line < 4; line++) {
    const socket = new WebSocket(url)
    await once(socket, 'open')
    socket.send('This is dropped, with a line in the log.')
    // The server closes the connection after the bad message.
    await once(socket, 'close')
  }
  // The exit code stays null while the process runs.
  expect(server.exitCode).toBeNull()
})
