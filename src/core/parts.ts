/** The public members of all these classes together. */
export type OperationsOf<Parts> = Parts extends [infer First, ...infer Rest]
  ? Pick<First, keyof First> & OperationsOf<Rest>
  : object

/** Gives `front` every method of the parts, each still running on its own part. */
export function offerOperations<Parts extends object[]>(front: object, parts: Parts): void {
  for (const part of parts) {
    const methods = Object.getOwnPropertyNames(Object.getPrototypeOf(part)).filter((name) => name !== 'constructor')
    for (const name of [...methods, ...Object.keys(part)]) {
      const member: unknown = Reflect.get(part, name)
      if (typeof member !== 'function') continue
      if (name in front) throw new Error(`Two parts have a method named ${name}`)
      Reflect.set(front, name, member.bind(part))
    }
  }
}
