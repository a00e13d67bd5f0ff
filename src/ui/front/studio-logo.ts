import { LanguageType } from '@/data/vocab'
import { type Node, type NodeOptions, node } from '@/engine'
import { DataManager } from '@/managers'
import { bigText, phrase, picture } from '@/ui/kit'

/** "Logo": the makers' mark over the game's name, which is in Latin letters for all but simplified Chinese. */
export function studioLogo(options: NodeOptions = {}): Node {
  const isChinese = DataManager.Instance.getLanguageType() === LanguageType.CHINESE
  return node(
    'Logo',
    options,
    picture('Mark', 'studio_mark', { y: 80 }),
    bigText('Name', isChinese ? phrase('title_ui_login') : 'QUORVANE', {
      y: -280,
      fontSize: 84,
      color: '#ffe58a',
      shade: '#ff8a3a',
    }),
  )
}
