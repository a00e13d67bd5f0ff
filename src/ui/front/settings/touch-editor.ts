/*
 * Builds a page with a copy of the touch controls and makes each one follow the finger until it is
 * dropped. Controls are found by the names in TOUCH_CONTROLS, so the nodes built at the end must
 * carry those names. The profile holds the places, and placeOf turns them back into positions on
 * the page.
 */
import { Component, canvasOf, type Node, node, type PointerEvent, use, Vec2 } from '@/engine'
import { DataManager } from '@/managers'
import { actionButton, placeOf, TOUCH_ACTIONS, TOUCH_CONTROLS } from '@/ui/battle/hud/touch-actions'
import { bigText, phrase, picture } from '@/ui/kit'

/** Lets the player drag the controls of a phone anywhere. A place is stored when the finger is lifted. */
export class UISettingTouchNode extends Component {
  override onLoad(): void {
    for (const { name, place } of TOUCH_CONTROLS) {
      const control = this.node.at(name)
      const follow = (touch: PointerEvent) => {
        // Without a canvas or a camera the raw touch point is taken as the world position.
        control.worldPosition = Vec2.from(canvasOf(control)?.camera?.screenToWorld(touch) ?? touch)
      }
      const drop = (touch: PointerEvent) => {
        // The finger may lift away from the last move, so the control catches up before its place
        // is stored.
        follow(touch)
        DataManager.Instance.setTouchWorldPos(place, control.worldPosition)
        // Shows the place as placeOf gives it, just as refreshAll would.
        control.worldPosition = placeOf(place)
      }
      control.on('touch-move', follow)
      control.on('touch-end', drop)
      control.on('touch-cancel', drop)
    }
  }

  refreshAll(): void {
    for (const { name, place } of TOUCH_CONTROLS) this.node.at(name).worldPosition = placeOf(place)
  }

  restoreDefaults(): void {
    // Moves no node: the page shows the defaults after the next refreshAll.
    DataManager.Instance.defaultTouchWorldPos()
  }
}

export function touchEditor(): Node {
  return node(
    'TouchEditor',
    { active: false, with: [use(UISettingTouchNode)] },
    bigText('Tip', phrase('setting_bind_touch'), { y: 120, width: 1100 }),
    picture('JoyStick', 'joystick_ring', {}, picture('Knob', 'joystick_knob')),
    TOUCH_ACTIONS.map((action) => actionButton(action)),
  )
}
