// Which pages a battle will show.
import { offerLists } from '@/data/config/offer-lists'
import { SkillName } from '@/data/vocab'
import { manifest } from './manifest'

/** The weapons and skills whose shots are large enough for a page of their own, with those shots' families. */
const SHOT_FAMILIES: Partial<Record<number, readonly string[]>> = {
  [SkillName.TRIPLE_BLADE]: ['TripleBlade'],
  [SkillName.FIRE_GUN]: ['ShortFire'],
  [SkillName.HOLY_SHIELD]: ['HolyShield'],
  [SkillName.BLOOD_BLADE]: ['BloodBlade'],
  [SkillName.VAMPIRE_STAFF]: ['Vampire'],
  [SkillName.ICE_SPEAR]: ['IceSpear'],
  [SkillName.CURSE_STAFF]: ['CurseHead'],
  [SkillName.SHADOW_SICKLE]: ['ShadowSickle'],
  [SkillName.HUMMER]: ['Hummer'],
  [SkillName.STAB_SWORD]: ['StabSword'],
  [SkillName.THUNDER_STAFF]: ['ThunderStaff'],
  [SkillName.GOLD_DAGGER]: ['GoldDagger'],
  [SkillName.FUTURE_SWORD]: ['FutureSword'],
  [SkillName.TIME_BLADE]: ['TimeBlade'],
  [SkillName.BASEBALL_BAT]: ['BaseballBat'],
  [SkillName.WAR_FLAG]: ['WarFlag'],
  [SkillName.MACE]: ['Mace'],
  [SkillName.RAINBOW_SWORD]: ['RainbowSword'],
  [SkillName.HELL_AXE]: ['HellAxe'],
  [SkillName.BLACK_SWORD]: ['BlackSword'],
  [SkillName.ICE_STAFF]: ['IceStaff'],
  [SkillName.ANGEL_SWORD]: ['AngelSword'],
  [SkillName.MOON_DAGGER]: ['MoonDagger'],
  [SkillName.SUN_LIGHT]: ['Laser'],
  [SkillName.THUNDER_TORNADO]: ['ThunderTornado'],
  [SkillName.SPEAR]: ['Spear'],
  [SkillName.ROTATE_BLADE]: ['RotateBlade'],
  [SkillName.BOOMERANG]: ['Boomerang'],
  [SkillName.YOYO]: ['Yoyo'],
  [SkillName.ROLL_ROCK]: ['RollRock'],
  [SkillName.BLACK_HOLE]: ['BlackHole'],
  [SkillName.LAZER]: ['Lazer'],
  [SkillName.SHADOW_FLASH]: ['ShadowFlash'],
  [SkillName.SPIN_BLADES]: ['SpinBlades'],
  [SkillName.BIG_SHIELD]: ['BigShield'],
  [SkillName.PHOENIX]: ['Phoenix'],
  [SkillName.MAGIC_BUTTERFLY]: ['Butterfly'],
}
const HUD_PAGES = ['always', 'always-skills']
/** What characters set off before they have chosen anything. */
const FIRST_DAY_SHOTS = ['shots-Explode', 'shots-BackPowerBo', 'shots-Thunder', 'shots-Claw']

export interface FightCast {
  roles: readonly number[]
  /** Weapons and skills. */
  weapons: readonly number[]
  mapIds: readonly number[]
  /** The asset ids of enemies and bosses. */
  enemies: readonly number[]
}

interface BattleCast extends FightCast {
  /** Nobody has chosen a talent or an ability yet. A new player's line is then spared what only those set off. */
  isFirstDay: boolean
  /** Someone casts any weapon and skill. */
  hasWildMagic: boolean
}

export const heroPage = (roleId: number) => `large-chara-${roleId}`

const pageOf = (picture: string): string | undefined => manifest.frames[picture]?.page
const enemyPage = (id: number) => pageOf(`figures/enemy-${id}/0`) ?? pageOf(`figures/boss-${id}/0`)
const pagesNamed = (prefix: string) => Object.keys(manifest.pages).filter((page) => page.startsWith(prefix))
const shotPages = (weapon: number) => (SHOT_FAMILIES[weapon] ?? []).map((family) => `shots-${family}`)
const allWeaponShots = Object.keys(SHOT_FAMILIES).flatMap((weapon) => shotPages(Number(weapon)))

/** The shots that no weapon brings. */
const abilityPages = () => pagesNamed('shots-').filter((page) => !allWeaponShots.includes(page))

/** What the field and the HUD show for certain. Any other page still comes, a few frames after it is first drawn. */
export function fightPages({ roles, weapons, mapIds, enemies }: FightCast): string[] {
  const pages = [
    ...HUD_PAGES,
    ...pagesNamed('fight-'),
    ...roles.flatMap((id) => [pageOf(`figures/chara-${id}/0`), heroPage(id)]),
    ...weapons.flatMap((id) => [pageOf(`figures/weapon-${id}`), ...shotPages(id)]),
    ...enemies.map(enemyPage),
    ...mapIds.map((id) => `place-${id}`),
  ]
  return [...new Set(pages)].flatMap((page) => (page && page in manifest.pages ? page : []))
}

/**
 * The shots of which nothing tells whether a build will set them off. A fight that has no room for all halves the first,
 * so those of abilities come before those of weapons, which are often shown larger than they were drawn.
 */
export function possibleShots({ isFirstDay, hasWildMagic }: Pick<BattleCast, 'isFirstDay' | 'hasWildMagic'>): string[] {
  const wildShots = hasWildMagic ? offerLists.WildMagicRandomSkillIds.flatMap(shotPages) : []
  return [...(isFirstDay ? FIRST_DAY_SHOTS : abilityPages()), ...wildShots]
}

/** With those of the screens before and between the fights. */
export function battlePages(cast: BattleCast): string[] {
  // The route map's paper is the mask of the whole map, which shows nothing without it.
  const pages = [...fightPages(cast), ...possibleShots(cast), 'route-map', ...pagesNamed('held-weapons-')]
  return [...new Set(pages)]
}
