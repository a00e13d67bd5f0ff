// Which pages a battle will show.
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
  [SkillName.THUNDER_STAFF]: ['ThunderStaff', 'Thunder'],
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
  [SkillName.ICE_BOOM]: ['ExplodeIce'],
  [SkillName.BOOMERANG]: ['Boomerang'],
  [SkillName.YOYO]: ['Yoyo'],
  [SkillName.ROLL_ROCK]: ['RollRock'],
  [SkillName.THUNDER_ANGRY]: ['Thunder'],
  [SkillName.BLACK_HOLE]: ['BlackHole'],
  [SkillName.LAZER]: ['Lazer'],
  [SkillName.SHADOW_FLASH]: ['ShadowFlash'],
  [SkillName.SPIN_BLADES]: ['SpinBlades'],
  [SkillName.BIG_SHIELD]: ['BigShield'],
  [SkillName.MOLOTOV]: ['Fire'],
  [SkillName.PHOENIX]: ['Phoenix'],
  [SkillName.MAGIC_BUTTERFLY]: ['Butterfly'],
}
const HUD_PAGES = ['always', 'always-figures', 'always-icons']
/** Fired by so many abilities that any battle may see them. */
const COMMON_FAMILIES = ['Explode', 'BackPowerBo', 'Thunder']

export interface BattleCast {
  roles: readonly number[]
  /** Weapons and skills. */
  weapons: readonly number[]
  mapIds: readonly number[]
  /** The asset ids of enemies and bosses. */
  enemies: readonly number[]
}

export const heroPage = (roleId: number) => `large-chara-${roleId}`

const pageOf = (picture: string): string | undefined => manifest.frames[picture]?.page
const enemyPage = (id: number) => pageOf(`figures/enemy-${id}/0`) ?? pageOf(`figures/boss-${id}/0`)
const pagesNamed = (prefix: string) => Object.keys(manifest.pages).filter((page) => page.startsWith(prefix))

/** What the field shows. A page that is left out here still comes, a few frames after it is first drawn. */
export function fightPages({ roles, weapons, mapIds, enemies }: BattleCast): string[] {
  const families = [...COMMON_FAMILIES, ...weapons.flatMap((id) => SHOT_FAMILIES[id] ?? [])]
  const pages = [
    ...HUD_PAGES,
    ...pagesNamed('fight-'),
    ...roles.map((id) => pageOf(`figures/chara-${id}/0`)),
    ...weapons.map((id) => pageOf(`figures/weapon-${id}`)),
    ...enemies.map(enemyPage),
    ...families.map((family) => `shots-${family}`),
    ...mapIds.map((id) => `place-${id}`),
  ]
  return [...new Set(pages)].flatMap((page) => (page && page in manifest.pages ? page : []))
}

/** With those of the screens before and between the fights. */
export function battlePages(cast: BattleCast): string[] {
  const heroes = cast.roles.map(heroPage).filter((page) => page in manifest.pages)
  // The route map's paper is the mask of the whole map, which shows nothing without it.
  return [...new Set([...fightPages(cast), 'route-map', ...heroes, ...pagesNamed('held-weapons-')])]
}
