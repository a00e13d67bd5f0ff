export interface Listed {
  reason: string
  /** Below `src`. It must name the effect. */
  test: string
}

/** The effects that no scene can show. One that a scene does show, or that no row has, fails the proof. */
export const LISTED: Record<string, Listed> = {}
