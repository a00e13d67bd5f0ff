import { readFile, stat } from 'node:fs/promises'
import { extname, join, sep } from 'node:path'
import { promisify } from 'node:util'
import { gzip } from 'node:zlib'
import { httpServer, listen } from './listen.mjs'

const TYPES = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.txt': 'text/plain; charset=utf-8',
  '.webp': 'image/webp',
  '.ogg': 'audio/ogg',
  '.woff2': 'font/woff2',
}

/** Whoever takes nothing of a file for so long is let go. Over a slow line, full buffers take minutes to drain. */
const PATIENCE_MILLISECONDS = 600_000

/** Each file's body, plain and packed, once for all who ask for it. */
class Bodies {
  files = new Map()

  /** Windows and macOS find a file under many spellings of its name, so `id` is its number. `tag` changes with the file. */
  get(file, id, tag, packs) {
    if (this.files.get(id)?.tag !== tag) {
      // A new build puts another file in its place.
      for (const [key, { name }] of this.files) if (name === file) this.files.delete(key)
      this.files.set(id, { name: file, tag, plain: this.read(file, id) })
    }
    const bodies = this.files.get(id)
    if (packs) bodies.packed ??= bodies.plain.then(promisify(gzip))
    return packs ? bodies.packed : bodies.plain
  }

  /** With too many connections open, a file cannot be read for a while. The next request tries again. */
  read(file, id) {
    const body = readFile(file)
    body.catch(() => this.files.delete(id))
    return body
  }
}

async function answer({ folder, bodies, built }, request, response) {
  try {
    const path = decodeURIComponent(new URL(request.url, 'http://localhost').pathname)
    // By this the page knows that there are rooms behind it, and not only files.
    if (path === '/rooms') return response.writeHead(204).end()
    await built
    const file = join(folder, path === '/' ? 'index.html' : path)
    if (!file.startsWith(folder + sep)) throw new Error('outside the folder')
    // A plain number would round `ino`, which has 64 bits on Windows.
    const { dev, ino, size, mtimeNs } = await stat(file, { bigint: true })
    // Lets a browser keep what it has as long as the file stays the same.
    const headers = { 'Cache-Control': 'no-cache', ETag: `W/"${size}-${mtimeNs}"` }
    if (request.headers['if-none-match'] === headers.ETag) return response.writeHead(304, headers).end()
    const type = TYPES[extname(file)] ?? 'application/octet-stream'
    // Pictures, sounds and fonts come compressed already.
    const packs = type.startsWith('text/') && /\bgzip\b/.test(request.headers['accept-encoding'] ?? '')
    const body = await bodies.get(file, `${dev} ${ino}`, headers.ETag, packs)
    response.setTimeout(PATIENCE_MILLISECONDS)
    response.writeHead(200, { ...headers, 'Content-Type': type, ...(packs && { 'Content-Encoding': 'gzip' }) })
    response.end(body)
  } catch {
    response.writeHead(404).end('Not found')
  }
}

/** While `built` is pending, whoever asks for a file waits. */
export function fileServer(folder, built) {
  const site = { folder, bodies: new Bodies(), built }
  const server = httpServer((request, response) => void answer(site, request, response))
  // What counts as sent may still wait for a slow proxy, and is lost some minutes after the connection is closed.
  server.keepAliveTimeout = PATIENCE_MILLISECONDS
  return server
}

/** Serves a folder and its rooms to this machine only. Port 0 takes any free one. */
export async function serve(folder, wantedPort, roomOptions = {}) {
  const server = fileServer(folder)
  const { port, rooms, stop } = await listen(server, { ...roomOptions, port: wantedPort })
  return { server, rooms, stop, url: `http://localhost:${port}/` }
}
