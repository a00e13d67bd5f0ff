// npm run sim [-- options]: the bot plays whole runs without a browser. The exit code is 1 when a run has failed.
import { buildHeadless } from './lib/build.mjs'
import { install } from './lib/project.mjs'
import { readOptions, USAGE } from './sim/options.mjs'
import { playAll } from './sim/pool.mjs'
import { jsonReport, tableReport } from './sim/report.mjs'

const { runs, json, help } = readOptions(process.argv.slice(2))
if (help) console.log(USAGE)
else {
  install({ development: false })
  await buildHeadless()
  const report = json ? jsonReport(runs.length) : tableReport(runs.length)
  const played = []
  for (const playing of playAll(runs)) {
    played.push(await playing)
    report.run(played.at(-1))
  }
  if (played.length > 1) report.summary(played)
  process.exitCode = played.some(({ end }) => end.result === 'failed') ? 1 : 0
}
