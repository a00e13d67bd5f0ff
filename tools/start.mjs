import { buildPage, pageFolder } from './lib/build.mjs'
import { install } from './lib/project.mjs'
import { serve } from './lib/serve.mjs'

// The browser keeps the saves by address, so another port is never taken silently.
const port = Number(process.env.PORT ?? 5180)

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
