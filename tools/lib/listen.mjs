// What `npm start` and `npm run server` share: the settings, the room server, and a clean end.
import { networkInterfaces } from 'node:os'
import { loadRoomServer } from './build.mjs'
import { fail } from './command.mjs'
import { readPort } from './port.mjs'

const ALL_INTERFACES = ['0.0.0.0', '::']

export function readSettings(usualPort) {
  const { PORT, HOST, ALLOWED_ORIGINS = '', TRUST_PROXY } = process.env
  return {
    port: readPort(PORT, usualPort) ?? fail(`PORT must be a number up to 65535, not "${PORT}".`),
    host: HOST || '127.0.0.1',
    allowedOrigins: ALLOWED_ORIGINS.split(/[\s,]+/).filter(Boolean),
    trustProxy: TRUST_PROXY === '1',
  }
}

/** The host names under which a server is reached, the one for this machine first. */
export function namesOf(host) {
  if (host === '127.0.0.1') return ['localhost']
  if (!ALL_INTERFACES.includes(host)) return [host.includes(':') ? `[${host}]` : host]
  const outward = Object.values(networkInterfaces()).flatMap((addresses) => addresses.filter((a) => !a.internal))
  return ['localhost', ...outward.filter(({ family }) => family === 'IPv4').map(({ address }) => address)]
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
  const log = (line) => console.log(`${new Date().toISOString()} ${line}`)
  const listening = await listen(server, { ...settings, log }).catch((error) => {
    if (error.syscall !== 'listen' && error.syscall !== 'getaddrinfo') throw error
    const { host, port } = settings
    if (error.code !== 'EADDRINUSE')
      fail(`Cannot listen on ${host}, port ${port} (${error.code}). Check HOST and PORT.`)
    fail(`Port ${port} is in use. Is the game running already? Otherwise choose another, such as PORT=${port + 1}.`)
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
