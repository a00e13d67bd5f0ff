const FORMS = /\[([^|\]]*)\|([^\]]*)\]/g
/** A value may wear a colour, and an upgrade reads "1 -> 2": the number at the end counts. */
const ENDS_IN_ONE = /(?<![\d.,])1\s*(<\/color>)?$/

/** Settles every "[enemy|enemies]" of a text by the value that goes into it. */
export function withNumberForms(text: string, value: string): string {
  return text.replace(FORMS, ENDS_IN_ONE.test(value) ? '$1' : '$2')
}
