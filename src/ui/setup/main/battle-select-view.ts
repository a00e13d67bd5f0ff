/*
 * Builds the panel that shows the chosen stage, its difficulty and the erosion total, and ties its
 * three buttons to the screen's pages. `init` gives each button a function that names the reason
 * against opening, and refreshAll reads the choices anew and has the buttons ask that function
 * again. `init` has to come first, because a button without it looks open and leads nowhere.
 */
import { DifficultyLabelColor, DifficultyLabelShadowColor } from '@/data/vocab'
import { assets, Component, Mask, type Node, type NodeOptions, node, use } from '@/engine'
import { DataManager, DescriptionManager } from '@/managers'
import { text } from '@/texts/text'
import { difficultyIconPath, iconPath } from '@/ui/common/icons'
import { bigText, column, INK, inset, phrase, pin, plate, row, setText, setTextColor } from '@/ui/kit'
import { LoadedSprite, loadedSprite } from '@/ui/widgets/loaded-sprite'
import { boxedText, mapPicture, panelTitle, themedPanel } from '../blocks'
import type { UIMainController } from '../main-controller'
import { EROSION_COLOR, themedText } from '../palette'
import { activeErosion, EROSION_CAP } from '../selection'
import { GatedButton, gatedButton } from './gated-button'
import { type Refusal, unlessOwn, whileReady, withoutErosion } from './refusals'
import { SIDE_PANEL } from './sizes'

/**
 * The player index whose ownership and readiness decide over all three buttons, whoever presses
 * them.
 */
const HOST = 0
/**
 * Shared by the picture window and the buttons, so that their sides line up.
 */
const INNER_WIDTH = SIDE_PANEL.width - 56
const WINDOW_HEIGHT = 186

/**
 * Empty at a total of 0 or less. A total equal to EROSION_CAP still gives one line; one above it
 * adds a second line in brackets.
 */
function erosionLine(): string {
  const total = activeErosion()
  if (total <= 0) return ''
  const beyond = total > EROSION_CAP ? `\n(${text('custom_difficulty_beyond')})` : ''
  return `${text('custom_difficulty_title')} ${text('common_level', total)}${beyond}`
}

/** Where the run will take place and how hard it will be. Online, only the host changes that. */
export class UIMainBattleSelectView extends Component {
  init(screen: UIMainController): void {
    const bind = (name: string, open: () => void, lacking?: () => Refusal | null) => {
      // The first reason that is not null wins: ownership, then what is lacking, then readiness.
      // Later checks are not called once one has answered.
      const refusal = () => unlessOwn(HOST) ?? lacking?.() ?? whileReady(screen.isOnlineReady(HOST))
      this.node.get(GatedButton, `Buttons/${name}`).init(screen, refusal, open)
    }
    bind('InstanceBtn', () => screen.showInstanceSelect())
    bind('DifficultyBtn', () => screen.showDifficultySelect())
    bind('ErosionBtn', () => screen.showCustomDifficultySelect(), withoutErosion)
  }

  /**
   * Takes nothing from the caller and compares nothing with what was shown before, so it can be
   * called after any change.
   */
  refreshAll(): void {
    const info = this.node.at('Info')
    const type = DataManager.Instance.getSelectInstanceType()
    const difficulty = DataManager.Instance.getSelectInstanceDifficulty()
    info.get(LoadedSprite, 'Window/Map').show(mapPicture(type))
    info.get(LoadedSprite, 'Lines/Instance/Icon').show(iconPath('instance', type))
    info.get(LoadedSprite, 'Lines/Difficulty/Icon').show(difficultyIconPath(difficulty))
    setText(info.at('Lines/Instance/Name'), text(`instance_name_${type}`))
    const name = info.at('Lines/Difficulty/Name')
    setText(name, text(`instance_difficulty_${difficulty}`))
    setTextColor(name, DifficultyLabelColor[difficulty], DifficultyLabelShadowColor[difficulty])
    info.at('Lines/Erosion').active = activeErosion() > 0
    // The text is empty in just the case in which the line above hides the plate, as both test for
    // a total over 0.
    setText(info.at('Lines/Erosion/Label'), erosionLine())
    for (const button of this.node.getComponentsInChildren(GatedButton)) button.refresh()
    // A description still open could tell of the choice that has just been replaced.
    DescriptionManager.Instance.hideAll()
  }
}

/**
 * The node names are the paths that refreshAll looks up, such as Window/Map and
 * Lines/Instance/Icon, so the two must change together.
 */
function infoBlock(): Node {
  const line = (name: string, options: NodeOptions = {}) =>
    row(
      name,
      { gap: 10, size: [0, 54] },
      loadedSprite('Icon', { size: [56, 56] }),
      bigText('Name', '', { ...options, fontSize: 36, width: INNER_WIDTH - 90 }),
    )
  const erosion = plate(
    'Erosion',
    `${INK}d1`,
    16,
    { size: [INNER_WIDTH - 24, 62] },
    boxedText('Label', '', { size: [INNER_WIDTH - 40, 62], fontSize: 26, color: EROSION_COLOR, align: 'center' }),
  )
  // The map keeps a 16:9 shape at the full inner width, and the mask cuts off whatever stands
  // beyond the window's height of 186. The veil comes after the map and the lines after the
  // window, so that the text lies on top.
  return node(
    'Info',
    { size: [INNER_WIDTH, WINDOW_HEIGHT], with: [pin({ top: 80 })] },
    plate('Ink', INK, 28, { with: [inset(-6)] }),
    node(
      'Window',
      { with: [inset(), use(Mask, { frame: assets.frame('ui/box_22') })] },
      loadedSprite('Map', { y: 17, size: [INNER_WIDTH, (INNER_WIDTH * 9) / 16] }),
      plate('Veil', `${INK}a8`, 0, { with: [inset()] }),
    ),
    column('Lines', { gap: 2 }, line('Instance', { with: [themedText()] }), line('Difficulty'), erosion),
  )
}

/**
 * `place` is spread first, so a size or a `with` given in it would be replaced by the panel's own.
 */
export function battleSelectView(place: NodeOptions): Node {
  const look = { width: INNER_WIDTH, kind: 'info' } as const
  return themedPanel(
    'BattleSelect',
    { ...place, size: [SIDE_PANEL.width, SIDE_PANEL.height], with: [use(UIMainBattleSelectView)] },
    panelTitle(phrase('main_instance_info'), SIDE_PANEL.width),
    infoBlock(),
    column(
      'Buttons',
      { gap: 18, with: [pin({ bottom: 32 })] },
      gatedButton('InstanceBtn', 'main_change_instance_type', look),
      gatedButton('DifficultyBtn', 'main_change_instance_difficulty', look),
      gatedButton('ErosionBtn', 'main_change_custom_difficulty', { ...look, noticeColor: EROSION_COLOR }),
    ),
  )
}
