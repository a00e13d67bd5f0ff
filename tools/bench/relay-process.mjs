// One of the two servers that `rooms.mjs` compares, in a process of its own so that its time and memory are its own.
import { once } from 'node:events'
import { createServer } from 'node:http'
import { WebSocketServer } from 'ws'
import { listen } from '../lib/listen.mjs'

/** The least that could do the job: every second socket is the partner of the one before. */
async function listenBare(server) {
  let waiting = null
  new WebSocketServer({ server }).on('connection', (socket) => {
    const partner = waiting
    waiting = partner ? null : socket
    partner?.on('message', (data) => socket.send(data))
    if (partner) socket.on('message', (data) => partner.send(data))
  })
  await once(server.listen(0, '127.0.0.1'), 'listening')
  return server.address()
}

// All the players of the bench have one address.
const unlimited = { perSecond: 0, burst: Infinity }
const limits = { socketsPerAddress: Infinity, roomsPerAddress: Infinity, arrivals: unlimited, joins: unlimited }
const server = createServer()
const { port } = await (process.argv[2] === 'bare' ? listenBare(server) : listen(server, { port: 0, limits }))

process.on('message', (question) => {
  if (question === 'memory') gc()
  const { user, system } = process.cpuUsage()
  const { heapUsed, external } = process.memoryUsage()
  process.send({ cpuMs: (user + system) / 1000, bytes: heapUsed + external })
})
process.on('disconnect', () => process.exit())
process.send(port)
