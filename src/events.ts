// What each event of the bus carries. Like `managers.ts`, this file imports types only, so any folder may use it.
import type { ClassSelect } from '@/data/run/open-day'
import type { EventKey as Key, OnlineBattleStatusType } from '@/data/vocab'
import type { Vec2 } from '@/engine'
import type { DescriptionItemData } from '@/ui/tooltip/description-item-data'

/** The events that carry a player's index and nothing else. */
type PlayerEvent =
  | Key.CHARA_SHIELD_BREAK
  | Key.CHARA_REVIVE
  | Key.CHARA_DEAD
  | Key.CHARA_EMOJI
  | Key.CHARA_TAUNT
  | Key.TRIGGER_CHARA_SPRINT
  | Key.CHARA_WIN_LOTTERY
  | Key.CHARA_INPUT_RECORD_UPDATE
  | Key.BLOCK_OBTAIN
  | Key.BLOCK_USE
  | Key.PROPERTY_REFRESH
  | Key.MONEY_CHANGE
  | Key.INFLUENCE_CHANGE
  | Key.FREE_REFRESH_TIME_CHANGE
  | Key.DELETE_TIME_CHANGE
  | Key.DESC_VIEW_HIDE
  | Key.UI_EXIT_INPUT
  | Key.UI_CONFIRM_INPUT
  | Key.UI_TAB_INPUT
  | Key.UI_NEXT_PAGE_INPUT
  | Key.UI_LAST_PAGE_INPUT
  | Key.UI_NEXT_PAGE_2_INPUT
  | Key.UI_LAST_PAGE_2_INPUT
  | Key.UI_FUNC_INPUT
  | Key.BUTTON_DIRECTION_INPUT
  | Key.IS_USING_GAMEPAD_CHANGE
  | Key.LAST_CONTROL_CHARA_INDEX_CHANGE
  | Key.ONLINE_DRAW_CLEAR

/** An event without a line carries nothing. */
interface Payloads extends Record<PlayerEvent, [player: number]> {
  /**
   * Values are matched by position and the labels are not checked, so two swapped numbers still
   * compile. A key of PlayerEvent can't be given a longer tuple here, because an interface must
   * stay compatible with the record it extends; it has to leave that union first.
   */
  [Key.INIT_COMMON_RESOURCE_PROGRESS]: [fraction: number]
  [Key.BATTLE_LOADING_PROGRESS]: [fraction: number]
  /**
   * The shield stands between `hp` and `maxHp`, so the share of health left is the second value
   * divided by the fourth.
   */
  [Key.CHARA_HP_CHANGE]: [player: number, hp: number, shield: number, maxHp: number]
  [Key.CHARA_MP_CHANGE]: [player: number, mp: number, maxMp: number]
  [Key.CHARA_HURT]: [player: number, damage: number]
  [Key.CHARA_REVIVE_PROGRESS]: [player: number, progress: number]
  [Key.CHARA_ENERGY_CHANGE]: [player: number, fraction: number]
  [Key.CHARA_RESET_INVULNERABLE_TIME]: [seconds: number]
  [Key.CHARA_RESET_POWERFUL_TIME]: [seconds: number]
  [Key.SHOW_BATTLE_QUICK_BUTTON_PRESS_TIP]: [player: number, shown: boolean]
  [Key.UPGRADE_SKILL]: [player: number, skillId: number, level: number]
  [Key.UPGRADE_MODULE]: [player: number, talentId: number, level: number]
  [Key.UPGRADE_INVENTORY]: [player: number, abilityId: number, count: number]
  /**
   * No player in front, unlike UPGRADE_SKILL and its neighbours above: the first argument is the
   * gain.
   */
  [Key.EXP_UP]: [gain: number, exp: number, neededExp: number, level: number, levelledUp: boolean]
  [Key.CLASS_SELECT]: [offer: ClassSelect]
  [Key.INVENTORY_SELECT]: [abilityIdsByPlayer: number[][]]
  [Key.BOSS_HP_CHANGE]: [hp: number, maxHp: number, assetId: number]
  [Key.BATTLE_INPUT_PAUSE_CHANGE]: [paused: boolean]
  [Key.SET_BATTTLE_NIGHT]: [isNight: boolean]
  [Key.ELITE_CHALLENGE_PROGRESS_CHANGE]: [taskKind: number, text: string]
  [Key.CUSTOM_BLESS_CHANGE]: [player: number]
  [Key.AUTO_AIM_CHANGE]: [player: number, on: boolean]
  [Key.BIND_WEAPON]: [player: number, roleId: number, skillId: number]
  [Key.BIND_ROLE]: [player: number, roleId: number]
  [Key.BIND_SUB_ROLE]: [player: number, roleId: number, subRoleId: number]
  [Key.DESC_VIEW_SHOW]: [player: number, shown: DescriptionItemData]
  /**
   * Carries no player, whereas BUTTON_DIRECTION_INPUT carries a player and no direction, so the
   * two are not interchangeable.
   */
  [Key.UI_DIRECTION_INPUT]: [direction: Vec2]
  [Key.GET_ALL_TOUCHES_ID]: [touchIds: readonly number[]]
  [Key.ENTER_BACKGROUND]: [isBackground: boolean]
  [Key.AUDIO_INTERRUPT]: [interrupted: boolean]
  [Key.CLOUD_SAVE_UPLOAD_CALLBACK]: [ok: boolean]
  [Key.CLOUD_SAVE_DOWNLOAD_CALLBACK]: [ok: boolean, isRefused: boolean]
  [Key.ONLINE_READY_CHANGE]: [player: number, isReady: boolean]
  /**
   * `params` may be left out or be null, so a listener has to allow for both before it reads an
   * element.
   */
  [Key.ONLINE_OTHER_BATTLE_STATUS_RECEIVE]: [status: OnlineBattleStatusType, params?: number[] | null]
  [Key.ONLINE_ASK_CHOOSE_OP]: [player: number, layer: number, choiceId: number]
  [Key.ONLINE_ASK_DEAD_OP]: [player: number, op: number]
  [Key.ONLINE_CHAT_ACTION]: [player: number, content: string]
  [Key.ONLINE_DRAW_LINE]: [player: number, fromX: number, fromY: number, toX: number, toY: number]
}

/**
 * CHARA_HURT gives `[player, damage]`, while a key without a line in Payloads gives the empty
 * tuple, which admits no argument. A union of events yields a union of payloads, which no longer
 * tells which payload belongs to which event.
 */
export type PayloadOf<Event extends Key> = Event extends keyof Payloads ? Payloads[Event] : []

/**
 * The `unknown` result admits listeners that return something, such as a promise. A listener may
 * take fewer parameters than the payload has but can't demand more, so one for an unlisted event
 * can't require any.
 */
export type Listener<Event extends Key> = Event extends keyof Payloads
  ? (...payload: Payloads[Event]) => unknown
  : () => unknown

/** An event with a listener that fits it, for tables of subscriptions. */
export type Subscription = { [Event in Key]: [event: Event, listener: Listener<Event>] }[Key]
