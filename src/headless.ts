// The entry of dist/headless/game.mjs: the whole game without browser and drawing.
export * from '@/inspect'
export { MemoryStorage } from '@/platform/headless/memory-storage'
export { createEngine, Runner } from '@/platform/headless/runner'
export * from '@/testing'
export { CollisionField } from '@/testing/bench/collision-rivals'
export { Crowd } from '@/testing/bench/crowd'
export { playRun } from '@/testing/bot/play-run'
