// Who floats in the bubbles: everyone but those who are to be a surprise.
import { range } from '@/data/range'
import { iconPath } from '@/ui/common/icons'

export const FRIENDLY_ROLES = [...range(101, 120), ...range(122, 127)]
const MINIONS = [...range(9901, 9910), ...range(9912, 9924)]
const FAMILIES = range(1, 7).flatMap((family) => range(family * 100 + 1, family * 100 + 4))
const ENEMIES = [...FAMILIES, 801, ...range(901, 904), ...range(6601, 6603), ...range(8801, 8815)]

export const CREDIT_CODE_SPRITE_LIST: readonly string[] = [
  ...FRIENDLY_ROLES.map((id) => iconPath('role', id)),
  ...MINIONS.map((id) => iconPath('minion', id)),
  ...ENEMIES.map((id) => iconPath('enemy', id)),
]
