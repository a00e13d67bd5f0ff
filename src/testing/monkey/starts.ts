// Where episodes begin. Left alone, a monkey would hardly get past the title, and never to the last day.
import type { ScreenName } from '@/app/screens/ui-form'
import { GuideStage, InstanceType, LanguageType } from '@/data/vocab'
import {
  BattleConfigDataManager,
  BattleProcessManager,
  CharaDataManager,
  DataManager,
  GameManager,
  UIManager,
} from '@/managers'
import type { Runner } from '@/platform/headless/runner'
import { openSettings } from '@/ui/front/settings/open-settings'
import { SettingType } from '@/ui/front/settings/setting-type'
import { CORNER_BUTTONS, type CornerName } from '@/ui/front/title/corner-buttons'
import { startOnlinePlay } from '@/ui/online/entry'
import { BOSS_RUSH, CHAPTERS, enterBattle } from '../battle'
import { Bot, screenOf } from '../bot/bot'
import { OnlineBot } from '../online/online-bot'
import { Player } from '../online/player'
import { chooseErosion } from '../run-setup-fixtures'
import type { Dice } from './dice'
import { hurryDay, isFighting, strikeDown } from './fate'

/**
 * What a start gets to work with. Host and guest must share one `note` object whose roomId begins
 * at 0, because the guest polls it until a number shows up there.
 */
export interface Visit {
  runner: Runner
  dice: Dice
  isHost: boolean
  /** Where the host leaves the room's number for the guest. */
  note: { roomId: number }
}

/**
 * `go` resolves once the game stands where the episode begins. A name listed twice in `packages`
 * is drawn twice as often.
 */
interface Start {
  go(visit: Visit): Promise<unknown>
  /** As a host names them. Otherwise the desktop's or the phone's. */
  packages?: string[]
  /** Two games, each with a monkey. */
  isOnline?: boolean
}

const TRAINING = 9999
/**
 * Spread into the options of enterBattle; the empty one leaves that function's defaults alone.
 */
const COMPANIES = [{}, { players: 2 }, { cpu: true }]

const game = () => GameManager.Instance
const run = () => BattleProcessManager.Instance
/**
 * Returns a test rather than an answer, since the table below is built once, long before the
 * screen in question can be open.
 */
const isOpen = (name: ScreenName) => () => screenOf(name) !== null

/**
 * Guide stage and language are set before the login screen opens. In 60% of the visits the erosion
 * becomes 0, 10 or 30, so each has a chance of 20%; otherwise it stays as it was.
 */
async function toTitle({ runner, dice }: Visit): Promise<void> {
  DataManager.Instance.setGuideStage(GuideStage.ALL_DONE)
  DataManager.Instance.setLanguageType(LanguageType.ENGLISH)
  if (dice.chance(0.6)) chooseErosion(dice.pick([0, 10, 30]))
  await runner.run(0.2)
  game().enterLogin()
  await runner.waitFor(isOpen('UILoginController'))
  await runner.run(0.5)
}

/**
 * `act` is synchronous and the start counts as done as soon as it returns, so a screen that it
 * opens may still be loading when the monkey arrives.
 */
const fromTitle = (act: (dice: Dice) => void, packages?: string[]): Start => ({
  packages,
  async go(visit) {
    await toTitle(visit)
    act(visit.dice)
  },
})

const corner = (name: CornerName, packages?: string[]) => fromTitle(CORNER_BUTTONS[name].press, packages)

/** A bot plays hurried days, unhurt, until it is there. */
async function playUntil(runner: Runner, bot: { act(): void }, isThere: () => unknown): Promise<void> {
  // The test comes before the first step, so nothing is played if the place is already reached.
  // There is no time limit in here: a test that never holds keeps the loop going for as long as
  // frames come. Counting from 1 puts the first hurry at frame 20, a third of a second in at 60
  // frames per second.
  for (let frame = 1; !isThere(); frame++) {
    CharaDataManager.Instance.setGodMode(true)
    if (frame % 20 === 0) hurryDay()
    bot.act()
    await runner.step()
  }
  // The helpers end with the journey: whoever plays next has to steer alone and can be hurt.
  run().setAutoPlayer(false)
  CharaDataManager.Instance.setGodMode(false)
}

/**
 * Takes a random character, weapon and instance into battle and plays on until `isThere` holds.
 * All choices, the bot's seed included, come from the visit's dice, so the same dice lead to the
 * same choices. An instance listed twice in `instances` is twice as likely.
 */
async function toRun(visit: Visit, isThere: () => unknown, instances = CHAPTERS): Promise<void> {
  const { runner, dice } = visit
  const tables = BattleConfigDataManager.Instance
  await toTitle(visit)
  const role = dice.pick(tables.getAllRoleIdList())
  // On mobile no dice are thrown here, which also shifts every later draw compared with the
  // desktop.
  const company = game().isMobie() ? {} : dice.pick(COMPANIES)
  await enterBattle(runner, { ...company, role, weapon: dice.between(101, 145), instance: dice.pick(instances) })
  await playUntil(runner, new Bot(runner, dice.between(1, 1e6), Infinity), isThere)
}

const inRun = (isThere: () => unknown, instances?: number[]): Start => ({
  go: (visit) => toRun(visit, isThere, instances),
})

/**
 * Waits for a fight on day 2, so that one whole day lies behind the defeat. By then playUntil has
 * switched god mode off again.
 */
