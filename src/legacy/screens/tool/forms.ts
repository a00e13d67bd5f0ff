/*
 * Describes the parameter forms of the tool screen as plain data: which request a form sends, what
 * it asks for and how its rows are captioned. The controller calls an entry when its button is
 * clicked and copies the result into one shared set of nodes.
 */
import { GoodsType } from '@/data/vocab'
import { DataManager } from '@/managers'
import { legacyText } from '../../records/legacy-text'
import { GMToolType } from './requests'

/**
 * The order matters: row 1 holds "EditBox1", takes the first caption and is sent as Param1, and so
 * on.
 */
export const PARAM_ROWS = ['FirstParam', 'SecondParam', 'ThirdParam', 'FourthParam']

export interface Form {
  tool: GMToolType
  prompt: string
  /** One for each row that shows. */
  captions: readonly string[]
  /**
   * Without it, the extra text is hidden.
   */
  help?: string
}

function goodsList(): string {
  // A numeric enum's values include its names as strings, so those are dropped along with types of
  // 0 and below.
  const types = Object.values(GoodsType).filter((type) => typeof type === 'number' && type > 0)
  return types
    .map((type, index) => `${type}: ${legacyText(`common_good_name_${type}`)}  ${index % 3 === 2 ? '\n' : ''}`)
    .join('')
}

/**
 * Shown when the inputs are reset. Its tool is NONE, so no earlier choice lingers.
 */
export const BLANK_FORM: Form = {
  tool: GMToolType.NONE,
  prompt: '请输入参数',
  captions: ['参数1', '参数2', '参数3', '参数4'],
}

/** By the button that opens them; each is worded when it opens. */
export const FORMS = {
  InstanceBtn: (): Form => ({
    tool: GMToolType.INSTANCE,
    prompt: '输入调节到的关卡id, 如1001',
    captions: ['主线关卡id', '挑战关卡id', '高塔id', '精英关卡id'],
  }),
  GoodBtn: (): Form => ({
    tool: GMToolType.GOOD,
    prompt: '输入道具类型和数量,数字前加 - 代表减数量',
    captions: ['道具类型', '加的数量', '额外参数'],
    help: goodsList(),
  }),
  ChangeTimeBtn: (): Form => ({
    tool: GMToolType.TIME,
    prompt: '输入时间偏移值(秒), 数字前 - 代表往前偏移',
    captions: ['偏移量(秒)'],
  }),
  // Handled by the controller itself rather than sent as a request. The prompt reads the language
  // at the moment of opening.
  ChangeLanguageBtn: (): Form => ({
    tool: GMToolType.LANGUAGE,
    prompt: `当前使用的语言:\n${DataManager.Instance.getLanguageType()}`,
    captions: ['语言参数'],
    help: '\n\n语言类型\n1  —— 简体中文\n2  —— 繁体中文',
  }),
  FinishTaskBtn: (): Form => ({
    tool: GMToolType.FINISH_TASK,
    prompt: '输入需要完成的任务类型、额外值、进度',
    captions: ['任务类型', '任务进度', '任务额外值'],
    help: '\n\n任务类型可以在 配置中心 的 枚举管理 中进行查看\n找不到请咨询开发',
  }),
  ChangeLevelBtn: (): Form => ({ tool: GMToolType.CHANGE_LEVEL, prompt: '输入官阶等级', captions: ['等级'] }),
}
