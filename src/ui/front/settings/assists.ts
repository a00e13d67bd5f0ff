// The three options that make the game easier. On phones each is first unlocked by an ad.
import { showTip } from '@/app/text/tips'
import { type AdScene, Const, UnlockConditionType } from '@/data/vocab'
import { Label } from '@/engine'
import { DataManager, GameManager, NetworkManager, SDKManager } from '@/managers'
import type { TextKey } from '@/texts/keys'
import { text } from '@/texts/text'
import { reportAdOffered, watchAd } from '@/ui/common/ads'
import { icon, plainText, row, setText, TEXT } from '@/ui/kit'
import type { OptionRow } from './option-page'
import { ROW_WIDTH } from './sizes'
import { switchRow } from './stored-rows'

/** Unlike what is chosen before a run, these can be unlocked wherever their condition is read. */
const condition = () =>
  SDKManager.Instance.hasAdProvider()
    ? GameManager.Instance.getUnlockConditionInfo(UnlockConditionType.AD, 0)
    : text('ad_wait_setting')

/**
 * Wraps the plain switch row, which still builds and shows the option, and adds the lock and the
 * sign of the ad. The name also forms two method names of DataManager, such as canSetHurtGod and
 * setCanSetHurtGod, so a new option needs both.
 */
export function assistRow(
  name: 'SprintGod' | 'HurtGod' | 'InfiniteRefresh',
  scene: AdScene,
  note?: TextKey,
): OptionRow {
  // Asked anew at each use, because the lock can open while the page is on show.
  const isLocked = () =>
    GameManager.Instance.isMobie() && !Const.BANHAO_MODE && !DataManager.Instance[`canSet${name}`]()
  const tick = switchRow(name, {
    note,
    guard(_on, change, page) {
      // On the locked path change is not called: the ad lifts the lock, and it takes another click
      // to turn the option on.
      if (!isLocked()) return change()
      if (NetworkManager.Instance.isOnline()) return showTip('online_ban_tip')
      watchAd(scene, () => {
        DataManager.Instance[`setCanSet${name}`](true)
        // The page may have closed during the ad; the unlock is stored either way.
        if (page.valid) page.refreshAll()
      })
    },
  })
  return {
    ...tick,
    build() {
      const made = tick.build()
      const label = plainText('Label', '', { color: TEXT.gold, width: 340 })
      made.addChild(
        row('Ad', { x: ROW_WIDTH / 2 - 116, y: -3, anchor: [1, 0.5] }, label, icon('Icon', 'ad_hourglass', 56)),
      )
      // Keeps the caption clear of the ad's label and icon on the right.
      made.get(Label, 'Caption').maxWidth = ROW_WIDTH - 580
      return made
    },
    show(made) {
      tick.show(made)
      made.at('Ad').active = isLocked()
      setText(made.at('Ad/Label'), condition())
      if (isLocked()) reportAdOffered(scene)
    },
  }
}
