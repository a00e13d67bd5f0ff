/*
 * Answers what a speaker is called, which colours their bubble and plate take, and what a line of
 * a talk says. Colours come from a table by speaker id, names and words from the texts through a
 * key. `SpeakerView` uses the first two when a speaker takes the floor, and `UITalkController`
 * asks for the words when it turns a page.
 */
import type { TalkLineRow } from '@/data/config/row-types'
import type { TextKey } from '@/texts/keys'
import { text } from '@/texts/text'

/**
 * `SpeakerView` unpacks this by position, so the order must hold. The bubble's shadow is also
 * mixed into the dark field behind the words, and the plate's shadow goes to the name's label too.
 */
type SpeakerColors = readonly [text: string, bubble: string, bubbleShadow: string, plate: string, plateShadow: string]

/**
 * Ids from here on take their names from the boss texts: 8801 gives `boss_name_8801`, while 101
 * and 666 give `role_name_101` and `role_name_666`.
 */
const FIRST_BOSS_ID = 1000
/**
 * Has to keep its row in `COLORS`, because it is the fallback for ids without one.
 */
const USUAL_SPEAKER = 101

/**
 * 666 wears the colours of 108. An id that is missing here raises no error, it just looks like
 * speaker 101.
 */
const COLORS: Readonly<Record<number, SpeakerColors>> = {
  101: ['#D8E1FF', '#607BD6', '#204781', '#7C87DB', '#364A80'],
  102: ['#D1FFD8', '#58A564', '#2C6820', '#80BD8A', '#406D38'],
  103: ['#FFDBE1', '#72343E', '#4D182F', '#8D505A', '#52243C'],
  104: ['#FFEBF4', '#D692B0', '#803D68', '#DBADC1', '#8A5A7C'],
  105: ['#FFF6DB', '#B8A66E', '#6F552E', '#C5B78D', '#775F48'],
  106: ['#DAEDFF', '#45617A', '#1F424B', '#647D92', '#2D4E57'],
  107: ['#DDDAFF', '#544BBB', '#1B3072', '#7871C7', '#333F80'],
  108: ['#FFDDF1', '#C04890', '#6D155B', '#DD6F9F', '#7E275B'],
  109: ['#D8FFD8', '#489648', '#376621', '#72B872', '#4B7737'],
  110: ['#DDFFEB', '#46CE7C', '#1B8123', '#7CDBA2', '#358842'],
  111: ['#E8DFFF', '#7560A8', '#2E2966', '#9A8AC2', '#403E72'],
  112: ['#FFFEF0', '#9E9D89', '#64614F', '#9E9889', '#63594D'],
  113: ['#FFF0F8', '#C5448C', '#772158', '#C962AC', '#86377D'],
  114: ['#FFF0F2', '#BE4558', '#701F3C', '#CC3867', '#751942'],
  115: ['#FFF5F3', '#8B5149', '#522323', '#833431', '#4D1417'],
  116: ['#EEE4FF', '#443957', '#241F36', '#4F3C70', '#261E42'],
  117: ['#DFF1FF', '#397CB1', '#205D75', '#428EAC', '#1F5C6B'],
  118: ['#FFFAF0', '#C29036', '#754D19', '#C58737', '#7A4419'],
  119: ['#FFECE6', '#4E2B1F', '#310F0F', '#5F2212', '#3A080C'],
  120: ['#E2FFF2', '#115336', '#073317', '#1B6F43', '#0D4B1C'],
  121: ['#FFF2E4', '#5F3C17', '#3B1C0A', '#693C22', '#3B160F'],
  122: ['#ECFDFF', '#56ACB8', '#246B6B', '#48AFCF', '#196F7A'],
  123: ['#FFDDF0', '#E29DC4', '#A25184', '#DF89B9', '#974078'],
  124: ['#FFD1D5', '#5C272B', '#3A0F16', '#74262C', '#500F1A'],
  125: ['#FFE8CF', '#B67F43', '#79481B', '#CA7F2E', '#974A0E'],
  126: ['#DFF7FF', '#7EC5DB', '#379097', '#55C9EC', '#158FA0'],
  127: ['#FFF9E6', '#CAC2A6', '#8D7B64', '#E4D7AA', '#AF996A'],
  666: ['#FFDDF1', '#C04890', '#6D155B', '#DD6F9F', '#7E275B'],
  8801: ['#FFDFE8', '#D35377', '#80194F', '#D57B94', '#7E2D5A'],
  8802: ['#ECFFE4', '#7FCA5C', '#437719', '#9DCF86', '#617C39'],
  8803: ['#DFFFF4', '#51A78B', '#1A6331', '#84C3AF', '#3A7251'],
  8804: ['#FFDBDB', '#C24F4F', '#7E203E', '#C77E7E', '#773346'],
  8805: ['#FFFAEC', '#AD9035', '#6B4D16', '#C3B14E', '#776024'],
  8806: ['#EBFCFF', '#759297', '#3D5858', '#9FB2B3', '#506664'],
  8807: ['#E6EAFF', '#4456B3', '#1F386B', '#464BBB', '#21306D'],
  8808: ['#FFFCEC', '#B4A760', '#6B582F', '#CEB575', '#7E633B'],
  8809: ['#FFF3F1', '#68504D', '#3B2829', '#6B4343', '#472729'],
  8810: ['#E0E3FF', '#2B2F5A', '#18203A', '#424474', '#252949'],
  8811: ['#ECFCFF', '#69868B', '#3E5A59', '#559797', '#2F5F5B'],
  8812: ['#FFF0F2', '#BE4558', '#701F3C', '#CC3867', '#811645'],
  8813: ['#D3E4FF', '#1A3661', '#0C2038', '#2C4477', '#193150'],
  8814: ['#FCF3FF', '#97889B', '#554A5A', '#9A87A3', '#564861'],
  8815: ['#F8EEFF', '#3F3744', '#2A2430', '#463B52', '#2C2538'],
  8816: ['#FFF2E4', '#5F3C17', '#3B1C0A', '#693C22', '#3B160F'],
  8817: ['#F0E6FF', '#2B1847', '#150D2E', '#3B1B58', '#1D0E38'],
}

export const colorsOf = (speaker: number): SpeakerColors => COLORS[speaker] ?? COLORS[USUAL_SPEAKER]

/**
 * The key is built from the id, so a new speaker needs a text under exactly that key.
 */
export const nameOf = (speaker: number): string => text(`${speaker < FIRST_BOSS_ID ? 'role' : 'boss'}_name_${speaker}`)

/** Whether a row's key has a text is a question for `npm run check`. */
export const wordsOf = (line: TalkLineRow): string => text(line.TalkContentKey as TextKey)
