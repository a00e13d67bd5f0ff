// npm run server [-- --host=0.0.0.0 --port=10086]: the room server alone, for pages that are served from elsewhere.
import { httpServer, listenUntilSignal, namesOf, readSettings } from './lib/listen.mjs'
import { install } from './lib/project.mjs'

const settings = readSettings(10_086)
install({ development: false })
const server = httpServer((_request, response) => response.writeHead(426).end('This is a room server of Quorvane.'))
const { port } = await listenUntilSignal(server, settings)
const urls = namesOf(settings.host).map((name) => `ws://${name}:${port}/`)
console.log(`The room server is ready: ${urls.join(' ')}`)
