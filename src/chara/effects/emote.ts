// What follows an emote, or anything that counts as one.
import { PropertyType as P } from '@/data/vocab'
import { type CharaTrigger, holds, isDayOver, type Row, runRows, valueOf, when, world } from '@/effects'

/** A row for every so many emotes of the day; `eased` replaces that number for a player who needs fewer. */
function everyNth(count: number, eased: number, row: Row<CharaTrigger>): Row<CharaTrigger> {
  return when(
    ({ player, chara }) => chara.today.emotes % (holds(player, P.EMOJI_NEED_COUNT_HALF) ? eased : count) === 0,
    row,
  )
}

const afterEmote: Row<CharaTrigger>[] = [
  // Also with a count of 0: what the player adds to every drop of coins is dropped all the same.
  everyNth(3, 2, ({ player, chara }) =>
    world().createExtraMoney(player, valueOf(player, P.EMOJI_CREATE_COIN), chara.node.worldPosition),
  ),
]

export function runEmoteEffects(trigger: CharaTrigger): void {
  trigger.chara.today.emotes++
  if (!isDayOver()) runRows(afterEmote, trigger)
}
