const WINDOW_WIDTHS = [3840, 2560, 1920, 1600, 1366, 1280, 1024, 960, 720]

const STORE_LANGUAGES: Partial<Record<string, string>> = {
  zh: 'schinese',
  ja: 'japanese',
  ko: 'korean',
  ru: 'russian',
  fr: 'french',
  es: 'spanish',
  pt: 'portuguese',
  de: 'german',
  it: 'italian',
}

/** The 16:9 window sizes that fit a display, largest first; at least the smallest. */
export function fittingResolutions(displayWidth: number): string[] {
  const fitting = WINDOW_WIDTHS.filter((width) => width <= displayWidth)
  return (fitting.length > 0 ? fitting : WINDOW_WIDTHS.slice(-1)).map(
    (width) => `${width}x${Math.round((9 * width) / 16)}`,
  )
}

/** The profile knows languages by their store names; the host gives a tag such as "pt-BR". */
export function storeLanguageOf(tag: string): string {
  if (/^zh-(hant|tw|hk|mo)/i.test(tag)) return 'tchinese'
  return STORE_LANGUAGES[tag.split('-')[0].toLowerCase()] ?? 'english'
}
