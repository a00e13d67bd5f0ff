// Each shop has two layouts, of which only the one in use is built: for one customer, and for two at one machine.
import { UISelectable } from '@/app/focus/ui-selectable'
import type { ScreenTable } from '@/app/screens/ui-form'
import { range } from '@/data/range'
import { CANVAS_WIDTH, type Child, type ComponentClass, type Node, type NodeOptions, node, use } from '@/engine'
import { GameManager } from '@/managers'
import { statList } from '@/ui/build/stats/layout'
import { tagStrip } from '@/ui/build/tags/layout'
import { offersAds } from '@/ui/common/ads'
import { needsBothPlayers, needsTapTip, playersHere } from '@/ui/common/seating'
import { wallet } from '@/ui/common/wallet'
import {
  type ButtonOptions,
  bigText,
  button,
  column,
  confirmMarks,
  edgeGroup,
  INK,
  iconButton,
  MARGIN,
  onPhone,
  panel,
  paragraph,
  phrase,
  plainText,
  plate,
  playerFrame,
  price,
  ribbon,
  row,
  safeArea,
  screen,
  TEXT,
  TONE,
  TYPE,
} from '@/ui/kit'
import { nextPreview } from '../preview/next-preview'
import { adButton } from './ad-button'
import { type CardSize, cardMeasures, offerCard } from './card-layout'
import { GOODS } from './goods'
import { UIBattleShopBlackController, UIBattleShopController } from './shop-controller'
import { type PanelParts, ShopPanel } from './shop-panel'
import { MYSTERY_SHOP, type ShopRules, SOUL_SHOP } from './stock'
import { counter, keeper, MYSTERY_TENT, SOUL_TENT, type TentLook, tent, wallSign } from './tent'
import { buildDock } from './tooltip-docks'

/**
 * What tells one shop from the other; both layouts are built from this alone.
 */
interface Shop {
  readonly rules: ShopRules
  readonly look: TentLook
  /** The cards for one customer, and for two. */
  readonly cards: readonly [CardSize, CardSize]
}

const BUTTON_WIDTH = 336
/** For one customer they stand below the keeper, where the horns of the focus need room up to the screen's edge. */
const BELOW_KEEPER = { x: -138, width: 304 }
/**
 * How far the wallet moves aside for the pause button, and how much wider its backing grows: from
 * 504 to 616.
 */
const PAUSE_ROOM = 112
const MARKS_ABOVE_EXIT = 36

/**
 * Builds one row for each kind that the rules list, with a card for every slot, even if fewer
 * offers are drawn later. All rows share one set of measures, so their cards line up.
 */
function offerRows({ rules }: Shop, size: CardSize, gap: number): Node[] {
  const measures = cardMeasures(size)
  return rules.rows.map((kind) =>
    row(
      kind,
      { gap, size: measures.size },
      range(1, GOODS[kind].slots).map((slot) => offerCard(`Offer${slot}`, kind, measures)),
    ),
  )
}

/**
 * The label and the price start out empty. The price is in coins, whatever the shop's goods cost.
 */
function refreshButton({ look }: Shop, hint: 'R' | 'P', options: ButtonOptions): Node {
  const tone = look.surface.button
  const made = button('RefreshBtn', '', {
    ...options,
    height: 'large',
    fontSize: TYPE.button,
    tone,
    hint,
  })
  made
    .at('Top')
    .addChild(
      plate('PriceNode', INK, 18, { y: -26, size: [196, 42] }, price('Price', 'coin', { fontSize: 30, roomy: true })),
    )
  return made
}

/**
 * Returns the button and the marks as siblings. The marks are placed from the finished button, 36
 * above its top edge, so they follow any height: a button 100 high at y -452 puts them at -366.
 */
function exitButton(options: ButtonOptions): Node[] {
  const leave = button('ExitShopBtn', phrase('day_end_exit_shop'), { ...options, tone: TONE.main, hint: 'E' })
  return [leave, confirmMarks({ x: leave.x, y: leave.y + leave.box.height / 2 + MARKS_ABOVE_EXIT, isBacked: true })]
}

/**
 * Starts empty; the panel receives it among its parts.
 */
const priceTip = (width: number, options: NodeOptions = {}) =>
  plainText('SubRolePriceTip', '', { ...options, fontSize: TYPE.smallest, color: TEXT.gold, width })

const dayText = ({ look: { surface } }: Shop, options: NodeOptions) =>
  bigText('DayText', '', { ...options, color: surface.text, shade: surface.textShade, width: BUTTON_WIDTH })

const title = ({ look }: Shop) => edgeGroup('up', ribbon('Title', phrase(look.titleKey), { y: -32, tone: look.ribbon }))

