/*
 * Loads a picture from the folder of the current language and puts it on the node's Sprite, at the
 * first enable or when setSpriteName is called. One loaded path is held at a time, and is given
 * back when another replaces it or the component is destroyed.
 */
import { Const } from '@/data/vocab'
import { Component, Sprite } from '@/engine'
import { LanguageManager, ResourceManager } from '@/managers'

/** Shows the version of a picture that was drawn for the player's language. It does not follow a later change. @public */
export class LanguageSprite extends Component {
  static override prefabFields = ['languageSpriteName']

  languageSpriteName = ''
  private heldPath = ''
  private wasEnabled = false

  override onEnable(): void {
    if (this.wasEnabled) return
    this.wasEnabled = true
    const isAuthored = LanguageManager.Instance.getLanguageType() === Const.DEFAULT_LANGUAGE
    if (this.languageSpriteName && !isAuthored) this.setSpriteName(this.languageSpriteName)
  }

  override onDestroy(): void {
    this.hold('')
  }

  setSpriteName(name: string): void {
    this.languageSpriteName = name
    const path = `language/${LanguageManager.Instance.getLanguageType()}/texture/${name}/spriteFrame`
    ResourceManager.Instance.loadSpriteFrameAssetAsync(path, (_ok, frame) => {
      if (!frame) return
      // After destruction or a newer name this frame is unwanted. Its path was never held, so it
      // must be unloaded here.
      if (!this.valid || name !== this.languageSpriteName) return ResourceManager.Instance.unloadAsset(path)
      this.hold(path)
      this.node.get(Sprite).frame = frame
    })
  }

  private hold(path: string): void {
    if (this.heldPath) ResourceManager.Instance.unloadAsset(this.heldPath)
    this.heldPath = path
  }
}
