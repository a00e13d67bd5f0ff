/** A lazy singleton: `Instance` builds it on first use and returns the same object ever after. */
export class Singleton<T> {
  private instance: T | null = null
  private type: (new () => T) | null = null

  constructor(private readonly name: string) {}

  get Instance(): T {
    return this.instance ?? this.build()
  }

  provide(type: new () => T): void {
    this.type = type
    this.instance = null
  }

  /** Puts a ready object in the manager's place: a test's fake, with only the operations that the test needs. */
  standIn(fake: Partial<T>): void {
    this.instance = fake as T
  }

  clearInstance(): void {
    this.instance = null
  }

  private build(): T {
    if (!this.type) throw new Error(`${this.name} was asked for before the managers were wired`)
    this.instance = new this.type()
    return this.instance
  }
}