/**
 * Hands the panel direct references to its nodes. They need not lie below the node that carries
 * the panel: for one customer it sits on the column of offers, while the stats and the button
 * stand in other groups.
 */
const asPanel = ({ look }: Shop, player: number, parts: PanelParts) =>
  use(ShopPanel, { player, parts, textColor: look.surface.text })

/**
 * Yields false instead of a node when no tip is needed, which the parent takes as no child.
 */
function tapTip(width: number, options: NodeOptions = {}): Child {
  const tip = { ...options, fontSize: TYPE.smallest, color: TEXT.soft, align: 'center', width } as const
  return needsTapTip() && paragraph('DoubleClickTip', phrase('game_double_click_tip'), tip)
}

/** On phones the pause button takes the corner. */
function corner({ look }: Shop, player: number, y: number): Child {
  // Without the button the wallet starts at the very edge of the group.
  const hasPause = GameManager.Instance.isMobie()
  return [
    hasPause && iconButton('PauseBtn', 'sign_pause', { x: 44, y: y + 4, tone: look.surface.button }),
    wallet(player, { x: hasPause ? PAUSE_ROOM : 0, y, anchor: [0, 0.5] }),
  ]
}

/**
 * Spreads the parts of a single panel over the whole screen: stats on the left, offers in the
 * middle, keeper and buttons on the right. The parts are made first, because the panel and the
 * groups must hold the same nodes.
 */
function forOne(shop: Shop, player: number): Child {
  const { look, rules } = shop
  const ads = offersAds()
  // Ads take their room from the foot of the stats. The panel's y keeps its top edge at 316: a
  // height of 672 reaches down to -356, one of 456 only to -140, which leaves space for the ad
  // buttons at -218 and -330.
  const statsHeight = ads ? 456 : 672
  const parts: PanelParts = {
    rows: offerRows(shop, shop.cards[0], 32),
    refreshButton: refreshButton(shop, 'R', { ...BELOW_KEEPER, y: -276 }),
    priceTip: priceTip(onPhone(440, 340)),
    statList: statList('Stats', { x: 2, y: 2, size: [336, statsHeight - 52], rowHeight: 56 }),
    statTitleKey: 'common_cur_property',
    tagStrip: tagStrip('Tags', { x: 16, y: 28, width: 930, align: 'centre' }),
  }
  // Both rows of offers begin beside it.
  parts.statList.get(UISelectable).sameAndNearLineFirstH = false
  // Positions for the keeper, her bubble and her coins; here she is large and stands with a
  // counter, which the layout for two leaves out.
  const places = {
    x: -140,
    y: -98,
    catScale: 2.05,
    talk: { x: 2, y: 222 },
    talkWidth: 330,
    coins: { x: -172, y: -56 },
  }
  return [
    edgeGroup(
      'left',
      panel(
        'StatsPanel',
        { x: 172, y: 316 - statsHeight / 2, size: [352, statsHeight], surface: look.surface },
        parts.statList,
      ),
      ads && [
        adButton('coin', rules.paysAdsQuietly, { x: 172, y: -218, width: 352 }),
        adButton('soul', rules.paysAdsQuietly, { x: 172, y: -330, width: 352 }),
      ],
      corner(shop, player, 364),
      nextPreview('BattleShopNext', { y: -466, color: look.surface.text }),
    ),
    column('Offers', { x: 16, y: -28, gap: 64, with: [asPanel(shop, player, parts)] }, parts.rows),
    row('Tips', { x: 48, y: 364, gap: 32 }, parts.priceTip, tapTip(600)),
    edgeGroup('down', parts.tagStrip),
    edgeGroup(
      'right',
      dayText(shop, { x: BELOW_KEEPER.x, y: 388 }),
      wallSign(look, { x: -148, y: 230 }),
      keeper(look, places, counter(look, [600, 420], { x: -180, y: -52 })),
      parts.refreshButton,
      // The marks of two who play online need room below the price of a refresh.
      exitButton({
        ...BELOW_KEEPER,
        ...(needsBothPlayers() ? { y: -452, height: 'medium' } : { y: -424, height: 'large' }),
      }),
    ),
    title(shop),
  ]
}

/**
 * Builds everything one of two customers needs inside a single frame. The sides mirror each other:
 * centres at -466 and 466 with a width of 896 leave a gap of 36 in the middle.
 */
