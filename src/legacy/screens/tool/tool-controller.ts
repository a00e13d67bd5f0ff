/*
 * Connects the tool buttons to three kinds of action: opening a form, sending a request at once,
 * or acting on the running game. One form node serves every tool, and the current tool decides
 * what confirming does. Going back is the single way to the list, and it empties the inputs, so
 * each form opens clean. While the screen is up it may hold the battle's pause and keeps a clock
 * running.
 */
import { Formatter } from '@/app/text/formatter'
import { LanguageType } from '@/data/vocab'
import { EditBox, type Node } from '@/engine'
import { BattleConfigDataManager, DataManager, GameManager, NetworkManager, UIManager } from '@/managers'
import { ScreenController, setText } from '@/ui/kit'
import { BLANK_FORM, FORMS, type Form, PARAM_ROWS } from './forms'
import { GMToolType, sendToolRequest } from './requests'

/**
 * The list comes first because it has no back button; onInit skips it with slice(1).
 */
const PANELS = ['ScrollView', 'InputNode', 'SwitchEnvNode'] as const
const SENT_AT_ONCE = {
  DeleteBtn: GMToolType.DELETE,
  ResetTimeBtn: GMToolType.RESET,
  FundClearBtn: GMToolType.FUND_CLEAR,
}
/**
 * A typed number counts from 1 into this list.
 */
const LANGUAGES = [LanguageType.CHINESE, LanguageType.CHINESETRADITIONAL, LanguageType.ENGLISH]
const ROTATE_BLADE_INSTANCE = 9001

const game = () => GameManager.Instance

/** A developer's list of tools, a form for their parameters and a picker of environments. */
export class UIToolController extends ScreenController {
  /**
   * Which tool the confirm button serves. fillForm sets it together with the captions, so the two
   * cannot disagree.
   */
  private _curFunc = GMToolType.NONE
  /**
   * In seconds; update does nothing while it is 0.
   */
  private _timeStamp = 0
  /**
   * Remembers the decision made on opening, so that onDestroy lifts the pause only if this screen
   * set it, even if the connection has changed since.
   */
  private holdsPause = false

  /**
   * In the order of the parameters, hidden rows included.
   */
  private get inputBoxes(): EditBox[] {
    return PARAM_ROWS.map((row, index) => this.part(`InputNode/${row}/EditBox${index + 1}`).get(EditBox))
  }

  override onInit(): void {
    this.holdsPause = !NetworkManager.Instance.isOnline()
    if (this.holdsPause) game().setBattlePause(true)
    this.connectTools()
    this.onClick(this.part('CloseBtn'), () => this.close())
    this.onClick(this.part('InputNode/ConfirmBtn'), () => this.onClickConfirmBtn())
    for (const panel of PANELS.slice(1)) this.onClick(this.part(`${panel}/BackBtn`), () => this.onClickBackBtn())
    for (const [index, button] of this.part('SwitchEnvNode/ButtonNode').children.entries()) {
      this.onClick(button, () => this.SwitchEnvironment(index + 1))
    }
    // Brings the screen into its starting state: list shown, boxes empty, blank form.
    this.onClickBackBtn()
    this._timeStamp = game().getTimeStamp()
    this._formatTimeTip()
  }

  override update(dt: number): void {
    if (this._timeStamp === 0) return
    this._timeStamp += dt
    this._formatTimeTip()
  }

  override onDestroy(): void {
    if (this.holdsPause) game().setBattlePause(false)
  }

  private part(path: string): Node {
    return this.node.at(`SafeArea/MainNode/${path}`)
  }

  /** "FinishMissionBtn" has no action. */
  private connectTools(): void {
    const connect = (name: string, action: () => void) =>
      this.onClick(this.part(`ScrollView/Mask/Content/${name}`), action)
    // The form is built inside the click handler, so its prompt and help use the language and
    // texts of that moment.
    for (const [name, form] of Object.entries(FORMS)) connect(name, () => this.openForm(form()))
    for (const [name, ToolType] of Object.entries(SENT_AT_ONCE)) connect(name, () => sendToolRequest({ ToolType }))
    connect('SwitchEnvBtn', () => this.showPanel('SwitchEnvNode'))
    connect('TrainBtn', () => this.leaveFor(() => game().enterTraingGame(1, false, false)))
    connect('RotateBladeBtn', () => this.onClickRotateBladeBtn())
  }

  private showPanel(shown: (typeof PANELS)[number]): void {
    for (const panel of PANELS) this.part(panel).active = panel === shown
  }

  /**
   * Does not clear the boxes. It relies on onClickBackBtn having done so before the list could be
   * seen.
   */
  private openForm(form: Form): void {
    this.fillForm(form)
    this.showPanel('InputNode')
  }

  private fillForm({ tool, prompt, captions, help }: Form): void {
    const form = this.part('InputNode')
    this._curFunc = tool
    setText(form.at('Tip'), prompt)
    for (const [index, row] of PARAM_ROWS.entries()) {
      // A form with three captions shows rows 0 to 2 and hides the fourth, whose caption is
      // blanked.
      form.at(row).active = index < captions.length
      setText(form.at(`${row}/${row}Tip`), captions[index] ?? '')
    }
    form.at('ExtraTip').active = help !== undefined
    setText(form.at('ExtraTip'), help ?? '')
    // The clock helps only with the form that shifts the time.
    form.at('TimeLabel').active = tool === GMToolType.TIME
  }

  private onClickBackBtn(): void {
    this.showPanel('ScrollView')
    this._resetInput()
  }

  private _resetInput(): void {
    for (const box of this.inputBoxes) box.text = ''
    this.fillForm(BLANK_FORM)
  }

  private onClickConfirmBtn(): void {
    const [Param1, Param2, Param3, Param4] = this.inputBoxes.map((box) => box.text)
    if (this._curFunc === GMToolType.LANGUAGE) this._changeLanguage(Param1)
    else sendToolRequest({ ToolType: this._curFunc, Param1, Param2, Param3, Param4 })
  }

  /**
   * "3" picks index 2, English. Anything that hits no entry, such as "9" or "abc", falls back to
   * simplified Chinese.
   */
  private _changeLanguage(typed: string): void {
    const language = LANGUAGES[Number(typed) - 1] ?? LanguageType.CHINESE
    DataManager.Instance.setLanguageType(language)
    game().showTipLabel(`设置语言为${language}, 请重启游戏`)
  }

  private SwitchEnvironment(environment: number): void {
    game().switchEnv(environment)
    game().showTipLabel('切换成功, 请重启游戏')
  }

  /** The instance has no row at present, and a battle without one cannot load. */
  private onClickRotateBladeBtn(): void {
    if (!BattleConfigDataManager.Instance.getInstanceData(ROTATE_BLADE_INSTANCE)) {
      return game().showTipLabel(`没有关卡 ${ROTATE_BLADE_INSTANCE}`)
    }
    this.leaveFor(() => game().enterBattle(ROTATE_BLADE_INSTANCE, 1, false, false))
  }

  /**
   * The battle is entered only once the loading screen is open, and this screen closes after that,
   * so the player does not see the change beneath.
   */
  private leaveFor(enterBattle: () => void): void {
    const onOpened = () => {
      enterBattle()
      this.close()
    }
    UIManager.Instance.open('UILoadingController', { onOpened })
  }

  private _formatTimeTip(): void {
    // The formatter is given milliseconds, hence the factor of 1000.
    setText(this.part('InputNode/TimeLabel'), Formatter.formatDate(1000 * this._timeStamp, 'yyyyMMdd hh:mm:ss'))
  }
}
