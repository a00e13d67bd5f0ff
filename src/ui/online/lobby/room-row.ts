/*
 * Shows one room in a lobby row, or blanks the row when it gets undefined, and keeps the room for
 * the controller's join handler to read.
 */
import { Component } from '@/engine'
import { LanguageManager } from '@/managers'
import { nicknameIn } from '@/online/room/nickname'
import type { roomData } from '@/online/wire/rooms_pb'
import { setText } from '@/ui/kit'

const SEATS = 2

export type OnlineRoomData = Pick<roomData, 'roomID' | 'customRoomInfo' | 'playerNum'>

/** One line of the lobby's list. */
export class UIOnlineItem extends Component {
  room: OnlineRoomData | undefined

  setData(room: OnlineRoomData | undefined): void {
    this.room = room
    const texts = LanguageManager.Instance
    const isFull = (room?.playerNum ?? 0) >= SEATS
    const name = room && texts.getText('online_room_name', nicknameIn(room.customRoomInfo) ?? '')
    // The count is shown as one of two cases: 0 or 1 players read "1/2", and 2 or more read "2/2".
    const capacity =
      room && texts.getText('common_named_value', texts.getText('online_room_num'), `${isFull ? SEATS : 1}/${SEATS}`)
    setText(this.node.at('RoomDesc'), name ?? '')
    setText(this.node.at('RoomNum'), capacity ?? '')
    this.node.at('Face').active = room !== undefined
    this.node.at('JoinBtn').active = room !== undefined && !isFull
  }
}
