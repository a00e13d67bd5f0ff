// Loaded before anything else, also by versions of Node.js that cannot read what follows: keep it to their syntax.
const { engines } = require('../../package.json')

const [major, minor] = process.versions.node.split('.').map(Number)

/** `range` is "^20.19", which means this major version only, or ">=22.12". */
function isIn(range) {
  const [leastMajor, leastMinor] = range.match(/\d+/g).map(Number)
  return major === leastMajor ? minor >= leastMinor : major > leastMajor && range.startsWith('>=')
}

if (!engines.node.split(' || ').some(isIn)) {
  const [safe] = engines.node.match(/[\d.]+$/)
  console.error(`This needs Node.js ${safe} or later, not ${process.versions.node}. It is free at nodejs.org.`)
  process.exit(2)
}
