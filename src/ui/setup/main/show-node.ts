/*
 * Shows one player's place on the main page: figures on a podium, names, a readiness mark and two
 * ability plates. init has to come first, as it stores the player and mode that the other methods
 * read and lays the parts out for one or two players. refreshAll then works out who is present and
 * fills the parts from the current selection. Online, a click on a figure goes out as a chat
 * action, and the listener for such actions makes the sender's figure bounce.
 */
import type { PlayMode } from '@/app/game/scene-changes'
import { isMirrored } from '@/chara/data/ownership'
import { EventKey, RoleType } from '@/data/vocab'
import { type Node, node, use } from '@/engine'
import { BattleConfigDataManager, CharaDataManager, DataManager, NetworkManager } from '@/managers'
import { ChatType } from '@/online/vocab'
import { text } from '@/texts/text'
import type { CharaUIObj } from '@/ui/common/chara-ui-obj'
import { playerName } from '@/ui/common/texts'
import {
  badge,
  bigText,
  blocker,
  bob,
  icon,
  phrase,
  picture,
  ribbon,
  row,
  setText,
  stamp,
  TEXT,
  Widget,
} from '@/ui/kit'
import { FigureSlot, figureSlots, scaleFigures } from '../figure-slot'
import { themedText, themedTint } from '../palette'
import { hasDoubleWeapon, hasOnlinePartner, hasSubRole, roleOf, subRoleOf, weaponOf } from '../selection'
import { AbilityPlate, abilityPlate, PLATE_WIDTH } from './ability-plate'
import { COLUMN_WIDTH, PLAYER_COLUMNS } from './sizes'

const BOUNCE_MESSAGE = 'action_main'
/** The heights of the podium, the name's ribbon and the ability plates, and how large all is drawn. */
const ALONE = { feet: -130, heading: 340, plates: -286, figure: 2.7, podium: 0.9 }
const IN_COLUMN = { feet: 34, heading: 356, plates: -78, figure: 1.7, podium: 0.6 }

/** The character, and the sub-character where there is one. */
function rolesOf(player: number) {
  // The main character comes first, since refreshAll takes the heading from the first entry.
  const ids = hasSubRole(player) ? [roleOf(player), subRoleOf(player)] : [roleOf(player)]
  return ids.map((id) => BattleConfigDataManager.Instance.getRoleData(id))
}

/** One player's figures, names and starting abilities. */
export class UIMainCharaShowNode extends Widget {
  private _charaIndex = 0
  private mode!: PlayMode

  private get main(): FigureSlot {
    return this.node.get(FigureSlot, 'Stand/Main')
  }

  protected override subscribe(): void {
    this.listen(EventKey.ONLINE_CHAT_ACTION, (sender, content) => {
      const { figure } = this.main
      // Each player's node hears every chat action, so it answers only to its own player and to
      // this one message.
      const isMeant = sender === this._charaIndex && content === BOUNCE_MESSAGE
      // There is no figure until the first one has been shown, and a hidden one need not bounce.
      if (isMeant && figure?.node.activeInHierarchy) figure.playDuangAnim()
    })
  }

  init(player: number, mode: PlayMode): void {
    const { node } = this
    const place = mode.isMulti ? IN_COLUMN : ALONE
    this._charaIndex = player
    this.mode = mode
    node.x = mode.isMulti ? PLAYER_COLUMNS[player] : 0
    node.at('Stand').y = place.feet
    node.at('Podium').y = place.feet - 6
    node.at('Podium').setScale(place.podium)
    scaleFigures(node.at('Stand'), place.figure)
    node.at('Heading').y = place.heading
    node.at('Heading').setScale(mode.isMulti ? 0.8 : 1)
    // The badges hang below the heading: at 340 - 60 = 280 for one player, at 356 - 54 = 302 for
    // two.
    node.at('Names').y = place.heading - (mode.isMulti ? 54 : 60)
    // With two players the plates stand side by side, 8 to each side of the middle and so 16
    // apart. Alone, the first plate takes the middle.
    node.at('Feature').setPosition(mode.isMulti ? -PLATE_WIDTH / 2 - 8 : 0, place.plates)
    node.at('Bond').setPosition(PLATE_WIDTH / 2 + 8, place.plates)
    const isComputer = player === 1 && mode.isCpu
    setText(node.at('Names/Name/Label'), isComputer ? text(`role_name_${RoleType.DRAVOK}`) : playerName(player))
    // The arrow points out which figure is one's own, which is in question only online.
    node.at('Arrow').active = mode.isOnline && !isMirrored(player)
    bob(node.at('Arrow'), 3, 0.4)
  }