async function toDefeat(visit: Visit): Promise<void> {
  await toRun(visit, () => isFighting() && run().getCurDayCount() === 2)
  // The blow is repeated at each check until the result screen is there, so it need not succeed
  // the first time.
  await visit.runner.waitFor(() => {
    strikeDown()
    return screenOf('UIBattleDeadController')
  }, 30)
}

/** With a record, and with the news of what it has unlocked. */
async function afterRun(visit: Visit): Promise<void> {
  await toDefeat(visit)
  game().exitBattle()
  await visit.runner.run(1)
}

/**
 * Both sides run this at the same time, each in its own game. It resolves with the player, already
 * in the room, for inOnlineRun to go on with.
 */
async function toRoom(visit: Visit): Promise<Player> {
  const { runner, isHost, note } = visit
  await toTitle(visit)
  const player = new Player(runner)
  player.dismissNews()
  player.enterLobby()
  await runner.waitFor(() => player.isInLobby)
  await runner.run(1)
  // A room can only be made or joined from the lobby, hence the wait above. The guest stays in
  // waitFor while the number is still 0.
  if (isHost) player.createRoom()
  else player.joinRoom(await runner.waitFor(() => note.roomId))
  // For the host this is the moment that releases the guest. The guest merely writes the same
  // number back.
  note.roomId = await runner.waitFor(() => player.roomId)
  await runner.run(3)
  return player
}

/**
 * Only the host picks the chapter. Both set the erosion to 0, which undoes whatever toTitle may
 * have drawn.
 */
const inOnlineRun = (isThere: () => unknown, chapter = InstanceType.MAIN): Start => ({
  isOnline: true,
  async go(visit) {
    const { runner, isHost } = visit
    const player = await toRoom(visit)
    chooseErosion(0)
    if (isHost) DataManager.Instance.setSelectInstanceType(chapter)
    player.dismissNews()
    await runner.run(2)
    player.getReady()
    // `god` has to be passed although playUntil sets god mode too: OnlineBot.act applies its own
    // option afterwards, and its default would switch it off. The equal seeds do no harm, as the
    // bot mixes in its character's index.
    await playUntil(runner, new OnlineBot(runner, { seed: 1, god: true }), isThere)
  },
})

const TABLE = {
  'first start': { go: async () => {} },
  tutorial: {
    // Skips toTitle, which would mark the guide as done.
    async go({ runner }) {
      await runner.run(0.2)
      game().enterBattle(CHAPTERS[0], 1, false, false)
    },
  },
  title: fromTitle(() => {}, ['windows', 'android', 'mac', 'wegame']),
  settings: fromTitle((dice) =>
    openSettings(dice.pick([SettingType.BASE, SettingType.BATTLE, SettingType.NAME_MINION])),
  ),
  rebinding: fromTitle(() => openSettings(SettingType.CONTROL)),
  compendium: fromTitle(() => UIManager.Instance.open('UIBookController')),
  credits: corner('CreditBtn'),
  slots: corner('ChangeSaveBtn', ['windows']),
  'cloud saves': corner('CloudSaveBtn', ['taptappc']),
  'age rating': corner('AgeTipBtn'),
  setup: fromTitle(() => game().enterMain(false, false, false)),
  'setup for two': fromTitle((dice) => game().enterMain(false, true, dice.chance(0.5)), ['windows']),
  'modes for two': fromTitle(() => {
    game().enterMain(false, false, false)
    UIManager.Instance.open('UIOnlineMultiController')
  }, ['windows']),
  route: inRun(isOpen('UIBattleChooseController')),
  fight: inRun(isFighting),
  training: inRun(isFighting, [TRAINING]),
  boss: inRun(isOpen('UIBattleBossTipController'), [...CHAPTERS, BOSS_RUSH, BOSS_RUSH]),
  'day end': inRun(isOpen('UIBattleDayEndController')),
  shop: inRun(isOpen('UIBattleShopController')),
  'mini-game': inRun(() => run().isInMiniGame()),
  'mystery shop': inRun(() => screenOf('UIBattleShopBlackController') ?? screenOf('UIBattleDeadController')),
  defeat: { go: toDefeat },
  victory: inRun(isOpen('UIBattleDeadController'), [...CHAPTERS, BOSS_RUSH]),
  endless: {
    async go(visit) {
      // Being open is not enough here: the result screen must be ready before it is closed and the
      // run carried on.
      await toRun(visit, () => screenOf('UIBattleDeadController')?.isReady)
      screenOf('UIBattleDeadController')?.close()
      run().setInfiniteManual()
    },
  },
  unlocks: { go: afterRun },
  records: {
    // Goes on from where `unlocks` ends. The unlock screen is closed at the title so that the
    // records do not open beneath or beside it.
    async go(visit) {
      await afterRun(visit)
      game().enterLogin()
      UIManager.Instance.close('UIUnlockController')
      await visit.runner.run(1)
      UIManager.Instance.open('UIRecordController')
    },
  },
  servers: fromTitle(startOnlinePlay),
  lobby: { ...fromTitle(() => game().enterOnline()), isOnline: true },
  room: { go: toRoom, isOnline: true },
  'online fight': inOnlineRun(isFighting),
  'online shop': inOnlineRun(isOpen('UIBattleShopController')),
  'online boss': inOnlineRun(() => run().day.liveBossCount > 0, InstanceType.BOSS_RUSH),
  'online victory': inOnlineRun(isOpen('UIBattleDeadController')),
} satisfies Record<string, Start>

export type StartName = keyof typeof TABLE

/**
 * `satisfies` keeps the exact names for StartName, while this wider type lets callers read
 * `packages` and `isOnline` on entries that leave them out.
 */
export const STARTS: Record<StartName, Start> = TABLE
