/*
 * Runs the loadout screen, from choosing a character and a weapon to entering a battle or the
 * training. Clicks in the lists change the managers' data, and the bind events then bring the
 * controller to redraw what depends on it. A new role refreshes the character's details, the
 * learnable skills and the bound slots; a new weapon refreshes the last two. One flag holds the
 * current page, which decides what the buttons do and which list is in place. Figures are loaded
 * once per role and kept until the screen is destroyed.
 */
import { KelInstantiate } from '@/app/assets/instantiate'
import type { RoleData } from '@/data/records'
import { AttackButtonType, CanvasLayerEnum, EventKey, SkillType } from '@/data/vocab'
import { clamp, ListView, type Node, Sprite, tween, tweens } from '@/engine'
import { AudioManager, BattleConfigDataManager, GameManager, ResourceManager } from '@/managers'
import { ScreenController, setText } from '@/ui/kit'
import { UIPrepareSkillBindingItem } from '../cells/key-slots'
import { currentRole, currentWeapon, UIPrepareInventoryShowItem } from './cells'

/**
 * Holds the stat's node name, its getter and the value that fills the bar: an attack of 9 against
 * 18 fills half. The order also decides each row's sign and colour in the layout.
 */
export const STAT_ROWS: readonly [node: string, valueOf: (role: RoleData) => number, full: number][] = [
  ['CharaHpNode', (role) => role.getMaxHp(), 180],
  ['CharaMpNode', (role) => role.getMaxMp(), 180],
  ['CharaAttackNode', (role) => role.getAttackDamage(), 18],
  ['CharaSpeedNode', (role) => role.getMoveSpeed(), 6],
]
/** Where the lists of the two pages rest. They take turns in this place. */
export const LIST_Y = -400

/**
 * Keeps low stats visible: 18 of 180 would fill 0.1 but is drawn as 0.2, while the label still
 * says 18.
 */
const SMALLEST_FILL = 0.2
/**
 * Where a list waits before it slides in: 500 below its resting place, at -900.
 */
const WAITING_Y = LIST_Y - 500
const FIRST_INSTANCE = 1001
/**
 * The position in this list decides the slot: the first key goes to `SkillBindingItem1`.
 */
const SLOT_KEYS = [AttackButtonType.MAIN, AttackButtonType.SUB, AttackButtonType.SP1, AttackButtonType.SP2]

const tables = () => BattleConfigDataManager.Instance
/** The menus' figure: the battle's carries a controller that needs a battle. */
const figurePath = (roleId: number) => `module/chara/prefab/CharaUIObj_${roleId}`
/** A character has one weapon, and that is on the main button. */
const getSkillIdByBindAttackButtonType = (key: AttackButtonType) =>
  key === AttackButtonType.MAIN ? currentWeapon() : 0

/** Prepares a battle on two pages: the character, then the skills. */
export class UIPrepareController extends ScreenController {
  override layer = CanvasLayerEnum.Main
  /** Null while a figure loads, and for good if it has failed to. */
  private readonly _charaObjMap = new Map<number, Node | null>()
  /**
   * Must agree with the list that is in place; `onInit` starts on the character page by moving the
   * skill list away.
   */
  private _isSelectingChara = true

  override onInit(): void {
    AudioManager.Instance.playMusic('bgm_main')
    this.part('NormalSkillSelectScrollView').y = WAITING_Y
    this.onClick(this.part('StartBtn'), () => this._onClickStartBtn())
    this.onClick(this.part('BackBtn'), () => this._onClickBackBtn())
    this.onClick(this.part('TestBtn'), () => this._onClickTestBtn())
    this.listen(EventKey.BIND_WEAPON, this.onSkillBind)
    this.listen(EventKey.BIND_ROLE, this.onRoleBind)
    this._refreshRoleInfo()
    this._refreshSkillSelectListView()
    // The keys are set just this once, because later refreshes change the skills and not the
    // buttons.
    this._refreshBindingSkill(true)
  }

  override onDestroy(): void {
    // Goes through the map's keys, so figures still loading or failed are included: one unload for
    // each load that `showFigure` started.
    for (const roleId of this._charaObjMap.keys()) ResourceManager.Instance.unloadAsset(figurePath(roleId))
  }

  private part(path: string): Node {
    return this.node.at(`SafeArea/${path}`)
  }

  private onSkillBind(): void {
    this._refreshSkillSelectListView()
    this._refreshBindingSkill()
  }

  /**
   * Another character brings other learnable skills and its own weapon, so the skill side has to
   * be refreshed as well.
   */
  private onRoleBind(): void {
    this._refreshRoleInfo()
    this.onSkillBind()
  }

  private _onClickStartBtn(): void {
    this.goOn(() => GameManager.Instance.enterBattle(FIRST_INSTANCE, 1, false, false))
  }

