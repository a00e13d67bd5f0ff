// Every message between the two players: who may send it, how it travels and what its fields may hold. The types of
// senders and receivers are derived from this table. A fight sends hundreds a second, hence the short names: "ci" is the
// player, "wpx" and "wpy" are a world position, and the senders in `sync/` show what the others stand for.
import { MOST_IN_DOUBT } from '@/battle/world/enemy-roster'
import {
  BattleInputType,
  CharaMoment,
  CtrlEffectType,
  CustomBlessType,
  CustomDifficultyType,
  FieldMoment,
  InstanceDifficulty,
  InstanceType,
  LootType,
  SignType,
} from '@/data/vocab'
import { LootSpParam } from '@/feedback/loot/loot-sp-param'
import { BattleConfigDataManager, DataManager } from '@/managers'
import { ChatType, CustomMsgType as Kind, OnlineAskType, OnlineBattleStatusType } from '../vocab'
import {
  between,
  type Checked,
  flag,
  listOf,
  memberOf,
  oneOf,
  orMissing,
  type Shape,
  text,
  where,
  wholeBetween,
} from './checks'

export const MOST_MESSAGES_IN_A_LIST = 4000

/** A game never sends this many; what comes beyond is dropped. */
export const MOST_PER_SECOND: Partial<Record<Kind, number>> = {
  // Each of these is answered, and the server disconnects a player who sends too many answers.
  [Kind.P2P_OFFER]: 3,
  [Kind.P2P_HEART_ASK]: 30,
  [Kind.READY_GAME]: 60,
  [Kind.ASK_START_GAME]: 60,
  [Kind.BATTLE_ASK_TO]: 60,
  [Kind.BATTLE_REQUIRE_PROCESS_TIME]: 60,
  // A dash or an emote sets off all that a build ties to it. A second of steering is 60, and a backlog may bring ten at once.
  [Kind.BATTLE_INPUT]: 600,
  // These leave lasting work behind.
  [Kind.P2P_ICE_CANDIDATE]: 100,
  [Kind.BATTLE_ENMEY_CREATE]: 300,
  [Kind.BATTLE_MINION_CREATE]: 300,
  [Kind.BATTLE_CHARA_WILD_MAGIC]: 100,
  [Kind.BATTLE_CHARA_CRAZY]: 100,
  [Kind.BATTLE_CHARA_CURSE_SKILLS]: 100,
  [Kind.BATTLE_CHARA_MOMENT]: 300,
  [Kind.BATTLE_FIELD_MOMENT]: 1000,
  [Kind.BATTLE_LOOT_CREATE]: 3000,
}

export interface Rule<Fields extends Shape = Shape> {
  readonly fields: Fields
  /** A batched kind counts only inside a list, any other only outside. */
  readonly isBatched: boolean
  readonly sender?: 'host' | 'guest'
}

const atOnce = <Fields extends Shape>(fields: Fields): Rule<Fields> => ({ fields, isBatched: false })
const batched = <Fields extends Shape>(fields: Fields): Rule<Fields> => ({ fields, isBatched: true })
const fromHost = <Fields extends Shape>(rule: Rule<Fields>): Rule<Fields> => ({ ...rule, sender: 'host' })
const fromGuest = <Fields extends Shape>(rule: Rule<Fields>): Rule<Fields> => ({ ...rule, sender: 'guest' })

const config = () => BattleConfigDataManager.Instance

const whole = wholeBetween(0, 2 ** 31)
/** Endless runs reach huge numbers; this still leaves room to calculate with them. */
const amount = between(-1e100, 1e100)
const coordinate = between(-1e7, 1e7)
const coordinateText = where(text(12), (value) => /^-?\d{1,5}\.\d\d$/.test(value))
const player = wholeBetween(0, 1)
const sender = where(player, (index) => index !== DataManager.Instance.getOnlineSelfCharaIndex())
const counts = (length: number) => listOf(wholeBetween(0, 1000), length, length)
const roleId = where(whole, (id) => config().getRoleData(id))
const skillId = where(whole, (id) => config().getSkillData(id))
const signal = text(20_000)
const place = { wpx: coordinate, wpy: coordinate }
const unitInfo = { uid: whole, hp: amount, ...place }

