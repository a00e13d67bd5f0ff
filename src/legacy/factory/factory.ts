// The type of the factory and the way to it. This file imports types only, so anything may import it.
import { Singleton } from '@/core/singleton'
import type * as operations from './operations'
import type { FactoryState } from './state'

/** Functions that take the factory first, as its methods. */
type Methods<Functions> = {
  [Name in keyof Functions]: Functions[Name] extends (factory: never, ...rest: infer Rest) => infer Result
    ? (...rest: Rest) => Result
    : never
}

export interface Factory extends FactoryState, Methods<typeof operations> {}

export const BattleObjectManager999 = new Singleton<Factory>('BattleObjectManager999')
