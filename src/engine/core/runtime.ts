import type { Platform } from './platform'

export const CANVAS_WIDTH = 1920
export const CANVAS_HEIGHT = 1080

/** The state that all parts of the engine share. There is one engine for each module graph. */
export const runtime = {
  platform: null as Platform | null,
  /** Counts the steps; between two frames it is still the number of the last. */
  frame: 0,
  isWatched: true,
}

export function platform(): Platform {
  if (!runtime.platform) throw new Error('The engine has not been started')
  return runtime.platform
}

/** Where an exception of a hook or callback ends, so that the frame can go on. */
export function reportError(error: unknown): void {
  if (!runtime.platform) throw error
  runtime.platform.log('error', error instanceof Error ? withStack(error) : String(error))
}

/** Only some browsers begin the stack with the message. */
function withStack({ name, message, stack = '' }: Error): string {
  return stack.startsWith(name) ? stack : `${name}: ${message}\n${stack}`
}

export function guarded(callback: () => unknown): void {
  try {
    callback()
  } catch (error) {
    reportError(error)
  }
}
