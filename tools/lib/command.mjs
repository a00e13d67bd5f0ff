import { parseArgs } from 'node:util'

/** Ends a command that cannot run as it was called. Code 1 is left to those that ran and found a fault. */
export function fail(message) {
  console.error(message)
  process.exit(2)
}

/** `parseArgs`, where a wrong option ends the command. */
export function readArguments(config, refuse = fail) {
  try {
    return parseArgs(config)
  } catch (error) {
    return refuse(error.message.split('. ')[0])
  }
}
