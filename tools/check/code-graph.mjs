// Who uses whom in the source, without types and without running it.
//
// A unit is a top-level declaration, a method, or a member of a vocabulary. Code that runs only under a member (a row
// `has(P.X, …)`, a branch on it, a table entry under it) belongs to that member and not to the function around it, so
// that one unbuilt row does not taint everything that shares its table.
//
// A method call is matched by name. An override, or a name that many classes define, says too little about the receiver:
// such a method is a hook, and counts as used by whoever names its class.
import { Conditions, isSwitch, isVocabulary } from './conditions.mjs'
import { calleeName, childrenOf, Modules, parse } from './syntax.mjs'

const MOST_NAMESAKES = 2
const EXITS = ['ReturnStatement', 'ContinueStatement', 'BreakStatement', 'ThrowStatement']

const exits = (statement) => EXITS.includes((statement.body?.at?.(-1) ?? statement).type)

function declarationsOf(tree) {
  return tree.body.flatMap((statement) => {
    const node = statement.declaration ?? statement
    return (node.declarations ?? [node]).filter((declared) => declared.id?.name)
  })
}

export class CodeGraph {
  units = new Map()
  methods = new Map()

  constructor(sources) {
    this.trees = new Map([...sources].map(([file, text]) => [file, parse(text)]))
    this.modules = new Modules(this.trees)
    const declared = [...this.trees].flatMap(([file, tree]) => declarationsOf(tree).map((node) => ({ file, node })))
    for (const { file, node } of declared) this.modules.declare(file, node.id.name)
    for (const { file, node } of declared) this.#read(file, node)
  }

  /**
   * `uses` and `calls` (method names) are what always runs with the unit; `names`, `namedCalls` and `members` are
   * everything written in it, under whatever condition.
   */
  unit(key) {
    if (!this.units.has(key)) {
      const sets = ['uses', 'calls', 'unbuilt', 'names', 'namedCalls', 'members', 'entries'].map((name) => [
        name,
        new Set(),
      ])
      this.units.set(key, { key, methods: [], ...Object.fromEntries(sets) })
    }
    return this.units.get(key)
  }

