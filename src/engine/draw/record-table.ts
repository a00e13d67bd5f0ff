/** A record that is never handed out, so that it can stand for none. */
export const NO_RECORD = 0
/** Enough for any common fight. Reading is faster while the views have never been replaced. */
const FIRST_CAPACITY = 32_768

/** Records of one length, side by side in one buffer, each with one object. A record is named by where it begins. */
export class RecordTable<Owner> {
  /** Two views of the same words. Both are replaced when the table grows. */
  floats: Float32Array
  ints: Int32Array
  private readonly owners: (Owner | null)[] = [null]
  private readonly free: number[] = []

  constructor(private readonly recordLength: number) {
    this.floats = new Float32Array(recordLength * FIRST_CAPACITY)
    this.ints = new Int32Array(this.floats.buffer)
  }

  ownerOf(record: number): Owner {
    return this.owners[(record / this.recordLength) | 0] as Owner
  }

  /** The words hold whatever the last user left. */
  protected add(owner: Owner): number {
    const record = this.free.pop() ?? this.owners.length * this.recordLength
    if (record === this.ints.length) this.grow()
    this.owners[record / this.recordLength] = owner
    return record
  }

  protected remove(record: number): void {
    this.owners[record / this.recordLength] = null
    this.free.push(record)
  }

  private grow(): void {
    const longer = new Int32Array(2 * this.ints.length)
    longer.set(this.ints)
    this.ints = longer
    this.floats = new Float32Array(longer.buffer)
  }
}
