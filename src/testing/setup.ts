// Runs before every headless test file.
import { afterAll, afterEach, vi } from 'vitest'
import { HeadlessPlatform } from '@/platform/headless/headless-platform'
import { noteError, takeUnexpectedErrors } from './logged-errors'

const ERRORS_SHOWN = 3

function failOnLoggedErrors(): void {
  const errors = takeUnexpectedErrors()
  if (errors.length === 0) return
  const shown = errors.slice(0, ERRORS_SHOWN).join('\n\n')
  throw new Error(`The game logged ${errors.length} error(s); call allowErrors() if the test means to.\n\n${shown}`)
}

// The game reads it once a process, and some tests ask for it before any game has booted.
Reflect.set(globalThis, '__KEL_PACKAGE_TYPE__', 'windows')
HeadlessPlatform.onError = noteError
afterEach(failOnLoggedErrors)
afterAll(failOnLoggedErrors)
// The next file in this process finds the classes as they were.
afterAll(() => void vi.restoreAllMocks())
