import { GameManager } from '@/managers'
import { service } from '../services/service'

export enum GMToolType {
  NONE = 0,
  DELETE = 1,
  INSTANCE = 2,
  GOOD = 3,
  TIME = 4,
  RESET = 5,
  FINISH_MISSION = 6,
  LANGUAGE = 7,
  TRAIN = 8,
  FUND_CLEAR = 9,
  FINISH_TASK = 10,
  CHANGE_LEVEL = 11,
}

const GAME_CMD_GM_TOOL_REQ = 1

interface GMToolReq {
  ToolType: GMToolType
  Param1?: string
  Param2?: string
  Param3?: string
  Param4?: string
}

/** No server of the game takes tool requests, so each is answered as failed. A host may put another in its place. */
class Unconnected {
  send(_command: number, _request: GMToolReq, onReply: (reply: unknown, isSuccess: boolean) => void): void {
    GameManager.Instance.registerTimer(() => onReply(null, false))
  }
}

export const ToolClient = service('ToolClient', Unconnected)

export function sendToolRequest(request: GMToolReq): void {
  ToolClient.Instance.send(GAME_CMD_GM_TOOL_REQ, request, (_reply, isSuccess) =>
    GameManager.Instance.showTipLabel(isSuccess ? '请求成功, 请重启游戏' : '请求无效'),
  )
}
