const reached = new Map<string, number>()

/** The answer of an operation whose front stands but whose body does not. */
export function notYet(name: string): void
export function notYet<T>(name: string, neutral: T): T
export function notYet<T>(name: string, neutral?: T): T | undefined {
  reached.set(name, (reached.get(name) ?? 0) + 1)
  return neutral
}

/** How often each unbuilt operation has been called since start-up. */
export function unbuiltCalls(): ReadonlyMap<string, number> {
  return reached
}
