/*
 * Tells the player what the selected difficulty changes and, below it, offers to unlock all
 * difficulties at once. The lines come from a pure function of the difficulty and the number of
 * players, and the view copies them into the nodes that the builder at the end lays out. A refresh
 * reads the selection and the unlocks from DataManager, so the view itself keeps only whether
 * several play. That flag has to come from outside through refreshAll, and refreshes after an
 * event reuse the last one.
 */
import { InstanceDifficulty } from '@/data/vocab'
import { type Node, type NodeOptions, node, use } from '@/engine'
import { DataManager, GameManager } from '@/managers'
import { text } from '@/texts/text'
import { bubble, colored, column, INK, paragraph, phrase, setText, showCopies, Widget } from '@/ui/kit'
import { panelTitle, themedButton, themedPanel, themedWell } from '../blocks'
import { themedText } from '../palette'
import { DIFFICULTIES } from '../selection'
import { DIFFICULTY_EVENTS } from './difficulty-select-view'

const { EASY, HARD, HELL } = InstanceDifficulty
const [WIDTH, HEIGHT] = [880, 480]
/** Makes room for the offer to unlock everything. */
const RAISED = 90

/** Without an outline they would be hard to see on some chapters' grounds. */
const pluses = (count: number) => `<outline color=${INK} width=5>${colored('#FF5555', '+'.repeat(count))}</outline>`

/**
 * Builds the lines from top to bottom: enemies, then price and healing, then the note for several
 * players. EASY adds nothing for the enemies, and only from HARD on do price and healing appear.
 */
function describe(difficulty: InstanceDifficulty, isMulti: boolean): string[] {
  // Counts from EASY, so each step up adds one plus. At two steps the hp, attack and speed lines
  // show "++", while the price line, where there is one, shows one fewer, "+".
  const steps = difficulty - EASY
  const enemies = (['hp', 'attack', 'speed'] as const).map((what) =>
    text(`instance_difficulty_desc_${what}`, pluses(steps)),
  )
  const lines = [
    ...(difficulty > EASY ? enemies : []),
    ...(difficulty >= HARD
      ? [text('instance_difficulty_desc_price', pluses(steps - 1)), text('instance_difficulty_desc_heal')]
      : []),
    ...(isMulti ? [text('instance_difficulty_desc_multi')] : []),
  ]
  // Reached on EASY with a single player, where no rule above adds a line. The list is therefore
  // never empty and the well always says something.
  return lines.length > 0 ? lines : [text('instance_difficulty_desc_none')]
}

function askToUnlockAll(): void {
  // Goes through the same list that the selection offers, so HELL is included and the offer has no
  // more reason to show at the next refresh.
  const unlockAll = () =>
    DIFFICULTIES.forEach((difficulty) => DataManager.Instance.unlockInstanceDifficulty(difficulty))
  const content = text('main_cheat_content')
  GameManager.Instance.showLossConfirm(
    'main_cheat_title',
    'main_cheat_confirm',
    'main_cheat_cancel',
    content,
    unlockAll,
  )
}

/** What the selected difficulty makes harder. */
export class UIMainDifficultyInfoView extends Widget {
  /**
   * The events say nothing about the number of players, so the value of the last refreshAll is
   * kept for them. Until the first call it counts as a single player.
   */
  private isMulti = false

  override onLoad(): void {
    this.node.at('Cheat/CheatBtn').on('click', askToUnlockAll)
  }

  protected override subscribe(): void {
    // The flag is read when the event arrives, not when the listener is added, so a later change
    // of mode is respected.
    for (const key of DIFFICULTY_EVENTS) this.listen(key, () => this.refreshAll(this.isMulti))
  }

  refreshAll(isMulti: boolean): void {
    const profile = DataManager.Instance
    const difficulty = profile.getSelectInstanceDifficulty()
    const [panel, cheat] = [this.node.at('Panel'), this.node.at('Cheat')]
    const lines = describe(difficulty, isMulti)
    this.isMulti = isMulti
    setText(
      panel.at('Title'),
      text('common_named_value', text('main_cur_difficulty'), text(`instance_difficulty_${difficulty}`)),
    )
    // The number of lines varies from one to six, so the nodes are matched to it first and then
    // filled by index.
    for (const [index, line] of showCopies(panel.at('Well/Lines'), lines.length).entries()) setText(line, lines[index])
    // HELL is the last difficulty and stands for all of them here: while it is locked the offer
    // shows, except on mobile.
    cheat.active = !profile.getUnlockedInstanceDifficultys().includes(HELL) && !GameManager.Instance.isMobie()
    // Set on both branches, since the panel has to come down again once the offer is gone.
    panel.y = cheat.active ? RAISED : 0
  }
}

/**
 * The single Line is a template: refreshAll makes as many copies of it as there are lines. The
 * names Panel, Well, Lines, Cheat and CheatBtn are the paths by which the view finds its nodes, so
 * they must change together.
 */
export function difficultyInfoView(place: NodeOptions): Node {
  const line = paragraph('Line', '', { width: WIDTH - 120, fontSize: 34, align: 'center', with: [themedText()] })
  return node(
    'Info',
    { ...place, with: [use(UIMainDifficultyInfoView)] },
    themedPanel(
      'Panel',
      { size: [WIDTH, HEIGHT] },
      panelTitle('', WIDTH),
      themedWell('Well', { y: -24, size: [WIDTH - 56, HEIGHT - 124] }, column('Lines', { gap: 8 }, line)),
    ),
    node(
      'Cheat',
      { y: -340 },
      bubble('Tip', phrase('main_cheat_tip'), { x: -150, width: 580, tail: 'right', fontSize: 24 }),
      themedButton('CheatBtn', phrase('main_cheat_btn'), { x: 320, y: -56, width: 240 }),
    ),
  )
}
