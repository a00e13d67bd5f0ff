const DIRTY_WORD_LIST = ['asshole', 'bastard', 'bitch', 'cunt', 'fuck', 'shit', '他妈的', '傻逼']

class DirtyWordNode {
  readonly children = new Map<string, DirtyWordNode>()
  /** The longest proper suffix of this node's path that also begins a word; none at the root. */
  fail: DirtyWordNode | null = null
  /** The length of the longest word that ends here, 0 when none does. */
  wordLength = 0
}

/** Masks listed words with one asterisk a character, in a single scan whatever the size of the list (Aho-Corasick). */
export class DirtyWordFilter {
  private readonly root = new DirtyWordNode()

  constructor(words: readonly string[] = DIRTY_WORD_LIST) {
    for (const word of words) this.addWord(word)
    this.linkSuffixes()
  }

  dirtyWordFilter(text: string): string {
    const characters = Array.from(text)
    let state = this.root
    for (const [index, character] of characters.entries()) {
      state = this.follow(state, character)
      characters.fill('*', index + 1 - state.wordLength, index + 1)
    }
    return characters.join('')
  }

  private addWord(word: string): void {
    const characters = Array.from(word)
    let node = this.root
    for (const character of characters) {
      const child = node.children.get(character) ?? new DirtyWordNode()
      node.children.set(character, child)
      node = child
    }
    node.wordLength = characters.length
  }

  private linkSuffixes(): void {
    const queue = [this.root]
    for (const parent of queue) {
      for (const [character, child] of parent.children) {
        child.fail = this.follow(parent.fail, character)
        child.wordLength = Math.max(child.wordLength, child.fail.wordLength)
        queue.push(child)
      }
    }
  }

  private follow(from: DirtyWordNode | null, character: string): DirtyWordNode {
    for (let node = from; node; node = node.fail) {
      const child = node.children.get(character)
      if (child) return child
    }
    return this.root
  }
}
