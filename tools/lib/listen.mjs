// What `npm start` and `npm run server` share: the settings, the room server, and a clean end.
import { createServer } from 'node:http'
import { networkInterfaces } from 'node:os'
import { loadRoomServer } from './build.mjs'
import { fail, readArguments } from './command.mjs'
import { readPort } from './port.mjs'

const ALL_INTERFACES = ['0.0.0.0', '::']

/** Browsers and proxies wait for each answer before they send the next request on a connection. */
const MOST_UNANSWERED = 16

/** No browser sends a body here. One in pieces of a byte would take all the processor's time. */
const MOST_PIECES = 16

const OPTIONS = { host: { type: 'string' }, port: { type: 'string' } }

/**
 * `--host` and `--port` say the same as HOST and PORT, which Windows cannot put before a command. PowerShell may take the
 * `--` before them away. npm then hands them on in its own way, but only those that are written with `=`.
 */
export function readSettings(usualPort, { args = process.argv.slice(2), env = process.env } = {}) {
  const options = readArguments({ args, options: OPTIONS }).values
  const port = options.port ?? env.npm_config_port ?? env.PORT
  return {
    port: readPort(port, usualPort) ?? fail(`The port must be a number up to 65535, not "${port}".`),
    host: options.host || env.npm_config_host || env.HOST || '127.0.0.1',
    // As copied from the address bar, a page's origin ends in a slash.
    allowedOrigins: (env.ALLOWED_ORIGINS ?? '')
      .split(/[\s,]+/)
      .filter(Boolean)
      .map((page) => page.replace(/\/+$/, '')),
    trustProxy: env.TRUST_PROXY === '1',
  }
}

/** The host names under which a server is reached, the one for this machine first. */
export function namesOf(host) {
  if (host === '127.0.0.1') return ['localhost']
  if (!ALL_INTERFACES.includes(host)) return [host.includes(':') ? `[${host}]` : host]
  const outward = Object.values(networkInterfaces()).flatMap((addresses) => addresses.filter((a) => !a.internal))
  return ['localhost', ...outward.filter(({ family }) => family === 'IPv4').map(({ address }) => address)]
}

/** Ends a connection that goes on asking without waiting for answers: one packet holds thousands of requests. */
export function httpServer(answer) {
  const unanswered = new WeakMap()
  return createServer((request, response) => {
    const { socket } = request
    const count = (unanswered.get(socket) ?? 0) + 1
    unanswered.set(socket, count)
    response.on('finish', () => unanswered.set(socket, unanswered.get(socket) - 1))
    let pieces = 0
    request.on('data', () => ++pieces > MOST_PIECES && request.destroy())
    if (count > MOST_UNANSWERED) socket.destroy()
    else answer(request, response)
  })
}

/** Adds the rooms to an HTTP server and starts it. Port 0 takes any free one. */
export async function listen(server, { port, host = '127.0.0.1', ...roomOptions }) {
  const { WebSocketRooms } = await loadRoomServer()
  const rooms = new WebSocketRooms(server, roomOptions)
  await new Promise((resolve, reject) => server.once('error', reject).listen(port, host, resolve))
  const stop = () => {
    rooms.close()
    server.close()
    server.closeAllConnections()
  }
  return { port: server.address().port, rooms, stop }
}

/** Like `listen`, for a command: it explains a failure, logs, and stops on a signal. */
export async function listenUntilSignal(server, settings) {
  // The terminal may go away, or the disk with the log be full. Unheard, the error would end the server with all rooms.
  for (const output of [process.stdout, process.stderr]) output.on('error', () => {})
  const log = (line) => console.log(`${new Date().toISOString()} ${line}`)
  const listening = await listen(server, { ...settings, log }).catch((error) => {
    if (error.syscall !== 'listen' && error.syscall !== 'getaddrinfo') throw error
    const { host, port } = settings
    if (error.code !== 'EADDRINUSE')
      fail(`Cannot listen on ${host}, port ${port} (${error.code}). Check the host and the port.`)
    fail(`Port ${port} is in use. Is the game running already? Otherwise choose another, such as --port=${port + 1}.`)
  })
  for (const signal of ['SIGINT', 'SIGTERM']) {
    process.once(signal, () => {
      const { sockets, rooms } = listening.rooms.core.counts
      log(`Stopping with ${sockets} players in ${rooms} rooms`)
      listening.stop()
    })
  }
  return listening
}
