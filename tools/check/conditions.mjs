// Which members of the vocabularies a piece of code waits for. `holds(p, P.X) && …` runs only for a player with X.

/** What a player has or has not. To name one is to read it. */
const SWITCHES = ['PropertyType', 'CustomBlessType', 'CustomDifficultyType', 'DailyChallengeType']
/** Kinds of things. To name one outside a test is to bring it about. */
const KINDS = ['SkillName', 'SkillType', 'MinionType', 'EffectType', 'EnemyType']

export const isSwitch = (member) => SWITCHES.includes(member?.split('.')[0])
export const isVocabulary = (name) => SWITCHES.includes(name) || KINDS.includes(name)

const isNothing = (node) => node.name === 'undefined' || (node.type === 'Literal' && !node.value)
const both = (left, right) => (left.length > 0 && right.length > 0 ? [...left, ...right] : [])

export class Conditions {
  /** `memberOf(node)` answers "PropertyType.X" and the like for a node that names a member. */
  constructor(memberOf) {
    this.memberOf = memberOf
    /** Local variables that are 0 or false without these members. */
    this.variables = new Map()
  }

  remember(name, value) {
    this.variables.set(name, this.of(value).filter(isSwitch))
  }

  /** The members of which one must be present for the expression to come out as `outcome`. */
  of(node, outcome = true) {
    if (node.type === 'UnaryExpression') return node.operator === '!' ? this.of(node.argument, !outcome) : []
    if (node.type === 'LogicalExpression') return this.#ofLogic(node, outcome)
    if (node.type === 'BinaryExpression') return this.#ofOperator(node, outcome)
    if (!outcome) return []
    if (node.type === 'Identifier') return this.variables.get(node.name) ?? []
    if (node.type === 'CallExpression') return node.arguments.flatMap((argument) => this.of(argument))
    if (node.type === 'ChainExpression') return this.of(node.expression)
    const member = this.memberOf(node)
    return member ? [member] : []
  }

  #ofLogic({ operator, left, right }, outcome) {
    const [first, second] = [this.of(left, outcome), this.of(right, outcome)]
    return (operator === '&&') === outcome ? [...first, ...second] : both(first, second)
  }

  #ofOperator({ operator, left, right }, outcome) {
    if (operator.startsWith('>')) return this.of(outcome ? left : right)
    if (operator.startsWith('<')) return this.of(outcome ? right : left)
    if (operator === '===' || operator === '!==') {
      const isEqual = (operator === '===') === outcome
      if (isNothing(right)) return isEqual ? [] : this.of(left)
      return isEqual ? [this.memberOf(left), this.memberOf(right)].filter(Boolean) : []
    }
    if (!outcome) return []
    if (operator === '*') return [...this.of(left), ...this.of(right)]
    return operator === '+' ? both(this.of(left), this.of(right)) : []
  }
}