  refreshAll(isReady: boolean): void {
    const { node, _charaIndex: player, mode } = this
    // Two players at one machine are both there from the start; online the partner counts only
    // once joined. In an empty room player 0 is shown as usual, while player 1's column shows the
    // waiting text.
    const hasPartner = mode.isMulti && (!mode.isOnline || hasOnlinePartner())
    const isPresent = player === 0 || hasPartner
    node.at('Waiting').active = !isPresent
    node.at('Stand').active = node.at('Heading').active = isPresent
    node.at('ReadyMark').active = isReady
    if (isPresent) this.showFigures()
    // Called for an absent player too, so that the badge disappears when the partner leaves.
    this.showUserName(mode.isOnline && isPresent)

    const own = isPresent ? rolesOf(player) : []
    // This plate depends on the other player's characters, so a change by one player calls for a
    // refresh of both nodes.
    const partners = hasPartner ? rolesOf(CharaDataManager.Instance.getOtherCharaIndex(player)) : []
    setText(node.at('Heading/Label'), own[0]?.getNameStr() ?? '')
    // The starting ability is the first key of the role's initial inventory. A role without data
    // gives undefined here and an empty heading above.
    node.get(AbilityPlate, 'Feature').show(own.map((role) => role?.getInitInventoryIdAndNums().keys().next().value))
    node.get(AbilityPlate, 'Bond').show(partners.map((role) => role?.getBindInventoryId()))
  }

  setBlock(isBlocked: boolean): void {
    this.node.at('Blocker').active = isBlocked
    // The plates are told separately, besides the blocker that covers the column.
    for (const plate of this.node.getComponentsInChildren(AbilityPlate)) plate.setBlock(isBlocked)
  }

  private showFigures(): void {
    const { main, _charaIndex: player } = this
    const sub = this.node.get(FigureSlot, 'Stand/Sub')
    // Reads the weapon when it is called, not when it is defined, so a figure that arrives late
    // gets the weapon selected by then.
    const arm = () => main.figure?.setWeapon(weaponOf(player), hasDoubleWeapon(player))
    sub.node.active = hasSubRole(player)
    main.makeRoom(sub.node.active)
    // The same character only changes weapon and its figure stays. For another one, arming and
    // click handling wait in the callback until the new figure is there.
    if (main.roleId === roleOf(player)) arm()
    else {
      main.show(roleOf(player), (figure) => {
        arm()
        this.shareClicks(figure)
      })
    }
    if (sub.node.active && sub.roleId !== subRoleOf(player))
      sub.show(subRoleOf(player), (figure) => this.shareClicks(figure))
  }

  /** Online, a player tickles only their own figures, and the partner sees it. */
  private shareClicks(figure: CharaUIObj): void {
    if (!this.mode.isOnline) return
    // The partner's figure ignores clicks here. A click on one's own only sends the message; the
    // bounce comes from the listener in subscribe.
    figure.setClickable(!isMirrored(this._charaIndex))
    figure.setClickCallback(() => NetworkManager.Instance.sendChat(ChatType.ACTION, BOUNCE_MESSAGE))
  }

  private showUserName(isShown: boolean): void {
    this.node.at('Names/UserName').active = isShown
    if (!isShown) return
    const profile = DataManager.Instance
    const name = isMirrored(this._charaIndex) ? profile.getOnlineOtherUserName() : profile.getOnlineUserName()
    setText(this.node.at('Names/UserName/Label'), name)
  }
}

/**
 * Starts inactive; the view that holds the nodes wakes as many as the mode needs.
 */
export function showNode(name: string): Node {
  return node(
    name,
    { active: false, with: [use(UIMainCharaShowNode)] },
    picture('Podium', 'podium'),
    node('Stand', {}, figureSlots()),
    ribbon('Heading', '', { fontSize: 48, minWidth: 360 }),
    row(
      'Names',
      { gap: 12 },
      badge('Name', '', { fontSize: 28 }),
      badge('UserName', '', { fontSize: 28, color: TEXT.bright }),
    ),
    node('Arrow', { y: 256 }, icon('Tip', 'arrow', 44, { angle: -90, with: [themedTint(({ info }) => info.text)] })),
    bigText('Waiting', phrase('online_waiting_join'), { y: 150, width: COLUMN_WIDTH, with: [themedText()] }),
    stamp('ReadyMark', phrase('online_prepare'), { x: 190, y: 240, fontSize: 36, width: 200 }),
    abilityPlate('Feature', 'chara_special_title'),
    abilityPlate('Bond', 'chara_combine_skill_title'),
    blocker({ size: [COLUMN_WIDTH, 900], active: false }),
  )
}
