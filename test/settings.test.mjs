/*
 * Checks how the server's settings are read from arguments and environment, both handed in, so the
 * real ones play no part.
 */
import { expect, it } from 'vitest'
import { readSettings } from '../tools/lib/listen.mjs'
import { readPort } from '../tools/lib/port.mjs'

it.each([
  [undefined, 5180],
  ['', 5180],
  ['8000', 8000],
  ['abc', null],
  ['70000', null],
])('reads the setting PORT=%s as %s', (setting, port) => {
  expect(readPort(setting, 5180)).toBe(port)
})

const OPTIONS = ['--host', '0.0.0.0', '--port', '8000']
// The `options` row sets both kinds, and the options win: port 8000, not 1.
it.each([
  ['nothing', [], {}, ['127.0.0.1', 5180]],
  ['options', OPTIONS, { HOST: 'a.test', PORT: '1' }, ['0.0.0.0', 8000]],
  ['variables', [], { HOST: 'a.test', PORT: '1' }, ['a.test', 1]],
  ['options that npm took for its own', [], { npm_config_host: '0.0.0.0', npm_config_port: '8000' }, ['0.0.0.0', 8000]],
])('listens where it is told by %s', (_way, args, env, place) => {
  const { host, port } = readSettings(5180, { args, env })
  expect([host, port]).toEqual(place)
})

it('allows pages as their addresses are copied', () => {
  // Browsers send an origin without a closing slash, so one copied from the address bar must lose
  // it to match.
  const env = { ALLOWED_ORIGINS: 'https://a.test/, https://b.test' }
  expect(readSettings(5180, { args: [], env }).allowedOrigins).toEqual(['https://a.test', 'https://b.test'])
})
