// npm start [-- --host=0.0.0.0 --port=5180]: serves the page and its rooms on one port.
import { buildPage, pageFolder } from './lib/build.mjs'
import { listenUntilSignal, namesOf, readSettings } from './lib/listen.mjs'
import { install } from './lib/project.mjs'
import { fileServer } from './lib/serve.mjs'

const settings = readSettings(5180)
install({ development: false })
let finishBuild
const built = new Promise((resolve) => (finishBuild = resolve))
// First the port: a game that is running there already must not lose its page to a new build.
const { port } = await listenUntilSignal(fileServer(pageFolder, built), settings)
await buildPage()
finishBuild()
const [own, ...others] = namesOf(settings.host).map((name) => `http://${name}:${port}/`)
console.log(`Quorvane is ready: ${own}`)
for (const url of others) console.log(`For a friend in your network: ${url}`)
