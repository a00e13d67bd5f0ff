/*
 * Chooses between the day song and the boss song of a battle and hands the choice to the audio
 * manager. The instance type or the boss rush fixes the pair of songs, then a living boss or a
 * player's BOSS_BGM property picks one of the two. Nothing is remembered here: the song that
 * played before is read from the audio manager.
 */
import type { SongName } from '@/app/audio/sound-table'
import { InstanceType, PropertyType } from '@/data/vocab'
import { AudioManager, CharaDataManager } from '@/managers'
import type { BattleProcessManager } from './battle-process-manager'

interface Songs {
  day: SongName
  boss: SongName
}

const FIRST_CHAPTER: Songs = { day: 'bgm_battle', boss: 'bgm_boss_1' }
const BOSS_SONGS: readonly SongName[] = ['bgm_boss_1', 'bgm_boss_2', 'bgm_boss_3', 'bgm_boss_4', 'bgm_boss_5']
const LATER_CHAPTERS: Partial<Record<InstanceType, Songs>> = {
  [InstanceType.EPISODE_2]: { day: 'bgm_battle_2', boss: 'bgm_boss_2' },
  [InstanceType.EPISODE_3]: { day: 'bgm_battle_3', boss: 'bgm_boss_3' },
  [InstanceType.EPISODE_4]: { day: 'bgm_battle_4', boss: 'bgm_boss_4' },
  [InstanceType.HIDDEN]: { day: 'bgm_battle_5', boss: 'bgm_boss_5' },
}

function songsOf(process: BattleProcessManager): Songs {
  // The remainder walks through the five songs by day: day 1 gets 'bgm_boss_2', and day 5 wraps
  // round to 'bgm_boss_1'.
  if (process.isBossRush()) return { day: 'bgm_battle_6', boss: BOSS_SONGS[process.dayCount % BOSS_SONGS.length] }
  return LATER_CHAPTERS[process.instanceType] ?? FIRST_CHAPTER
}

export function playCurProcessMusic(process: BattleProcessManager): void {
  if (process.instanceType === InstanceType.VIDEO) return AudioManager.Instance.stopMusic()
  const wantsBossMusic = (player: number) =>
    CharaDataManager.Instance.getPropertyValueByType(player, PropertyType.BOSS_BGM) > 0
  const { day, boss } = songsOf(process)
  const audio = AudioManager.Instance
  const isBossMusic = process.day.liveBossCount > 0 || process.getPlayerIndexes().some(wantsBossMusic)
  if (isBossMusic) return audio.playMusic(boss)
  // Has to be read before playMusic, while audio.song still names the song being left.
  const isAfterBoss = BOSS_SONGS.some((song) => song === audio.song)
  audio.playMusic(day, isAfterBoss)
  // On a first day the line has enough to fetch, and no boss is near.
  if (process.dayCount > 1 || process.isBossRush()) audio.fetchMusic(boss)
}
