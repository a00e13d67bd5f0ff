/**
 * Describes a run by its instance and its players, all read-only.
 */
export interface RunSetup {
  readonly instanceId: number
  readonly playerNum: number
  readonly isCpu: boolean
  readonly isOnline: boolean
}
