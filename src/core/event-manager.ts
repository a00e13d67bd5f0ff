import type { EventKey } from '@/data/vocab'
import { Emitter } from '@/engine'

/** The program-wide event bus. */
export class EventManager extends Emitter<EventKey> {}
