import { namesOf, type ScreenName, UIPathMap } from '@/app/screens/ui-form'
import { range } from '@/data/range'
import { EventKey, SkillType } from '@/data/vocab'
import { assets } from '@/engine'
import { BattleConfigDataManager, EventManager, GameManager, ResourceManager } from '@/managers'
import { manifest } from '@/pictures/manifest'
import { DEVELOPER_SCREENS, SCREENS } from '@/screens'
import { IdlePreload } from './idle-preload'

const GAMEPAD_GLYPHS = [0, 1, 2, 4, 5, 6, 7, 8, 9, 10, 11]
const RANK_SHAPES = ['rank_outline', 'rank_outline_square', 'rank_outline_poly']
const RANKS = 7
/** Decoded pictures and texts. */
const PHONE_MENU_BYTES = 110e6
/** One picture of each page that the title shows. New players see it for the first time only after a fight. */
const TITLE = [
  'ui/logo',
  'ui/soap_bubble',
  'figures/tilly/0@large',
  'figures/chara-101/0@large',
  'figures/chara-108/0@large',
]
const FIRST_FRAME_OF_SHOT = /^shots\/Bullet\w+\/0$/
const BOUGHT = [SkillType.Main, SkillType.Special]
/** The treasure room has a row but no screen. */
const NOT_PRELOADED: ScreenName[] = [...namesOf(DEVELOPER_SCREENS), 'UIBattleTreasureController']

const iconPath = (name: string) => `common/texture_load/${name}`

function numbered(prefix: string, count: number, first = 1): string[] {
  return range(first, first + count - 1).map((number) => `${prefix}_${number}`)
}

function commonPictures(): string[] {
  return [
    ...GAMEPAD_GLYPHS.map((code) => `gamepad_${code}`),
    ...numbered('role_icon', 21, 101),
    ...numbered('instance_icon', 4),
    ...numbered('instance_difficulty', 5),
    ...RANK_SHAPES.flatMap((shape) => [
      ...numbered(shape, RANKS),
      ...numbered(`${shape}_light`, RANKS),
      `${shape}_mask`,
    ]),
  ].map((name) => `${iconPath(name)}/spriteFrame`)
}

function itemIcons(): string[] {
  const tables = BattleConfigDataManager.Instance
  const skills = [...tables.getSkillDataMap().values()].filter((skill) => BOUGHT.includes(skill.getSkillType()))
  return [
    ...skills.map((skill) => `skill_icon_${skill.getSkillId()}`),
    ...[...tables.getModuleDataMap().keys()].map((id) => `module_icon_${id}`),
    ...[...tables.getInventoryDataMap().keys()].map((id) => `inventory_icon_${id}`),
  ].map(iconPath)
}

/** Loads the shared icons and the screens' prefabs and keeps them for good: screens then open inside the call. */
export class CommonResourceManager {
  readonly idlePreload = new IdlePreload()

  /** An entry that cannot be loaded counts all the same. */
  initCommonResources(callback: () => void): void {
    if (GameManager.Instance.isMobie()) assets.pagePlan.menuBudget = PHONE_MENU_BYTES
    // Nothing tells which shots an ability will fire.
    const shots = Object.keys(manifest.frames).filter((path) => FIRST_FRAME_OF_SHOT.test(path))
    this.idlePreload.start([...TITLE, ...itemIcons(), ...shots])
    const pictures = commonPictures()
    const prefabs = namesOf(SCREENS).flatMap((name) => (NOT_PRELOADED.includes(name) ? [] : UIPathMap[name]))
    const total = pictures.length + prefabs.length
    let answered = 0
    const count = () => {
      EventManager.Instance.emit(EventKey.INIT_COMMON_RESOURCE_PROGRESS, ++answered / total)
      if (answered === total) callback()
    }
    for (const path of pictures) ResourceManager.Instance.loadSpriteFrameAssetAsync(path, count)
    for (const path of prefabs) ResourceManager.Instance.loadPrefabAssetAsync(path, count)
  }
}
