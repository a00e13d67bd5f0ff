const FIRST_HIRAGANA = 0x3041
const KATAKANA_OFFSET = 0x60
/** In code point order from ぁ to ゖ; the katakana run alike. */
const KANA =
  `a a i i u u e e o o ka ga ki gi ku gu ke ge ko go sa za shi ji su zu se ze so zo ta da chi ji tsu tsu zu te de to do
  na ni nu ne no ha ba pa hi bi pi fu bu pu he be pe ho bo po ma mi mu me mo ya ya yu yu yo yo ra ri ru re ro wa wa wi
  we wo n vu ka ke`.split(/\s+/)

const FIRST_HANGUL = 0xac00
const INITIALS = 'g,kk,n,d,tt,r,m,b,pp,s,ss,,j,jj,ch,k,t,p,h'.split(',')
const VOWELS = 'a,ae,ya,yae,eo,e,yeo,ye,o,wa,wae,oe,yo,u,wo,we,wi,yu,eu,ui,i'.split(',')
const FINALS = ',k,k,k,n,n,n,t,l,k,m,l,l,l,p,l,m,p,p,t,t,ng,t,t,k,t,p,t'.split(',')

let hanReadings: ReadonlyMap<number, string> = new Map()

/** The table is large and is fetched only for the languages that need it. */
export function setHanReadings(readings: ReadonlyMap<number, string>): void {
  hanReadings = readings
}

/** The Mandarin readings of the first character if it has any, else the text itself. */
export function chineseToPinyin(text: string): string {
  return hanReadings.get(text.codePointAt(0) ?? 0) ?? text
}

/** The reading of the first character if it is kana, else the text itself. */
export function japaneseToRomaji(text: string): string {
  const index = (text.codePointAt(0) ?? 0) - FIRST_HIRAGANA
  return KANA[index] ?? KANA[index - KATAKANA_OFFSET] ?? text
}

/** The Revised Romanization of the first character if it is a Hangul syllable, else the text itself. */
export function koreanToRR(text: string): string {
  const index = (text.codePointAt(0) ?? 0) - FIRST_HANGUL
  const initial: string | undefined = INITIALS[Math.floor(index / (VOWELS.length * FINALS.length))]
  if (initial === undefined) return text
  return initial + VOWELS[Math.floor(index / FINALS.length) % VOWELS.length] + FINALS[index % FINALS.length]
}