  private _onClickTestBtn(): void {
    this.goOn(() => GameManager.Instance.enterTraingGame(1, false, false))
  }

  private _onClickBackBtn(): void {
    if (!this._isSelectingChara) this._changeSelectPanel()
  }

  /**
   * Start and test share this: on the character page the first press just turns to the skills, and
   * the next one enters and closes the screen.
   */
  private goOn(enter: () => void): void {
    if (this._isSelectingChara) return this._changeSelectPanel()
    enter()
    this.close()
  }

  private _changeSelectPanel(): void {
    this._isSelectingChara = !this._isSelectingChara
    const lists = [this.part('CharaSelectScrollView'), this.part('NormalSkillSelectScrollView')]
    // A quick second press can come while the lists are still moving; the old tweens would
    // otherwise go on changing the same `y`.
    for (const list of lists) tweens.stopAll(list)
    // The flag has already been flipped here. If it is now true, the character list enters,
    // otherwise the order is reversed and the skill list does.
    const [entering, leaving] = this._isSelectingChara ? lists : lists.toReversed()
    // Puts the list at its resting place first, since a stopped tween may have left it anywhere on
    // the way.
    leaving.y = LIST_Y
    tween(leaving)
      .to(0.1, { y: LIST_Y + 20 }, 'sineOut')
      .to(0.2, { y: LIST_Y - 300 }, 'sineIn')
      .start()
    // The delay of 0.3 equals the leaving list's 0.1 + 0.2, so the two are not in the shared place
    // at once.
    entering.y = WAITING_Y
    tween(entering)
      .delay(0.3)
      .to(0.2, { y: LIST_Y + 20 }, 'sineOut')
      .to(0.1, { y: LIST_Y }, 'sineInOut')
      .start()
  }

  private _refreshRoleInfo(): void {
    const role = tables().getRoleData(currentRole())
    if (!role) return
    const show = this.part('CharaShowNode')
    this.showFigure(role.getRoleType())
    setText(show.at('CharaNameLabel'), role.getNameStr())
    setText(show.at('CharaDescLabel'), `<outline color=#000000 width=3>${role.getDescStr()}</outline>`)
    for (const [name, valueOf, full] of STAT_ROWS) {
      const row = show.at(`CharaPropertyNode/${name}`)
      setText(row.at('ProcessLabel'), String(valueOf(role)))
      // The clamp also caps stats above their full value at a full bar.
      row.get(Sprite, 'ProcessFill').fillRange = clamp(valueOf(role) / full, SMALLEST_FILL, 1)
    }
    this.part('CharaSelectScrollView').get(ListView).setDataSource(tables().getAllRoleIdList())
    // Takes the first pair and ignores the rest. An empty list falls back to null and 0, which
    // makes the item hide its icon.
    const [[abilityId, count] = [null, 0]] = role.getInitInventoryIdAndNums()
    show.get(UIPrepareInventoryShowItem, 'UIPrepareInventoryShowItem').setData(abilityId, count)
  }

  /**
   * Shows a role's figure and hides the others, loading it the first time it is asked for.
   */
  private showFigure(roleId: number): void {
    for (const [id, figure] of this._charaObjMap) if (figure) figure.active = id === roleId
    if (this._charaObjMap.has(roleId)) return
    // Entered before the load starts, so choosing the role again meanwhile does not start a second
    // one.
    this._charaObjMap.set(roleId, null)
    ResourceManager.Instance.loadPrefabAssetAsync(figurePath(roleId), (_ok, prefab) => {
      // The screen may have been closed during the load, and then there is no node left to add the
      // figure to.
      if (!prefab || !this.valid) return
      const figure = this.part('CharaShowNode/CharaObjNode').addChild(KelInstantiate(prefab))
      // The player may have moved on to another role while this one loaded, so the current choice
      // is asked for again.
      figure.active = roleId === currentRole()
      this._charaObjMap.set(roleId, figure)
    })
  }

  private _refreshSkillSelectListView(): void {
    const learnable = tables().getRoleData(currentRole())?.getCanLearnSkillIdList() ?? []
    // Ids without skill data match neither type and drop out of both lists.
    const ofType = (type: SkillType) => learnable.filter((id) => tables().getSkillData(id)?.getSkillType() === type)
    this.part('NormalSkillSelectScrollView').get(ListView).setDataSource(ofType(SkillType.Main))
    this.part('SpecialSkillSelectScrollView').get(ListView).setDataSource(ofType(SkillType.Special))
  }

  private _refreshBindingSkill(withKeys = false): void {
    for (const [index, key] of SLOT_KEYS.entries()) {
      const slot = this.part(`BindedSkillNode/SkillBindingItem${index + 1}`).get(UIPrepareSkillBindingItem)
      if (withKeys) slot.setKey(key)
      // Slots other than the main one are given id 0, as no skill is bound to them.
      slot.setData(getSkillIdByBindAttackButtonType(key))
    }
  }
}
