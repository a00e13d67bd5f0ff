// Helpers for the modules of sources/, which describe pictures to the baker.

/** The asset path of a picture that the game loads by name. */
export const texture = (name, folder = 'common/texture_load') => `${folder}/${name}/spriteFrame`

/** Markup and size of a whole SVG document whose view starts at (0, 0). */
export function fromDocument(document) {
  const [, width, height, svg] = /viewBox="0 0 ([\d.]+) ([\d.]+)"[^>]*>(.*)<\/svg>$/s.exec(document)
  return { svg, width: +width, height: +height }
}

/** Markup that is drawn around (0, 0). */
export const centred = (svg, width, height = width) => ({ svg, width, height, left: -width / 2, top: -height / 2 })

export const scaled = (factor, svg) => `<g transform="scale(${factor})">${svg}</g>`
export const rounded = (value) => Math.round(value * 100) / 100
