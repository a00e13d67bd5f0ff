/*
 * Lets a scene be painted without output: the calls do nothing, and `brush` is the only state.
 */
import { Brush, type Painter } from '@/engine'

/** Draws nothing. */
export class NullPainter implements Painter {
  readonly brush = new Brush()

  beginFrame(): void {}
  beginCanvas(): void {}
  endFrame(): void {}
  rects(): void {}
  corners(): void {}
  text(): void {}
  prepareText(): void {}
  mask(): void {}
}
