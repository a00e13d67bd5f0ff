import { Component, canvasOf, type Node, node, type PointerEvent, use, Vec2 } from '@/engine'
import { DataManager } from '@/managers'
import { actionButton, JOYSTICK, placeOf, TOUCH_ACTIONS } from '@/ui/battle/hud/touch-actions'
import { bigText, phrase, picture } from '@/ui/kit'

const CONTROLS = [...TOUCH_ACTIONS, { ...JOYSTICK, name: 'JoyStick' }]

/** Lets the player drag the controls of a phone anywhere. A place is stored when the finger is lifted. */
export class UISettingTouchNode extends Component {
  override onLoad(): void {
    for (const row of CONTROLS) {
      const control = this.node.at(row.name)
      const follow = (touch: PointerEvent) => {
        control.worldPosition = Vec2.from(canvasOf(control)?.camera?.screenToWorld(touch) ?? touch)
      }
      const drop = (touch: PointerEvent) => {
        follow(touch)
        DataManager.Instance.setTouchWorldPos(row.place, control.worldPosition)
        control.worldPosition = placeOf(row)
      }
      control.on('touch-move', follow)
      control.on('touch-end', drop)
      control.on('touch-cancel', drop)
    }
  }

  refreshAll(): void {
    for (const row of CONTROLS) this.node.at(row.name).worldPosition = placeOf(row)
  }

  restoreDefaults(): void {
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
