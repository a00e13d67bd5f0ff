import type { ScreenName } from '@/app/screens/ui-form'
import type { OpenOptions } from '@/app/screens/ui-manager'
import { GuideStage, InstanceDifficulty, SkillType } from '@/data/vocab'
import {
  BattleConfigDataManager,
  BattleProcessManager,
  CharaDataManager,
  DataManager,
  GameManager,
  UIManager,
} from '@/managers'
import { unlockEverything, unlockLoadout } from './unlocks'

/** As values of `instance`. */
export const CHAPTERS = [1001, 2001, 3001, 4001, 5001]
export const BOSS_RUSH = 6001

const LOADING_SECONDS = 60
/** A run that is told that these cannot be shown leaves for the title. */
const NO_WAY_AROUND: ScreenName[] = ['UIBattleDayEndController', 'UIBattleDeadController']

export interface BattleOptions {
  instance?: number
  difficulty?: InstanceDifficulty
  players?: number
  /** Makes player 1 the computer partner. */
  cpu?: boolean
  role?: number
  weapon?: number
  /** Opens everything in the profile, not only the character and the weapon. */
  unlocked?: boolean
  /** Keeps the players alive. */
  god?: boolean
  autoPlay?: boolean
}

interface Waiter {
  waitFor(test: () => unknown, maxSeconds: number): Promise<unknown>
}

/** The game would quietly put its first character or weapon in the place of one that it cannot play. */
export function checkKnown({ role, weapon }: BattleOptions): void {
  const config = BattleConfigDataManager.Instance
  if (role !== undefined && !config.getRoleData(role)) throw new Error(`There is no character ${role}`)
  if (weapon === undefined) return
  const record = config.getSkillData(weapon)
  if (record?.getSkillType() !== SkillType.Main) throw new Error(`Weapon ${weapon} cannot be played`)
}

/** Enters a battle from wherever the game stands, and stops at the route map or on the first day. */
export async function enterBattle(runner: Waiter, options: BattleOptions = {}): Promise<void> {
  const { instance = 1001, difficulty = InstanceDifficulty.NORMAL, cpu = false, role = 101, weapon = 101 } = options
  checkKnown(options)
  const players = cpu ? 2 : (options.players ?? 1)
  const profile = DataManager.Instance
  const chara = CharaDataManager.Instance
  if (profile.getGuideStage() < GuideStage.ATTACK_DONE) profile.setGuideStage(GuideStage.ALL_DONE)
  if (options.unlocked) unlockEverything()
  else unlockLoadout(role, weapon)
  if (!profile.getUnlockedInstanceDifficultys().includes(difficulty)) profile.unlockInstanceDifficulty(difficulty)
  profile.setSelectInstanceDifficulty(difficulty)
  for (let player = 0; player < players; player++) {
    chara.setCurPlayingRoleId(player, role)
    chara.setCurBindWeaponId(player, role, weapon)
  }
  GameManager.Instance.enterBattle(instance, players, cpu, false)
  await runner.waitFor(() => GameManager.Instance.isInBattle(), LOADING_SECONDS)
  chara.setGodMode(options.god ?? false)
  BattleProcessManager.Instance.setAutoPlayer(options.autoPlay ?? false)
}

/** Enters a battle and starts its first day, past the route map. */
export async function startBattle(runner: Waiter, options: BattleOptions = {}): Promise<void> {
  await enterBattle(runner, options)
  const process = BattleProcessManager.Instance
  if (process.isStarted) return
  UIManager.Instance.close('UIBattleChooseController')
  process.setLayerChoose(1, 1)
  process.enterNextDay()
}

/** Starts the given day of the running battle at once. */
export function jumpToDay(dayCount: number): void {
  BattleProcessManager.Instance.dayCount = dayCount - 1
  BattleProcessManager.Instance.enterNextDay()
}

/** Takes the script out of the running day, which then lasts as long as any test. */
export function emptyDay(): void {
  const { day } = BattleProcessManager.Instance
  const [first] = day.events
  day.endTime = 3600
  day.events = [{ ...first, eventTime: day.endTime }]
}

/**
 * From now on no screen opens but the field itself, so that nothing pauses the battle or waits for a click. Returns
 * the list, growing, of those that were asked for.
 */
export function keepScreensShut(): { name: ScreenName; data: unknown }[] {
  const screens = UIManager.Instance
  const open = screens.open.bind(screens)
  const asked: { name: ScreenName; data: unknown }[] = []
  screens.open = (name: ScreenName, options?: OpenOptions | null) => {
    if (name === 'UIInBattleController') return open(name, options as OpenOptions<() => void>)
    asked.push({ name, data: options?.data })
    if (!NO_WAY_AROUND.includes(name)) options?.onFailed?.()
  }
  return asked
}
