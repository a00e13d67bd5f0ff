// Which characters a font really has: cutting one silently leaves out those that its source lacks.

const BASIC_PLANE_FORMAT = 4
const END_MARK = 0xffff

const places = (first, count, step) => Array.from({ length: count }, (_, index) => first + index * step)

/** Where the character map of the basic plane begins in an uncompressed font. */
function characterMap(font) {
  const entry = places(12, font.readUInt16BE(4), 16).find((at) => font.toString('latin1', at, at + 4) === 'cmap')
  const table = font.readUInt32BE(entry + 8)
  return places(table + 4, font.readUInt16BE(table + 2), 8)
    .map((at) => table + font.readUInt32BE(at + 4))
    .find((at) => font.readUInt16BE(at) === BASIC_PLANE_FORMAT)
}

/** The map lists ranges as a column of last codes, a gap of two bytes and a column of first codes. A cut font's have no holes. */
export function charactersIn(font) {
  const map = characterMap(font)
  const columnBytes = font.readUInt16BE(map + 6)
  const codes = places(map + 14, columnBytes / 2, 2).flatMap((at) => {
    const first = font.readUInt16BE(at + columnBytes + 2)
    return places(first, font.readUInt16BE(at) - first + 1, 1)
  })
  return String.fromCodePoint(...codes.filter((code) => code !== END_MARK))
}