export const MESSAGES = {
  [Kind.MSG_LIST]: atOnce({ msgList: listOf(text(10_000), MOST_MESSAGES_IN_A_LIST) }),

  [Kind.P2P_OFFER]: fromHost(atOnce({ offerJsonStr: signal })),
  [Kind.P2P_ANSWER]: fromGuest(atOnce({ answerJsonStr: signal })),
  [Kind.P2P_ICE_CANDIDATE]: atOnce({ iceCandidateJsonStr: signal }),
  [Kind.P2P_HEART_ASK]: atOnce({ timestamp: amount }),
  [Kind.P2P_HEART_ANSWER]: atOnce({ timestamp: amount }),

  [Kind.RoleInfo]: atOnce({ ci: sender, rid: roleId, sid: whole, srid: whole }),
  [Kind.InstanceInfo]: fromHost(
    atOnce({
      instanceType: where(memberOf(InstanceType), (type) => type !== InstanceType.INIT),
      instanceDifficulty: where(memberOf(InstanceDifficulty), (level) => level !== InstanceDifficulty.NONE),
      customDifficultys: counts(CustomDifficultyType.MAX - 1),
    }),
  ),
  [Kind.UserName]: fromGuest(atOnce({ onlineUserName: text(256) })),
  [Kind.BlessInfo]: atOnce({ ci: sender, customBlesses: counts(CustomBlessType.MAX - 1) }),
  [Kind.READY_GAME]: atOnce({ ci: sender, isReady: flag }),
  [Kind.ASK_START_GAME]: atOnce({}),
  [Kind.EXIT_GAME]: atOnce({}),
  [Kind.CHAT]: atOnce({ ci: sender, chatType: memberOf(ChatType), content: text(256) }),
  [Kind.DRAW]: atOnce({
    ci: sender,
    dt: whole,
    fx: coordinateText,
    fy: coordinateText,
    tx: coordinateText,
    ty: coordinateText,
  }),

  [Kind.BATTLE_INPUT]: batched({
    ci: sender,
    bit: memberOf(BattleInputType),
    v1: orMissing(coordinate),
    v2: orMissing(coordinate),
  }),
  [Kind.BATTLE_CHARA_INFO]: batched({ ci: sender, hp: amount, sh: amount, ...place }),
  [Kind.BATTLE_CHARA_EXP]: batched({ ci: sender, lv: whole, exp: amount, dmy: amount, my: amount, inf: amount }),
  [Kind.BATTLE_CHARA_REVIVE]: atOnce({ ci: sender }),
  [Kind.BATTLE_CHARA_BLOCK]: batched({ ci: sender, hasBlock: flag }),
  [Kind.BATTLE_CHARA_CRAZY]: batched({ ci: sender }),
  [Kind.BATTLE_CHARA_WILD_MAGIC]: batched({ ci: sender, lv: wholeBetween(1, 6), sid: skillId }),
  [Kind.BATTLE_CHARA_CURSE_SKILLS]: batched({ ci: sender, sids: listOf(whole, 100) }),
  [Kind.BATTLE_CHARA_MOMENT]: batched({ ci: sender, mt: memberOf(CharaMoment), v: amount, uid: whole }),

  [Kind.BATTLE_ENMEY_CREATE]: fromHost(
    batched({
      eid: where(whole, (id) => config().getEnemyData(id)),
      atkr: amount,
      hpr: amount,
      spr: between(0, 1000),
      lid: listOf(whole, 100),
      scr: between(0, 100),
      ...place,
      ep: amount,
      uid: whole,
    }),
  ),
  [Kind.BATTLE_ENEMY_INFO]: fromHost(batched(unitInfo)),
  [Kind.BATTLE_ENEMY_TRIGGER_CTRL_EFFECT]: fromHost(
    batched({ uid: whole, ci: player, cet: memberOf(CtrlEffectType), p1: amount, p2: amount, p3: amount }),
  ),
  [Kind.BATTLE_ENEMY_TRIGGER_SIGN_EFFECT]: fromHost(batched({ uid: whole, ci: player, set: oneOf(SignType) })),
  [Kind.BATTLE_ENEMY_BOSS_SKILL]: fromHost(atOnce({ uid: whole, cl: listOf(whole, 100) })),
  [Kind.BATTLE_FIELD_MOMENT]: fromHost(batched({ ci: player, mt: memberOf(FieldMoment), v: amount, uid: whole })),
  [Kind.BATTLE_MINION_CREATE]: fromHost(
    batched({ ci: player, mid: where(whole, (id) => config().getMinionData(id)), cr: flag, ...place, uid: whole }),
  ),
  [Kind.BATTLE_MINION_INFO]: fromHost(batched(unitInfo)),
  [Kind.BATTLE_LOOT_CREATE]: fromHost(
    batched({
      ...place,
      lt: memberOf(LootType),
      aid: whole,
      ct: whole,
      wt: amount,
      npoa: flag,
      ir: listOf(between(-10_000, 10_000), 5, 5),
      sp: memberOf(LootSpParam),
    }),
  ),

  [Kind.BATTLE_STATUS]: atOnce({ bst: memberOf(OnlineBattleStatusType), bsp: listOf(whole, 2) }),
  [Kind.BATTLE_ASK_TO]: atOnce({
    askType: memberOf(OnlineAskType),
    ci: player,
    opType: orMissing(whole),
    chooseLayer: orMissing(whole),
    chooseId: orMissing(whole),
  }),
  [Kind.BATTLE_PROCESS_TIME]: fromHost(atOnce({ pt: between(0, 1e6), did: whole, mgdid: whole, bc: whole })),
  // With enemies it asks what has become of them instead.
  [Kind.BATTLE_REQUIRE_PROCESS_TIME]: atOnce({ uids: orMissing(listOf(whole, MOST_IN_DOUBT)) }),
  // Several times the largest build. What a snapshot holds ends up in the profile, whose storage is small.
  [Kind.BattleData]: atOnce({ bds: text(200_000) }),
} satisfies Record<Exclude<Kind, Kind.Empty>, Rule>

export type MessageKind = keyof typeof MESSAGES

type MissingAllowed<T> = { [Name in keyof T as undefined extends T[Name] ? never : Name]: T[Name] } & Partial<T>

export type Payload<K extends MessageKind> = MissingAllowed<Checked<(typeof MESSAGES)[K]['fields']>>
export type Receivers = { [K in Exclude<MessageKind, Kind.MSG_LIST>]: (message: Payload<K>) => void }
