/*
 * Lists the plays in which the proof looks for a difference. Each scene joins a starting build, a
 * number of players and dice with a script that drives the battle. The four bases hold what many
 * scenes share, and whatever stands after the spread replaces the base's value. `prove` takes
 * claims about first cards to the second list and the others to the first.
 */
import { keepEnemiesDying } from './acts'
import { PLAIN, SEASONED, WHISPERING } from './builds'
import { lucky, mixed } from './dice'
import * as scripts from './scripts'
import { shopping, visitShops } from './shopping'
import type { Scene } from './stage'

/**
 * These dice win in about one frame of four and are fair otherwise, so effects that need a failed
 * roll get their turn too.
 */
const seasoned = { ...WHISPERING, players: 2, dice: mixed } as const
/**
 * Every roll from 0 to 1 shows 0.0001, so even a chance of one in a hundred comes true.
 */
const plain = { ...PLAIN, players: 2, dice: lucky } as const
const fortunate = { ...SEASONED, players: 2, dice: lucky } as const
/**
 * Adds a step before the frames to the lucky base. The throng with fair dice keeps that step and
 * replaces the dice alone.
 */
const deadly = { ...fortunate, beforeFrame: keepEnemiesDying } as const

/** In the order in which they are tried: those that prove much in little time come first. */
export const SCENES: readonly Scene[] = [
  { ...seasoned, name: 'brawl', script: scripts.brawl },
  { ...plain, name: 'plain brawl', script: scripts.brawl },
  { ...fortunate, name: 'lucky brawl alone', script: scripts.brawl, players: 1 },
  { ...fortunate, name: 'shopping', script: shopping, players: 1, buysAbility: true },
  { ...fortunate, name: 'death', script: scripts.death },
  { ...plain, name: 'plain creations', script: scripts.creations },
  { ...plain, name: 'plain summons', script: scripts.summons },
  { ...plain, name: 'plain signs', script: scripts.signs },
  { ...plain, name: 'marked death', script: scripts.markedDeath },
  { ...plain, name: 'plain statuses', script: scripts.statuses },
  { ...fortunate, name: 'footwork', script: scripts.footwork },
  { ...plain, name: 'throng', script: scripts.throng },
  { ...deadly, name: 'deadly throng', script: scripts.throng },
  { ...deadly, name: 'deadly statuses', script: scripts.statuses },
  { ...deadly, name: 'deadly creations', script: scripts.creations },
  { ...deadly, name: 'deadly summons', script: scripts.summons },
  { ...deadly, name: 'deadly throng, fair dice', script: scripts.throng, dice: mixed },
  { ...seasoned, name: 'statuses', script: scripts.statuses },
  { ...seasoned, name: 'creations', script: scripts.creations },
  { ...seasoned, name: 'summons', script: scripts.summons },
  { ...seasoned, name: 'signs', script: scripts.signs },
  { ...seasoned, name: 'real days', script: scripts.realDays, players: 1 },
  { ...seasoned, name: 'long day', script: scripts.longDay },
  { ...seasoned, name: 'boss', script: scripts.boss, players: 1 },
  { ...plain, name: 'plain brawl alone', script: scripts.brawl, players: 1, dice: mixed },
]

/**
 * The kit is empty, so what these scenes show comes from the character, the weapon and the card.
 */
const newcomer = { kit: {}, dice: lucky, isFirstRun: true } as const

/**
 * The last scene puts its own `dice` after the spread, so the pair plays with mixed dice and the
 * other two with lucky ones.
 */
export const FIRST_RUN_SCENES: readonly Scene[] = [
  { ...newcomer, name: 'first days', script: scripts.firstDays, players: 1 },
  { ...newcomer, name: 'first shopping', script: visitShops, players: 1, buysAbility: true },
  { ...newcomer, name: 'first days together', script: scripts.firstDays, players: 2, dice: mixed },
]
