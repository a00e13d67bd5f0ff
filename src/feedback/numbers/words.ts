/*
 * Decides what a word popup says, in which colours and with which sound, and lets it burst at its
 * end. `DamageWordObj.showDamage` looks up its kind in `WORDS`, dresses the label and hands over
 * to the base class for placing and timing. Nodes are pooled by kind, so whatever an entry leaves
 * out is what the last popup on that node had.
 */
import type { SoundName } from '@/app/audio/sound-table'
import { setText, setTextColor } from '@/app/text/lettering'
import { Utils } from '@/core/utils'
import { DifficultyLabelColor, DifficultyLabelShadowColor, HitType, PropertyType, SKILL_ID_FACTOR } from '@/data/vocab'
import { times, wins } from '@/effects'
import { AudioManager, BattleObjectManager, BattleProcessManager, LanguageManager } from '@/managers'
import type { TextKey } from '@/texts/keys'
import { DamageSpriteObj } from './damage-obj'

/**
 * The order matters, since the pair is spread straight into `setTextColor`.
 */
type Colors = readonly [text: string, shadow: string]

/** What a word leaves out stays as the prefab has it. */
interface Word {
  readonly text: string
  readonly colors?: Colors
  readonly sound?: SoundName
}

const CHEERFUL_COLORS: readonly Colors[] = [
  ['#FFADAD', '#914252'],
  ['#FFDBAD', '#8D624E'],
  ['#FCFFAD', '#91804A'],
  ['#DBFFAD', '#7C9148'],
  ['#B4FFAD', '#68964A'],
  ['#ADFFD1', '#4A925B'],
  ['#ADFFF2', '#438563'],
  ['#ADEFFF', '#4C9488'],
  ['#ADC7FF', '#477688'],
  ['#B0ADFF', '#455888'],
  ['#D4ADFF', '#56498A'],
  ['#EBADFF', '#68488B'],
  ['#FFADF2', '#7F478A'],
  ['#FFADD1', '#81416A'],
]

export const WORD_SIZE = 36
const POP = 'ui_popup_stage'
/** The colours of MISS, OK, GOOD and PERFECT, as entries of the rank colours. */
const TIMING_COLORS = [0, 1, 2, 4]
/**
 * Any other value has no key, and `WORDS` then returns null for it.
 */
const CAST_KEYS: Readonly<Record<number, TextKey | undefined>> = { 1: 'common_multi_cast', 2: 'common_linked_cast' }
/**
 * Blasts land up to 200 to either side and, with the rise added, from 50 below to 350 above the
 * word's node.
 */
const BURST = { blasts: 5, spread: 200, rise: 150 }

const textOf = (key: TextKey, ...values: number[]) => LanguageManager.Instance.getText(key, ...values)
const shout = (key: TextKey) => `${textOf(key)}~!`
/**
 * The numbered texts start at 1 and `count` is the last of them, so a text added to the tables is
 * not drawn until the count grows too.
 */
const oneOf = (prefix: 'praise_text_' | 'taunt_text_' | 'call_help_text_', count: number) =>
  textOf(`${prefix}${Utils.randomIntegerWithRange(1, count)}`)
/**
 * Takes a position counted from 0, whereas lottery ranks count from 1 and are lowered by one
 * before they get here.
 */
const rankColors = (entry: number): Colors => [DifficultyLabelColor[entry], DifficultyLabelShadowColor[entry]]

function cheerful(text: string, sound?: SoundName): Word {
  return { text, sound, colors: CHEERFUL_COLORS[Utils.randomIntegerWithRange(0, CHEERFUL_COLORS.length - 1)] }
}

/** What each kind says for a value; null keeps the last text. */
export const WORDS: Partial<Record<HitType, (value: number) => Word | null>> = {
  [HitType.TEXT_PRAISE]: () => cheerful(oneOf('praise_text_', 30)),
  [HitType.TEXT_TAUNT]: () => cheerful(oneOf('taunt_text_', 30)),
  [HitType.TEXT_HELP]: () => cheerful(oneOf('call_help_text_', 20)),
  [HitType.TEXT_LOTTERY]: (rank) => ({
    text: `- ${textOf(`common_rank_name_${rank}`)} -`,
    colors: rankColors(rank - 1),
    sound: rank === 1 ? 'ui_fart' : POP,
  }),
  [HitType.TEXT_NO_ENERGY]: () => cheerful(textOf('game_no_enough_enemy'), POP),
  [HitType.TEXT_QTE_RANK]: (rank) => ({
    text: textOf(`common_qte_rank_${rank}`),
    colors: rank in TIMING_COLORS ? rankColors(TIMING_COLORS[rank]) : undefined,
  }),
  [HitType.TEXT_DISABLE]: () => ({ text: textOf('common_disable') }),
  // The value packs the skill and its level as id times factor plus level. Were the factor 100,
  // 1203 would be skill 12 at level 3, so a level must stay below the factor.
  [HitType.TEXT_SKILL_NAME]: (value) => {
    const name = textOf(`skill_name_${Math.floor(value / SKILL_ID_FACTOR)}`)
    return cheerful(`${name} ${textOf('common_level', value % SKILL_ID_FACTOR)}~!`, POP)
  },
  [HitType.TEXT_MULTI_CAST]: (kind) => (CAST_KEYS[kind] ? { text: shout(CAST_KEYS[kind]) } : null),
  [HitType.TEXT_SWIFT_CAST]: () => ({ text: shout('common_swift_cast') }),
  [HitType.TEXT_HURRY_UP]: () => cheerful(textOf('inventory_name_1840'), POP),
  [HitType.TEXT_TAP]: () => cheerful(textOf('game_sound_word'), POP),
}

/** The words that many builds show in every fight. All possible words would take up half of the room for texts. */
export function commonWords(): string[] {
  const keys = ['common_multi_cast', 'common_linked_cast', 'common_swift_cast'] as const
  // These strings must match what `WORDS` produces, down to the ending that `shout` adds, or the
  // text rendered ahead is not the one shown.
  return [...keys.map(shout), textOf('common_disable'), textOf('game_no_enough_enemy')]
}

/** A word in letters. In some builds it bursts when its time is up. */
export class DamageWordObj extends DamageSpriteObj {
  override showDamage(value: number): void {
    const label = this.face
    const word = WORDS[this.kind]?.(value)
    if (word) setText(label, word.text)
    if (word?.colors) setTextColor(label, ...word.colors)
    // Played before the popup looks for a spot, so a word that is hidden in a crowd is still
    // heard.
    if (word?.sound) AudioManager.Instance.playSound(word.sound)
    super.showDamage(value)
  }

  protected override expire(): void {
    for (const player of BattleProcessManager.Instance.getPlayerIndexes()) {
      // Each player rolls separately, so one word can burst once for each of them.
      if (wins(player, PropertyType.EXPLODE_BY_SHOW_TEXT)) times(BURST.blasts, () => this.explodeNearby(player))
    }
    // Comes last because it recycles the node, whose position the blasts still need.
    super.expire()
  }

  private explodeNearby(player: number): void {
    const place = this.node.worldPosition
    place.x += Utils.randomWithRange(-BURST.spread, BURST.spread)
    place.y += Utils.randomWithRange(-BURST.spread, BURST.spread) + BURST.rise
    BattleObjectManager.Instance.shots.createExplodeBullet(player, place)
  }
}
