/** What a projectile class expects of the row that it is fired with. `npm run check` holds the rows to it. */
export interface RowNeeds {
  /** In the row's own units. */
  readonly least?: { readonly MoveSpeed?: number; readonly RotateSpeed?: number }
  readonly most?: { readonly LifeTime?: number }
  /** How many of the `CustomParams` it reads. */
  readonly params?: number
}