  #read(file, node) {
    const unit = this.unit(`${file}#${node.id.name}`)
    // Creators are called through an object, like methods.
    if (file.startsWith('weapons/creators/') && node.type === 'FunctionDeclaration')
      this.methods.set(node.id.name, [Object.assign(unit, { name: node.id.name })])
    if (node.type !== 'ClassDeclaration') return new Reader(this, file, unit).read(node.init ?? node.body, [unit])
    new Reader(this, file, unit).read(node.superClass, [unit])
    for (const { key, value, override } of node.body.body) {
      const method = Object.assign(this.unit(`${unit.key}.${key?.name}`), { name: key?.name, override })
      method.isSetUp = key?.name === 'constructor' || !value?.type.includes('Function')
      this.methods.set(key?.name, [...(this.methods.get(key?.name) ?? []), method])
      unit.methods.push(method)
      new Reader(this, file, method).read(value, [method])
    }
  }

  #isHook({ name, override }) {
    return override || this.methods.get(name).length > MOST_NAMESAKES
  }

  #named(names) {
    return [...names].flatMap((name) => this.methods.get(name) ?? [])
  }

  /** Everything that can run at all, starting from the units that pass `isRoot` and skipping those that pass `isSkipped`. */
  liveUnits(isRoot, isSkipped) {
    const live = new Set([...this.units.values()].filter((unit) => isRoot(unit.key)))
    for (const unit of live) {
      const setUp = unit.methods.filter((method) => method.isSetUp)
      for (const next of [...unit.names, ...this.#named(unit.namedCalls), ...setUp])
        if (!isSkipped(next.key)) live.add(next)
    }
    return live
  }

  /** The shortest way from a unit to an unbuilt operation, ending in that operation's name; nothing when there is none. */
  wayToUnbuilt(key, isSkipped) {
    const ways = new Map([[this.unit(key), []]])
    for (const [unit, way] of ways) {
      const [operation] = unit.unbuilt
      if (operation) return [...way, operation]
      const hooks = unit.methods.filter((method) => this.#isHook(method))
      const called = this.#named(unit.calls).filter((method) => !this.#isHook(method))
      for (const next of [...unit.uses, ...called, ...hooks])
        if (!ways.has(next) && !isSkipped(next.key)) ways.set(next, [...way, next.key])
    }
    return undefined
  }
}

/** Reads one declaration. `owners` are the units to which the code at hand belongs. */
class Reader {
  constructor(graph, file, home) {
    Object.assign(this, { graph, file, home })
    this.conditions = new Conditions((node) => this.#memberOf(node))
  }

  read(node, owners) {
    if (!node) return
    if (this[node.type]) this[node.type](node, owners)
    else this.#readAll(childrenOf(node), owners)
  }

  #readAll(nodes, owners) {
    for (const node of nodes) this.read(node, owners)
  }

  #memberOf(node) {
    if (node?.type !== 'MemberExpression' || node.computed) return undefined
    const vocabulary = this.graph.modules.resolve(this.file, node.object.name)?.name
    return isVocabulary(vocabulary) ? `${vocabulary}.${node.property.name}` : undefined
  }

  #under(members, owners) {
    return members.length > 0 ? members.map((member) => this.graph.unit(member)) : owners
  }

  #readIf(test, outcome, node, owners) {
    this.read(node, this.#under(this.conditions.of(test, outcome), owners))
  }

  /** A kind that is only asked about is not brought about. */
  #readTest(test, owners) {
    const outer = this.isTesting
    this.isTesting = true
    this.read(test, owners)
    this.isTesting = outer
  }

  /** A part of a row names a switch outright, through a variable, or as a function that only compares it. */
  #switchesOf(part) {
    if (part?.type === 'Identifier') return this.conditions.of(part)
    return part?.body?.type === 'BinaryExpression' ? this.conditions.of(part.body) : [this.#memberOf(part)]
  }

  /** A call, list or record that names a switch is that switch's row. */
  #readRow(node, parts, owners) {
    const switches = parts.flatMap((part) => this.#switchesOf(part))
    const rowOwners = this.#under(switches.filter(isSwitch), owners)
    this.#readAll(childrenOf(node), rowOwners)
    return rowOwners
  }

  #use(target, owners) {
    if (!target) return
    const unit = this.graph.unit(`${target.file}#${target.name}`)
    this.home.names.add(unit)
    for (const owner of owners) owner.uses.add(unit)
  }

  Identifier(node, owners) {
    this.#use(this.graph.modules.resolve(this.file, node.name), owners)
  }

  /** A table may name a method by a text. */
  Literal({ value }) {
    if (typeof value === 'string') this.home.namedCalls.add(value)
  }

  MemberExpression(node, owners) {
    const member = this.#memberOf(node)
    if (member) {
      this.home.members.add(member)
      if (!isSwitch(member) && !this.isTesting) for (const owner of owners) owner.uses.add(this.graph.unit(member))
      return
    }
    if (node.computed) return this.#readAll([node.object, node.property], owners)
    const module = this.graph.modules.resolve(this.file, node.object.name)
    if (module?.name === '*') return this.#use(this.graph.modules.resolve(module.file, node.property.name), owners)
    this.home.namedCalls.add(node.property.name)
    for (const owner of owners) owner.calls.add(node.property.name)
    this.read(node.object, owners)
  }

  CallExpression(node, owners) {
    const rowOwners = this.#readRow(node, node.arguments, owners)
    if (calleeName(node) === 'notYet')
      for (const owner of rowOwners) owner.unbuilt.add(node.arguments[0].value ?? this.home.key)
  }

  /** A list of nothing but kinds is there to be searched, and a kind before a list is that list's key. */
  ArrayExpression(node, owners) {
    const members = node.elements.map((element) => this.#memberOf(element))
    const [, entry] = node.elements
    if (members.every(Boolean)) for (const element of node.elements) this.#readTest(element, owners)
    else if (members[0] && node.elements.length === 2 && entry.type === 'ArrayExpression')
      this.#readEntry(node.elements[0], entry, owners)
    else this.#readRow(node, node.elements, owners)
  }

  ObjectExpression(node, owners) {
    this.#readRow(
      node,
      node.properties.map(({ value }) => this.#memberOf(value) && value),
      owners,
    )
  }

  Property({ key, value, computed }, owners) {
    if (computed) this.#readEntry(key, value, owners)
    else this.read(value, owners)
  }

  #readEntry(key, value, owners) {
    const member = this.#memberOf(key)
    this.#readTest(key, owners)
    if (member) this.home.entries.add(member)
    this.read(value, this.#under(member ? [member] : [], owners))
  }

  VariableDeclarator({ id, init }, owners) {
    if (id.name && init) this.conditions.remember(id.name, init)
    this.read(init, owners)
  }

  BinaryExpression(node, owners) {
    if (!['===', '!=='].includes(node.operator)) return this.#readAll([node.left, node.right], owners)
    this.#readTest(node.left, owners)
    this.#readTest(node.right, owners)
  }

  LogicalExpression({ operator, left, right }, owners) {
    this.read(left, owners)
    this.#readIf(left, operator === '&&', right, owners)
  }

  IfStatement({ test, consequent, alternate }, owners) {
    this.#readTest(test, owners)
    this.#readIf(test, true, consequent, owners)
    this.#readIf(test, false, alternate, owners)
  }

  ConditionalExpression(node, owners) {
    this.IfStatement(node, owners)
  }

  ForStatement({ init, test, update, body }, owners) {
    this.#readAll([init, update], owners)
    if (test) this.IfStatement({ test, consequent: body }, owners)
    else this.read(body, owners)
  }

  SwitchStatement({ discriminant, cases }, owners) {
    this.read(discriminant, owners)
    let members = []
    for (const { test, consequent } of cases) {
      members = [...members, this.#memberOf(test)].filter(Boolean)
      this.#readTest(test, owners)
      this.#readAll(consequent, this.#under(members, owners))
      if (consequent.length > 0) members = []
    }
  }

  /** What follows `if (!holds(…)) return` waits for the member too. */
  BlockStatement({ body }, owners) {
    let current = owners
    for (const statement of body) {
      this.read(statement, current)
      if (statement.type === 'IfStatement' && exits(statement.consequent)) {
        current = this.#under(this.conditions.of(statement.test, false), current)
      }
    }
  }
}