function sharedPanel(shop: Shop, player: number): Node {
  const side = player === 0 ? -1 : 1
  // The stats and the tags of one player share this dock, while the other player gets a separate
  // one.
  const dock = buildDock(player)
  // Rows move closer together when the shop has more than one. The price tip's offset by side
  // pushes it towards the middle of the screen, to 298 for player 0 and 202 for player 1. No title
  // is passed for the stats, unlike in the layout for one.
  const parts: PanelParts = {
    rows: offerRows(shop, shop.cards[1], shop.rules.rows.length > 1 ? onPhone(14, 22) : 32),
    refreshButton: refreshButton(shop, player === 0 ? 'R' : 'P', { x: 250, y: -228, width: BUTTON_WIDTH }),
    // Beside the key that each player's focus hangs on the outer corner of the button.
    priceTip: priceTip(onPhone(440, 256), { x: onPhone(250, 250 - 48 * side), y: -320 }),
    statList: statList('Stats', { x: -188, y: -244, size: [468, onPhone(144, 160)], rowHeight: 40, dock }),
    tagStrip: tagStrip('Tags', { y: -364, width: onPhone(560, 680), align: 'centre', dock }),
  }
  // The stats and the button below the cards stand in none of their columns.
  for (const offer of parts.rows[parts.rows.length - 1].children) {
    offer.get(UISelectable, 'Btn').sameAndNearLineFirstV = false
  }
  // The names count from 1, so player 0 has the frame P1. The panel sits on the frame itself,
  // since all its parts lie within.
  return playerFrame(
    `P${player + 1}`,
    player,
    { x: side * 466, y: 0, size: [896, 816], with: [asPanel(shop, player, parts)] },
    column('Offers', { y: 112, gap: onPhone(20, 32) }, parts.rows),
    [parts.statList, parts.refreshButton, parts.priceTip, parts.tagStrip],
  )
}

/**
 * Each customer gets a full panel, while the day, the preview, the exit and the keeper exist once.
 * A backing uses the player's number as its horizontal anchor: 0 ties it to the left edge and 1 to
 * the right, so it grows inwards from either side.
 */
function forTwo(shop: Shop): Child {
  const { look } = shop
  // The wallets stand in front of the awning.
  const backing = (player: number) =>
    plate('Backing', INK, 36, {
      x: player === 0 ? -16 : 16,
      y: 484,
      size: [GameManager.Instance.isMobie() && player === 0 ? 504 + PAUSE_ROOM : 504, 76],
      anchor: [player, 0.5],
    })
  const places = {
    x: 290,
    y: onPhone(-10, 6),
    catScale: 0.85,
    talk: { x: 66, y: 14 },
    talkWidth: 440,
    coins: { x: 70, y: -30 },
  }
  // The order of siblings matters: a backing has to come before its wallet, and the tap tip before
  // the keeper, to end up behind them. The exit hangs in the right group, but its x takes back
  // half the canvas less the margin, which brings it to the middle.
  return [
    node('Customers', {}, sharedPanel(shop, 0), sharedPanel(shop, 1)),
    edgeGroup(
      'left',
      backing(0),
      corner(shop, 0, 484),
      nextPreview('BattleShopNext', { y: -476, color: look.surface.text }),
    ),
    edgeGroup(
      'right',
      backing(1),
      wallet(1, { y: 484 }),
      dayText(shop, { x: -1310, y: -476 }),
      // Both need the way out, so it stands between them, where neither's tooltip goes.
      exitButton({ x: MARGIN.side - CANVAS_WIDTH / 2, y: -474, width: BUTTON_WIDTH, height: 'medium' }),
    ),
    // The tip is narrow, so that the keeper's bubble covers it whole.
    edgeGroup('down', tapTip(400, { x: 650, y: 10 }), keeper(look, places)),
    title(shop),
  ]
}

/**
 * Chooses the layout by the number of players at this machine, not in the game: someone who plays
 * online gets the layout for one, under their own number. The tent stays outside the safe area and
 * so is not confined to it.
 */
function shopScreen(name: string, controller: ComponentClass, shop: Shop): Node {
  const players = playersHere()
  return screen(
    name,
    controller,
    tent(shop.look),
    safeArea(players.length > 1 ? forTwo(shop) : forOne(shop, players[0])),
  )
}

/**
 * Each entry is a function, so a shop is built, and its players counted, only when its screen is
 * asked for.
 */
export const screens: ScreenTable = {
  UIBattleShopController: () =>
    shopScreen('UIBattleShop', UIBattleShopController, {
      rules: SOUL_SHOP,
      look: SOUL_TENT,
      cards: ['usual', 'narrow'],
    }),
  // Has other rules, another look and other card sizes, but goes through the same layouts.
  UIBattleShopBlackController: () =>
    shopScreen('UIBattleShopBlack', UIBattleShopBlackController, {
      rules: MYSTERY_SHOP,
      look: MYSTERY_TENT,
      cards: ['grand', 'tall'],
    }),
}
