/*
 * Lays out the tool screen as one panel with three overlapping parts, the scrolling list of tools,
 * the shared parameter form and the picker of environments, of which the controller shows one at a
 * time. Texts that depend on the chosen tool start out blank and are filled in by the controller,
 * which finds every node by its name.
 */
import { Mask, type Node, node, ScrollView, use } from '@/engine'
import {
  button,
  column,
  dimmer,
  grid,
  iconButton,
  panel,
  paragraph,
  plainText,
  safeArea,
  screen,
  TONE,
  TYPE,
  textField,
  unSafeArea,
} from '@/ui/kit'
import { PARAM_ROWS } from './forms'
import { UIToolController } from './tool-controller'

/**
 * Keyed by node name. The controller connects buttons by these names, so a renamed key must change
 * there and in the forms too. Thirteen tools in three columns make five rows.
 */
const TOOLS = {
  DeleteBtn: '删档',
  InstanceBtn: '调节关卡',
  GoodBtn: '增减道具',
  ChangeTimeBtn: '调整时间',
  ResetTimeBtn: '重置时间',
  FinishMissionBtn: '完成委托',
  ChangeLanguageBtn: '切换语言',
  TrainBtn: '训练场',
  FundClearBtn: '清空基金',
  SwitchEnvBtn: '切换环境',
  FinishTaskBtn: '完成任务',
  RotateBladeBtn: '转刀关卡',
  ChangeLevelBtn: '调整官阶',
}
const VIEW = [1400, 720] as const

/**
 * The form and the picker each hold one under the same name, and the controller tells them apart
 * by the panel in the path.
 */
const backButton = () => button('BackBtn', '返回', { x: -220, y: -360, width: 360 })

function toolList(): Node {
  const tools = Object.entries(TOOLS).map(([name, label]) => button(name, label, { width: 400 }))
  // Anchored at its top edge, 720 / 2 - 16 = 344 above the middle, so that the rows grow downwards
  // out of the mask.
  const content = grid('Content', { y: VIEW[1] / 2 - 16, anchor: [0.5, 1], columns: 3, gap: 40 }, tools)
  const view = node('Mask', { size: VIEW, with: [use(Mask)] }, content)
  return node('ScrollView', { size: VIEW, with: [use(ScrollView, { content })] }, view)
}

/**
 * Rows step down by 120 from 210, giving 210, 90, -30 and -150. Box numbers start at 1, as the
 * controller expects.
 */
const paramRow = (name: string, index: number) =>
  node(
    name,
    { x: -400, y: 210 - 120 * index },
    plainText(`${name}Tip`, '', { x: -130, align: 'right', width: 220 }),
    textField(`EditBox${index + 1}`, { x: 70, width: 360, placeholder: '', maxLength: 32 }),
  )

const form = () =>
  node(
    'InputNode',
    {},
    paragraph('Tip', '', { y: 350, width: 1200, align: 'center', fontSize: TYPE.button }),
    PARAM_ROWS.map(paramRow),
    paragraph('ExtraTip', '', { x: 330, y: 250, width: 860, anchor: [0.5, 1], fontSize: TYPE.smallest }),
    plainText('TimeLabel', '', { x: 330, y: 210, fontSize: TYPE.button }),
    backButton(),
    button('ConfirmBtn', '确定', { x: 220, y: -360, width: 360, tone: TONE.main }),
  )

/**
 * A button's place in the column is what selects the environment, so the order must follow the
 * numbers.
 */
function environments(): Node {
  const buttons = [1, 2, 3, 4, 5].map((number) => button(`Btn${number}`, `环境${number}`, { width: 400 }))
  return node('SwitchEnvNode', {}, column('ButtonNode', { y: 60, gap: 32 }, buttons), backButton())
}

export function toolScreen(): Node {
  const close = iconButton('CloseBtn', 'cross', { x: 770, y: 430, tone: TONE.red })
  const main = panel('MainNode', { size: [1600, 920] }, toolList(), form(), environments(), close)
  return screen('UITool', UIToolController, unSafeArea(dimmer()), safeArea(main))
}
