import { engine } from '@/engine'

/** The factor on the time of every frame: updates, timers, tweens and animations alike. Only a hit-stop changes it. */
export const TimeScaleUtils = {
  setTimeScale(scale: number): void {
    engine.timeScale = scale
  },
  getTimeScale: (): number => engine.timeScale,
}
