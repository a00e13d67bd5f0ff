// The minions, enemies and bosses as round tokens, like the characters' role icons.
import { figures } from '../cast/cast.mjs'
import { texture } from '../describe.mjs'
import { E, fill, line, reset } from '../kit.mjs'
import { inside } from '../places/shapes.mjs'
import { actor } from '../scenes/actors.mjs'

const GROUNDS = { minion: '#9fc4f5', enemy: '#d9b8e8', boss: '#ffc98f' }
/** Those whom the player is to meet unwarned. */
const SECRETS = ['minion-9911', 'boss-8816', 'boss-8817']

function token(key) {
  reset()
  const [kind, id] = key.split('-')
  const disc = E(64, 64, 58)
  const svg = fill(disc, GROUNDS[kind]) + inside(disc, actor(key, [64, 116, 116], { aloft: true })) + line(disc, 7)
  const name = texture(`${kind === 'minion' ? 'minion' : 'enemy'}_icon_${id}`)
  return { name, svg, width: 128, height: 128, scale: 0.75, group: 'title' }
}

export const tokens = () =>
  Object.keys(figures)
    .filter((key) => key.split('-')[0] in GROUNDS && !SECRETS.includes(key))
    .map(token)
