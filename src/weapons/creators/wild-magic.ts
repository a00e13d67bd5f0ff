import { notYet } from '@/core/not-yet'

export function createWildMagic(_player: number, _level: number, _skillId?: number | null): void {
  notYet('createWildMagic')
}

export function realCreateWildMagic(_player: number, _level: number, _skillId: number): void {
  notYet('realCreateWildMagic')
}
