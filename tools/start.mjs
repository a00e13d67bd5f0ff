import { buildPage, pageFolder } from './lib/build.mjs'
import { readPort } from './lib/port.mjs'
import { install } from './lib/project.mjs'
import { serve } from './lib/serve.mjs'

const port = readPort(process.env.PORT, 5180)
if (port === null) {
  console.error(`PORT must be a number up to 65535, not "${process.env.PORT}".`)
  process.exit(1)
}

install({ development: false })
await buildPage()
try {
  const { url } = await serve(pageFolder, port)
  console.log(`Quorvane is ready: ${url}`)
} catch (error) {
  if (error.code !== 'EADDRINUSE') throw error
  console.error(
    `Port ${port} is in use. Is the game running already? Otherwise choose another with PORT=5181 npm start.`,
  )
  process.exitCode = 1
}
