// The game logs an exception and goes on with the frame, so a test would never see it. `setup.ts` asks here after each.

let logged: string[] = []
let allowed: RegExp[] = []

export function noteError(text: string): void {
  logged.push(text)
}

/** For a test that provokes errors: those that match do not fail it. Holds until the test ends. */
export function allowErrors(pattern: RegExp): void {
  allowed.push(pattern)
}

/** Returns the distinct errors that nobody allowed, and starts afresh. */
export function takeUnexpectedErrors(): string[] {
  const unexpected = logged.filter((text) => !allowed.some((pattern) => pattern.test(text)))
  logged = []
  allowed = []
  return [...new Set(unexpected)]
}
