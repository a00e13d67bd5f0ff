// Never run. Each line is a mistake that the compiler has to catch; one that it lets through fails the type check here.
import { EventKey } from '@/data/vocab'
import { AudioManager, EventManager, LanguageManager, UIManager } from '@/managers'
import { picture } from '@/ui/kit'
import type { ShotKey } from '@/weapons/shot-keys'

export function mistakes(): void {
  // @ts-expect-error a misspelt text key
  LanguageManager.Instance.getText('common_bakc')
  // @ts-expect-error a misspelt sound
  AudioManager.Instance.playSound('ui_bell_rign')
  // @ts-expect-error a misspelt picture
  picture('Lock', 'padlcok')
  // @ts-expect-error a misspelt shot
  new Set<ShotKey>().add('BulletPaeObj')
  // @ts-expect-error a misspelt screen
  UIManager.Instance.open('UITlakController')
  // @ts-expect-error a screen without its data
  UIManager.Instance.open('UITalkController')
  // @ts-expect-error a screen with the wrong data
  UIManager.Instance.open('UITipLabelController', { data: { wrods: 3 } })
  // @ts-expect-error an event without its payload
  EventManager.Instance.emit(EventKey.MONEY_CHANGE)
  // @ts-expect-error a listener for another payload
  EventManager.Instance.on(EventKey.MONEY_CHANGE, (_name: string, _flags: boolean[]) => {})
}
