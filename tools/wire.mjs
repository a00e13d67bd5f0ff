// npm run wire: writes the message classes from `rooms.proto`. It needs `protoc`; what it writes is committed.
import { spawnSync } from 'node:child_process'
import { inProject, install } from './lib/project.mjs'

const folder = inProject('src', 'online', 'wire')
const plugin = inProject('node_modules', '.bin', 'protoc-gen-es')

install({ development: true })
const { status, error } = spawnSync(
  'protoc',
  [`--plugin=${plugin}`, `--proto_path=${folder}`, `--es_out=${folder}`, '--es_opt=target=ts', 'rooms.proto'],
  { stdio: 'inherit' },
)
if (error) console.error('Install the Protocol Buffers compiler, `protoc`, first.')
process.exitCode = status ?? 1
