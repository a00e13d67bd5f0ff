import { deflateSync, Inflate } from 'fflate'

const DEFAULT_MAX_BYTES = 64 * 1024 * 1024
/** DEFLATE expands at most a thousandfold, so feeding this much at a time bounds what is made beyond the limit. */
const FEED_BYTES = 4096
const ALPHABET = new TextEncoder().encode('ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-_')

/** Raw DEFLATE of the UTF-8 text, as URL-safe base64 without padding. */
export function compressText(text: string): string {
  return toBase64(deflateSync(new TextEncoder().encode(text), { level: 6 }))
}

/** Throws when the text is damaged or would grow beyond `maxBytes`. */
export function decompressText(packed: string, maxBytes = DEFAULT_MAX_BYTES): string {
  const bytes = fromBase64(packed)
  if (bytes.length === 0) throw new Error('There is nothing to inflate')
  const decoder = new TextDecoder('utf-8', { fatal: true, ignoreBOM: true })
  let text = ''
  let size = 0
  const inflate = new Inflate((chunk, last) => {
    size += chunk.length
    if (size > maxBytes) throw new Error(`The inflated text is larger than ${maxBytes} bytes`)
    text += decoder.decode(chunk, { stream: !last })
  })
  for (let at = 0; at < bytes.length; at += FEED_BYTES) {
    inflate.push(bytes.subarray(at, at + FEED_BYTES), at + FEED_BYTES >= bytes.length)
  }
  return text
}

export function toBase64(bytes: Uint8Array): string {
  const characters = new Uint8Array(Math.ceil(bytes.length / 3) * 4)
  for (let from = 0, to = 0; from < bytes.length; from += 3) {
    const group = (bytes[from] << 16) | ((bytes[from + 1] ?? 0) << 8) | (bytes[from + 2] ?? 0)
    for (let shift = 18; shift >= 0; shift -= 6) characters[to++] = ALPHABET[(group >> shift) & 63]
  }
  return new TextDecoder().decode(characters.subarray(0, Math.ceil((bytes.length * 4) / 3)))
}

function fromBase64(text: string): Uint8Array {
  const binary = atob(text.replaceAll('-', '+').replaceAll('_', '/'))
  const bytes = new Uint8Array(binary.length)
  for (let i = 0; i < bytes.length; i++) bytes[i] = binary.charCodeAt(i)
  return bytes
}
