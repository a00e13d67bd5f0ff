// A save file is one JSON object of texts, as raw DEFLATE in URL-safe base64. Two things go beyond that:
//
// - DEFLATE has no checksum, so the object's first member is a seal: a hash of all the text after it.
// - A full profile is over a megabyte of which little changes. The stream is therefore made of pieces that are
//   compressed on their own and kept, and a write compresses only the pieces that are new.
import { Deflate, strToU8 } from 'fflate'
import { Utils } from '@/core/utils'
import { toBase64 } from '@/engine'

export type Entries = ReadonlyMap<string, string>

const SEAL_KEY = 'SAVE_SEAL'
const SEAL = /^\{"SAVE_SEAL":"([^"]*)"/
const HASH_FACTOR = 0x01000193
const LARGE_VALUE = 2048
const ENTRIES_A_PIECE = 128
/** Where one JSON text of a list ends and the next begins. */
const LIST_JOINT = '}_{'
/** A stored block without content: five bytes that inflate to nothing. */
const EMPTY_BLOCK = [0, 0, 0, 0xff, 0xff]

/** A polynomial hash, so that `hash(a + b) = hash(a) * scale(b) + hash(b)`. */
interface Digest {
  hash: number
  scale: number
}

interface Piece extends Digest {
  packed: string
}

function digest(text: string): Digest {
  let hash = 0
  let scale = 1
  for (let i = 0; i < text.length; i++) {
    hash = (Math.imul(hash, HASH_FACTOR) + text.charCodeAt(i)) | 0
    scale = Math.imul(scale, HASH_FACTOR)
  }
  return { hash, scale }
}

/** Changes with any change of the text. */
export const sealOf = (text: string): string => String(digest(text).hash)

/** Every piece but the last is padded to whole groups of three bytes, so that their base64 texts can be joined. */
function pack(text: string, isLast = false): Piece {
  const bytes: number[] = []
  const stream = new Deflate({ level: 6 }, (chunk) => chunk.forEach((byte) => bytes.push(byte)))
  stream.push(strToU8(text), isLast)
  if (!isLast) {
    stream.flush(true)
    while (bytes.length % 3 !== 0) bytes.push(...EMPTY_BLOCK)
  }
  return { ...digest(text), packed: toBase64(Uint8Array.from(bytes)) }
}

/** Keeps the pieces of the last write, and only those. */
class PieceCache {
  private previous = new Map<string, Piece>()
  private current = new Map<string, Piece>()

  constructor(private readonly toJson: (source: string) => string) {}

  pieceOf(source: string): Piece {
    const piece = this.current.get(source) ?? this.previous.get(source) ?? pack(this.toJson(source))
    this.current.set(source, piece)
    return piece
  }

  finishWrite(): void {
    this.previous = this.current
    this.current = new Map()
  }
}

export class SaveEncoder {
  private readonly json = new PieceCache((text) => text)
  private readonly valueParts = new PieceCache((text) => JSON.stringify(text).slice(1, -1))
  private closing: Piece | undefined

  encode(entries: Entries): string {
    this.closing ??= pack('}', true)
    const pieces = [...this.piecesOf(entries), this.closing]
    const hash = pieces.reduce((sum, piece) => (Math.imul(sum, piece.scale) + piece.hash) | 0, 0)
    // In a piece of its own, so that one flaw cannot both change the content and hide the seal.
    const seal = this.json.pieceOf(`{"${SEAL_KEY}":"${hash}"`)
    this.json.finishWrite()
    this.valueParts.finishWrite()
    return [seal, ...pieces].map((piece) => piece.packed).join('')
  }

  private *piecesOf(entries: Entries): Generator<Piece> {
    const small: string[] = []
    for (const [key, value] of entries) {
      if (value.length < LARGE_VALUE) {
        small.push(`,${JSON.stringify(key)}:${JSON.stringify(value)}`)
        continue
      }
      yield this.json.pieceOf(`,${JSON.stringify(key)}:"`)
      for (const [index, part] of value.split(LIST_JOINT).entries()) {
        if (index > 0) yield this.json.pieceOf(LIST_JOINT)
        yield this.valueParts.pieceOf(part)
      }
      yield this.json.pieceOf('"')
    }
    for (let first = 0; first < small.length; first += ENTRIES_A_PIECE) {
      yield this.json.pieceOf(small.slice(first, first + ENTRIES_A_PIECE).join(''))
    }
  }
}

/**
 * Throws on a damaged text. Another program may have changed members and written the old seal back with them, so only
 * files that were packed here are held to it: those begin with the seal as a piece of its own.
 */
export function decodeSave(file: string): Entries {
  const json = file.startsWith('{') ? file : Utils.decompressFromString(file)
  const seal = SEAL.exec(json)
  const isOwn = seal !== null && file.startsWith(pack(seal[0]).packed)
  if (isOwn && seal[1] !== sealOf(json.slice(seal[0].length))) throw new Error('The seal does not match')

  const content: unknown = JSON.parse(json)
  if (typeof content !== 'object' || content === null || Array.isArray(content)) throw new Error('Not a profile')
  const members = Object.entries(content).filter(([key]) => key !== SEAL_KEY)
  return new Map(members.map(([key, value]) => [key, typeof value === 'string' ? value : JSON.stringify(value)]))
}
