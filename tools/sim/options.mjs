/*
 * Turns the command line into a list of runs, each a plain object of checked options. Values
 * arrive as text, pass through a check of their range or wording, and are then combined so that
 * each character meets each weapon and seed. A bad value is refused with the usage text.
 */
import { fail, readArguments } from '../lib/command.mjs'

export const USAGE = `npm run sim -- [options]
  --bot beginner    flees the nearest danger and takes what is recommended; or skilled: plans its way, refreshes, builds on tags
  --instance 1001   the chapter
  --difficulty 2    1 Easy to 5 Sleepless
  --players 1       1 or 2; with --cpu the second is the computer partner
  --online          two whole games meet in a room and play together; the figures are the host's
  --lag 50          milliseconds from one of them to the other
  --role 101        the character; a list such as 101,108 plays each
  --weapon 101      the weapon; a list such as 101-114 plays each
  --seed 1          or --seeds 1-50
  --days 6          quit after this day; without it the run is played to its end
  --unlocked        a profile with everything open; else only what the character and the weapon bring
  --god             keeps the players alive
  --json            one JSON line for each day and one for the end`

const BOTS = ['beginner', 'skilled']
const VALUE = { type: 'string' }
const FLAG = { type: 'boolean', default: false }

const refuse = (message) => fail(`${message}\n\n${USAGE}`)

/** "1-3,7" is 1, 2, 3 and 7. */
function numbers(name, text) {
  return text.split(',').flatMap((part) => {
    // A single number is its own end. A part that does not match leaves both ends undefined.
    const [, first, last = first] = /^(\d+)(?:-(\d+))?$/.exec(part) ?? []
    // The comparison is negated so that NaN, from a part that did not match, is refused just like
    // a backward range such as 3-1.
    if (!(Number(first) <= Number(last))) refuse(`--${name} cannot be "${text}"`)
    // The subtraction turns the texts into numbers: 101-114 gives 114 - 101 + 1 = 14 values.
    return Array.from({ length: last - first + 1 }, (_, step) => Number(first) + step)
  })
}

/**
 * The pattern comes first, since it keeps out empty text, signs and fractions. After it, comparing
 * the text with the bounds is a comparison of numbers.
 */
function number(name, text, least, most = Infinity) {
  if (!/^\d+$/.test(text) || text < least || text > most) refuse(`--${name} cannot be "${text}"`)
  return Number(text)
}

function oneOf(name, text, words) {
  if (!words.includes(text)) refuse(`--${name} cannot be "${text}"`)
  return text
}

/** One run for each character, weapon and seed. */
export function readOptions(args) {
  const valued = ['bot', 'instance', 'difficulty', 'players', 'role', 'weapon', 'seed', 'seeds', 'days', 'lag']
  const options = {
    ...Object.fromEntries(valued.map((name) => [name, VALUE])),
    cpu: FLAG,
    online: FLAG,
    god: FLAG,
    unlocked: FLAG,
    json: FLAG,
    help: FLAG,
  }
  const { values } = readArguments({ args, options }, refuse)
  const { instance = '1001', difficulty = '2', players = '1', role = '101', weapon = '101', days, cpu, god } = values
  // What all runs have in common. The bot, the unlocked profile and the online settings are left
  // out entirely unless asked for, and the lag of 50 applies only online.
  const shared = {
    instance: number('instance', instance, 1),
    difficulty: number('difficulty', difficulty, 1, 5),
    players: number('players', players, 1, 2),
    days: days === undefined ? undefined : number('days', days, 1),
    cpu,
    god,
    ...(values.bot && { bot: oneOf('bot', values.bot, BOTS) }),
    ...(values.unlocked && { unlocked: true }),
    ...(values.online && { online: true, lag: number('lag', values.lag ?? '50', 0, 5000) }),
  }
  // Online, this refuses the computer partner; otherwise it refuses any lag, even 0, because the
  // text "0" is truthy.
  if (values.online ? cpu : values.lag) refuse('--lag needs --online, and --cpu cannot go with it')
  if (values.online && values.bot === 'skilled') refuse('Only the beginner plays --online')
  // Either spelling takes lists and ranges; `--seeds` wins when both are given.
  const seeds = numbers('seed', values.seeds ?? values.seed ?? '1')
  const builds = numbers('role', role).flatMap((role) => numbers('weapon', weapon).map((weapon) => ({ role, weapon })))
  // Two characters, 14 weapons and 50 seeds make 2 × 14 × 50 = 1400 runs. Seeds vary fastest, so
  // the runs of one build follow each other.
  const runs = builds.flatMap((build) => seeds.map((seed) => ({ ...shared, ...build, seed })))
  return { runs, json: values.json, help: values.help }
}
