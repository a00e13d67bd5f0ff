// What one script exports, and in which ways it reaches for others.
import { parseSync, Visitor } from 'vite'

const KEPT = /@public\b/
const LOOKS_LIKE_A_PATH = /^[\w./*-]+(\.ts|\.mjs)$|^\.[\w./-]+\/$/

const nameOf = (node) => node.name ?? node.value

/** A path as written, with a star for whatever is put in as the script runs. */
const patternOf = (node) => node.value ?? node.quasis?.map((quasi) => quasi.value.cooked).join('*')

function namesBoundBy(node) {
  if (node.type === 'Identifier') return [node.name]
  const parts = node.declarations ??
    node.properties ??
    node.elements ?? [node.id ?? node.argument ?? node.value ?? node.left]
  return parts.filter(Boolean).flatMap(namesBoundBy)
}

function exportsOf(statement) {
  const from = statement.source?.value
  if (statement.type === 'ExportDefaultDeclaration') return [{ name: 'default' }]
  if (statement.type === 'ExportAllDeclaration') {
    return statement.exported ? [{ name: nameOf(statement.exported), from, original: '*' }] : []
  }
  if (statement.type !== 'ExportNamedDeclaration') return []
  if (statement.declaration) return namesBoundBy(statement.declaration).map((name) => ({ name }))
  return statement.specifiers.map(({ exported, local }) => ({ name: nameOf(exported), from, original: nameOf(local) }))
}

/** Tells whether `@public` stands in the comment right above a node. */
function findKept({ comments }, text) {
  const tags = comments.filter(({ value }) => KEPT.test(value))
  return ({ start }) => tags.some(({ end }) => end <= start && text.slice(end, start).trim() === '')
}

/** A field that holds an arrow function is one, too. */
function isMethod({ type, kind, value }) {
  return type === 'MethodDefinition' ? kind !== 'constructor' : value?.type === 'ArrowFunctionExpression'
}

function readExports({ program }, isKept) {
  const entries = program.body.flatMap((statement) =>
    exportsOf(statement).map((entry) => [entry.name, { ...entry, isKept: isKept(statement) }]),
  )
  return new Map(entries)
}

export function readModule(path, text) {
  const parsed = parseSync(path, text, { preserveParens: false })
  const isKept = findKept(parsed, text)
  const facts = {
    exports: readExports(parsed, isKept),
    /**
     * The names of the classes' methods, without those that are kept and those that stand in for an inherited one.
     * @type {string[]}
     */
    methods: [],
    /** The paths behind `export *`. */
    stars: [],
    /** The paths that it imports from or exports from. */
    sources: [],
    /** The `{ from, name }` that it plainly uses. The name is '*' where it goes through a whole namespace. */
    imports: [],
    /** Paths and patterns of the modules that it gets as objects or starts as programs. */
    opens: [],
    /** Every name that it reads from some object. */
    members: new Set(),
    /** Every text that could be such a name. */
    words: new Set(),
  }
  const namespaces = new Map()
  const accountedFor = new Set()

  function read(object, name) {
    if (!namespaces.has(object.name)) return void facts.members.add(name)
    facts.imports.push({ from: namespaces.get(object.name), name })
    accountedFor.add(object)
  }

  function readAll(object) {
    if (namespaces.has(object?.name)) read(object, '*')
  }

  function notePath(node) {
    const pattern = patternOf(node)
    if (typeof pattern === 'string' && LOOKS_LIKE_A_PATH.test(pattern) && !accountedFor.has(node))
      facts.opens.push(pattern)
  }

  function noteSource({ source }) {
    if (!source) return
    facts.sources.push(source.value)
    accountedFor.add(source)
  }

  function noteMethods({ id, body }) {
    if (facts.exports.get(id?.name)?.isKept) return
    for (const member of body.body) {
      const isOwn = isMethod(member) && !member.computed && !member.override
      if (isOwn && !isKept(member)) facts.methods.push(nameOf(member.key))
    }
  }

  new Visitor({
    ImportDeclaration(node) {
      noteSource(node)
      const from = node.source.value
      for (const { type, local, imported } of node.specifiers) {
        if (type === 'ImportNamespaceSpecifier') namespaces.set(local.name, from)
        else facts.imports.push({ from, name: imported ? nameOf(imported) : 'default' })
        accountedFor.add(local)
      }
    },
    ExportNamedDeclaration: noteSource,
    ExportAllDeclaration(node) {
      noteSource(node)
      if (!node.exported) facts.stars.push(node.source.value)
    },
    ImportExpression({ source }) {
      if (patternOf(source)) facts.opens.push(patternOf(source))
    },
    CallExpression({ callee, arguments: [first] }) {
      if (callee.object?.name === 'Object' && /^(keys|values|entries)$/.test(callee.property.name)) readAll(first)
    },
    ClassDeclaration: noteMethods,
    ClassExpression: noteMethods,
    MemberExpression({ object, property, computed }) {
      if (computed) return readAll(object)
      read(object, property.name)
      accountedFor.add(property)
    },
    TSQualifiedName: ({ left, right }) => read(left, right.name),
    ObjectPattern({ properties }) {
      for (const { key } of properties) if (key) facts.members.add(nameOf(key))
    },
    Identifier(node) {
      if (namespaces.has(node.name) && !accountedFor.has(node)) facts.opens.push(namespaces.get(node.name))
    },
    Literal(node) {
      notePath(node)
      if (/^\w+$/.test(node.value)) facts.words.add(node.value)
    },
    TemplateLiteral: notePath,
  }).visit(parsed.program)
  return facts
}
