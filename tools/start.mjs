// npm start: serves the page and its rooms on one port.
import { buildPage, pageFolder } from './lib/build.mjs'
import { listenUntilSignal, namesOf, readSettings } from './lib/listen.mjs'
import { install } from './lib/project.mjs'
import { fileServer } from './lib/serve.mjs'

const settings = readSettings(5180)
install({ development: false })
await buildPage()
const { port } = await listenUntilSignal(fileServer(pageFolder), settings)
const [own, ...others] = namesOf(settings.host).map((name) => `http://${name}:${port}/`)
console.log(`Quorvane is ready: ${own}`)
for (const url of others) console.log(`For a friend in your network: ${url}`)
