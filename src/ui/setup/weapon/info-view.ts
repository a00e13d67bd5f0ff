/*
 * Shows what the chosen weapon does, its tags and its best win in each chapter. The frame, texts
 * and records come from the summary panel, and this view adds the tags at the right end of the
 * title line and a hint beside the texts. Title and tags share one line, so the tags are laid out
 * first and the title gets the rest.
 */
import type { SkillData } from '@/data/records'
import { Label, Layout, type Node, type NodeOptions, use } from '@/engine'
import { text } from '@/texts/text'
import { chip, phrase, row, showCopies, TagObj } from '@/ui/kit'
import { boxedText, fadeInTurn } from '../blocks'
import { quietText } from '../palette'
import { INNER_WIDTH, showRecords, showTexts, summaryPanel, TEXT_WELL, TITLE_Y } from '../summary-panel'
import { bestWinWith } from './best-win'
import { WeaponView } from './weapon-view'

const TITLE_GAP = 32
const HINT_WIDTH = 320

/** What the chosen weapon does, its tags, and what it has won. */
export class UIMainWeaponInfoView extends WeaponView {
  protected show(weapon: SkillData, withFade: boolean): void {
    const title = text('common_named_value', text('main_cur_weapon'), weapon.getNameStr())
    const texts = showTexts(this.node, { title, info: weapon.getInfoStrWithLevels(), desc: weapon.getDescStr() })
    // The best win is looked up for the shown player, since records may be kept apart by
    // character.
    showRecords(this.node, (chapter) => bestWinWith(weapon.getSkillId(), this._charaIndex, chapter))

    const tags = weapon.getTagTypes()
    const chips = this.node.at('Tags')
    for (const [index, each] of showCopies(chips, tags.length).entries()) each.get(TagObj).setData(tags[index])
    // The width read on the next line must be that of the new chips. Without a layout now it could
    // still be the previous weapon's.
    chips.get(Layout).updateLayout()
    // With 300 taken by the chips, the title may use INNER_WIDTH - 332. The gap keeps the two from
    // touching.
    this.node.get(Label, 'Title').maxWidth = INNER_WIDTH - TITLE_GAP - chips.box.width
    if (withFade) fadeInTurn([...texts, chips])
  }
}

export function weaponInfoView(place: NodeOptions): Node {
  // The texts give up the width of the hint and 64 more as space around it, so the two columns do
  // not overlap. The tags are anchored at their right edge and grow toward the title.
  return summaryPanel(
    { ...place, textWidth: INNER_WIDTH - HINT_WIDTH - 64, with: [use(UIMainWeaponInfoView)] },
    row('Tags', { x: INNER_WIDTH / 2, y: TITLE_Y, anchor: [1, 0.5], gap: 16 }, chip('TagObj')),
    boxedText('Hint', phrase('game_desc_setting_tip'), {
      x: (INNER_WIDTH - HINT_WIDTH) / 2 - 16,
      y: TEXT_WELL.y,
      size: [HINT_WIDTH, TEXT_WELL.height - 24],
      fontSize: 22,
      with: [quietText()],
    }),
  )
}
