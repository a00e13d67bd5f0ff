import { engine } from '@/engine'
import { IS_TEST_BUILD } from './build-mode'
import { formatDate } from './format-date'

type Level = 'log' | 'warn' | 'error'

function describeError({ name, message, stack }: Error): string {
  return `Error => ${name ? `name:${name} ` : ''}${message ? `msg:${message} ` : ''}${stack ? `stack:\n${stack}` : ''}`
}

function describe(value: unknown): string {
  if (value === null || value === undefined) return 'null'
  if (typeof value === 'string' || typeof value === 'number' || typeof value === 'boolean') return String(value)
  if (value instanceof Error) return describeError(value)
  try {
    return JSON.stringify(value)
  } catch {
    return '[Object: stringify failed]'
  }
}

function write(level: Level, values: unknown[]): void {
  const { platform } = engine
  const time = formatDate(platform.clock.now(), 'hh:mm:ss S ')
  platform.log(level, `${time}[${level.toUpperCase()}] ${values.map(describe).join(' ')}`)
}

function writeInTest(level: Level, values: unknown[]): void {
  if (!Logger.testCloseLog && values.length > 0) write(level, values)
}

/** Diagnostic lines. Except for `caught`, they are written only in the test environment. */
export const Logger = {
  testCloseLog: !IS_TEST_BUILD,
  log: (...values: unknown[]): void => writeInTest('log', values),
  warn: (...values: unknown[]): void => writeInTest('warn', values),
  error: (...values: unknown[]): void => writeInTest('error', values),
  /** An exception that was caught so that the game goes on. It is a defect, so it is written in every environment. */
  caught: (...values: unknown[]): void => write('error', values),
}
