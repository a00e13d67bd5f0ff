/**
 * Gives each boss banner five colours, looked up by the boss's id. The tuple is read by position,
 * so its order must match the one in which the banner's controller unpacks it: bands, front,
 * backdrop, text, shadow. The table is partial by type, so a lookup may yield undefined and the
 * caller has to handle an id without a row; the controller then leaves the colours of the screen
 * alone. The backdrops have eight hex digits, the others six.
 */
export type BossColors = readonly [bands: string, front: string, backdrop: string, text: string, shadow: string]

/** The banner's colours, by the boss's asset id. */
export const BOSS_COLORS: Readonly<Partial<Record<number, BossColors>>> = {
  8801: ['#AC6E8C', '#AD4868', '#20030FCB', '#FFD8E6', '#925070'],
  8802: ['#A0AC6E', '#78AD48', '#1D2404CB', '#ECFFD8', '#8F9250'],
  8803: ['#6EA7AC', '#326466', '#032018CB', '#D8FFF7', '#509272'],
  8804: ['#AC6E6E', '#AD4854', '#200303CB', '#FFD8D8', '#92505D'],
  8805: ['#AC966E', '#AD9548', '#201603C8', '#FFFCD8', '#927A50'],
  8806: ['#7190AC', '#4B5968', '#031220C8', '#D8F7FF', '#627F8F'],
  8807: ['#858CC2', '#4D5BBE', '#030420C8', '#D8DEFF', '#667192'],
  8808: ['#D6CCA3', '#C9C16F', '#201B03C8', '#FCFFD8', '#888466'],
  8809: ['#756258', '#6B4343', '#200A03C8', '#FFE6D8', '#8F6A5E'],
  8810: ['#5D5D7A', '#424474', '#030320C8', '#D8DBFF', '#656E8A'],
  8811: ['#58767A', '#559797', '#031920C8', '#D8F3FF', '#648C94'],
  8812: ['#BD8091', '#B14E6D', '#200318C8', '#FFD8EF', '#835077'],
  8813: ['#5D73AA', '#2C4477', '#030920C8', '#D8E4FF', '#4A5A80'],
  8814: ['#B3A1BD', '#9A87A3', '#180320C8', '#E8D8FF', '#7C6F92'],
  8815: ['#8165B3', '#503172', '#100320C8', '#E3D8FF', '#585272'],
  8816: ['#B39165', '#693C22', '#201303C8', '#FFECD8', '#867062'],
  8817: ['#6F39B3', '#4D0D88', '#140320C8', '#EBD8FF', '#503E64'],
}
