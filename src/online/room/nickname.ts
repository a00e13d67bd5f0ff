import { isRecord } from '../messages/checks'
import { MAX_NICKNAME_LENGTH } from '../vocab'

/** A name as it may be shown: one short line, which leaves the direction of the words around it alone. */
export function tidyNickname(name: string): string {
  return name
    .replace(/\p{Bidi_Control}/gu, '')
    .replace(/\p{Cc}|\\n/gu, ' ')
    .slice(0, MAX_NICKNAME_LENGTH)
}

/** The creator's name in a room's information; empty when it holds none, null when it is no JSON. */
export function nicknameIn(customRoomInfo: string): string | null {
  try {
    const info: unknown = JSON.parse(customRoomInfo || '{}')
    return isRecord(info) && typeof info.onlineUserName === 'string' ? tidyNickname(info.onlineUserName) : ''
  } catch {
    return null
  }
}
