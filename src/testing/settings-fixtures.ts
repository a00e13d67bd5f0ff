// For tests of the settings and the save slots.
import { vi } from 'vitest'
import { pressButton } from '@/app/focus/press-button'
import { Const, type PackageType } from '@/data/vocab'
import { engine, Label, type Node } from '@/engine'
import { UIManager } from '@/managers'
import type { Runner } from '@/platform/headless/runner'
import type { SettingType } from '@/ui/front/settings/setting-type'

export const SETTINGS = 'PopupCanvas/UISetting/SafeArea'
export const PAGES = `${SETTINGS}/Window/Panel/Pages`

/** Until the mocks are restored. */
export const packageIs = (type: PackageType) => vi.spyOn(Const, 'PACKAGE_TYPE', 'get').mockReturnValue(type)

export async function showSettings(runner: Runner, tab: SettingType): Promise<void> {
  UIManager.Instance.open('UISettingController', { data: { EnterSetttingType: tab } })
  await runner.waitFor(() => engine.scene.find(PAGES))
  await runner.run(0.1)
}

/** The row with this caption on the page that shows, or a node inside it. */
export function optionAt(path: string): Node {
  const page = engine.scene.at(PAGES).children.find(({ active }) => active)
  if (!page) throw new Error('No page shows')
  return page.at(`View/Content/${path}`)
}

/** As the focus would press it, so that it need not be scrolled into view. */
export async function press(runner: Runner, button: Node | string): Promise<void> {
  const node = typeof button === 'string' ? engine.scene.at(button) : button
  if (!node.activeInHierarchy) throw new Error(`"${node.name}" is hidden`)
  pressButton(node)
  await runner.run(0.3)
}

export const isAsking = () => UIManager.Instance.isUIOpened('UIConfirmController')

export function answer(runner: Runner, isYes: boolean): Promise<void> {
  return press(runner, `PopupCanvas/UIConfirm/SafeArea/MainNode/ButtonNode/${isYes ? 'ConfirmBtn' : 'CancelBtn'}`)
}

export const toast = () =>
  UIManager.Instance.getUIControllerByName('UITipLabelController')?.node.getComponentsInChildren(Label)[0].text
