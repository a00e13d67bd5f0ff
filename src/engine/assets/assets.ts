import type { PageImage } from '../core/platform'
import { guarded, platform, runtime } from '../core/runtime'
import { Asset, AudioClip, Font, Prefab, type PrefabRecipe, type PrefabTable } from './asset'
import { LaterFiles } from './later-files'
import type { AssetManifest } from './manifest'
import { PagePlan } from './page-plan'
import { type Fetch, RemoteFile } from './remote-file'
import { type Page, SpriteFrame, STAND_IN_FRAME } from './sprite-frame'

export interface AssetKinds {
  prefab: Prefab
  spriteFrame: SpriteFrame
  audio: AudioClip
  font: Font
  /** Any path gives a token: there is only one way of drawing. */
  material: Asset
}

export type AssetKind = keyof AssetKinds
export type LoadCallback<T> = (error: Error | null, asset: T | null) => void

/** An asset and the files without which it is not loaded. */
interface Entry {
  asset: Asset
  files: RemoteFile[]
}

const NO_ASSETS: AssetManifest = { pages: {}, frames: {}, sounds: {}, fonts: {} }
const framePath = (path: string) => path.replace(/\/spriteFrame$/, '')
const essential = (rows: Record<string, { always?: boolean }>) => Object.keys(rows).filter((key) => rows[key].always)

class Assets {
  /** The picture paths that were asked for and answered with the stand-in. */
  readonly missing = new Set<string>()
  pagePlan = new PagePlan()
  /** For labels without a font, and for characters that a label's font lacks. Replaced, never changed in place. */
  defaultFamilies: readonly string[] = []
  private manifest = NO_ASSETS
  private readonly recipes = new Map<string, PrefabRecipe>()
  private readonly frames = new Map<string, SpriteFrame>()
  private readonly pages = new Map<string, Page>()
  private readonly files = new Map<string, RemoteFile>()
  private readonly entries = new Map<string, Entry>()
  private later = new LaterFiles()
  private onFailure: (() => void) | null = null

  install(manifest: AssetManifest = NO_ASSETS): void {
    this.manifest = manifest
    this.onFailure = null
    this.preferFonts([])
    this.pagePlan = new PagePlan()
    this.later = new LaterFiles()
    for (const cache of [this.missing, this.frames, this.pages, this.files, this.entries]) cache.clear()
  }

  addPrefabs(table: PrefabTable): void {
    for (const [path, recipe] of Object.entries(table)) this.recipes.set(path, recipe)
  }

  has(path: string, kind: AssetKind): boolean {
    if (kind === 'prefab') return this.recipes.has(path)
    if (kind === 'spriteFrame') return framePath(path) in this.manifest.frames
    return kind === 'material' || path in (kind === 'audio' ? this.manifest.sounds : this.manifest.fonts)
  }

  /** A picture at once, for builders. Its page is fetched when it is first drawn; an unknown one is the stand-in. */
  frame(path: string): SpriteFrame {
    let frame = this.frames.get(path)
    if (!frame) {
      const bare = framePath(path)
      frame = bare === path ? this.makeFrame(path) : this.frame(bare)
      this.frames.set(path, frame)
    }
    return frame
  }

  /** Calls back at once when the asset is loaded, else between frames; for an unknown path with an error. */
  load<Kind extends AssetKind>(path: string, kind: Kind, done: LoadCallback<AssetKinds[Kind]>): void {
    if (!this.has(path, kind)) {
      platform().clock.after(0, () => guarded(() => done(new Error(`There is no ${kind} "${path}"`), null)))
      return
    }
    const entry = this.entries.get(path) ?? this.makeEntry(path, kind)
    this.entries.set(path, entry)
    requestAll(entry.files, (ok) => {
      // A picture whose page failed is drawn as the stand-in, so whatever waits for it can go on.
      if (ok || kind === 'prefab' || kind === 'spriteFrame') done(null, entry.asset as AssetKinds[Kind])
      else done(new Error(`"${path}" could not be loaded`), null)
    })
  }

  /** Fetches the pages of pictures that may be seen some time, without decoding them. Whatever is needed now goes first. */
  fetchPictures(paths: readonly string[], done: (ok: boolean) => void = () => {}): void {
    requestAll(this.pageFiles(paths), done, this.later)
  }

  /** Fetches and decodes the pages of pictures that are about to be seen. */
  loadPictures(paths: readonly string[], done: (ok: boolean) => void = () => {}): void {
    requestAll(this.expect(paths.map((path) => this.frame(path).page)), done)
  }

  loadPages(names: readonly string[], done: (ok: boolean) => void = () => {}): void {
    requestAll(this.expect(names.map((name) => this.page(name))), done)
  }

  /** For pages that may be seen soon. Whatever is needed now goes first. */
  loadPagesLater(names: readonly string[]): void {
    requestAll(this.expect(names.map((name) => this.page(name))), () => {}, this.later)
  }

  /** Loads these pages and keeps them decoded, in place of those named before. The likely ones are kept once loaded. */
  keepPages(names: readonly string[], likely: readonly string[] = []): void {
    const pageOf = (name: string) => this.page(name)
    this.pagePlan.keepOnly(names.map(pageOf), likely.map(pageOf))
    this.loadPages(names)
  }

  /** Fetches a sound's file without decoding it, once nothing that is needed now is on its way. */
  fetchSoundLater(path: string): void {
    const { file } = this.manifest.sounds[path]
    this.later.add(
      this.file(`${file} ahead`, (done) => platform().files.fetchAhead(file, () => done({}))),
      () => {},
    )
  }

  loadFonts(paths: readonly string[], done: (ok: boolean) => void): void {
    requestAll(this.fontFiles(paths), done)
  }

  hasFonts(paths: readonly string[]): boolean {
    return this.fontFiles(paths).every((file) => file.content)
  }

  /** Puts these fonts before the essential ones. Labels follow when they are next drawn. */
  preferFonts(paths: readonly string[]): void {
    const { fonts } = this.manifest
    const rows = [...paths.flatMap((path) => fonts[path] ?? []), ...Object.values(fonts).filter((row) => row.always)]
    this.defaultFamilies = [...new Set(rows.map((row) => row.family))]
  }

  /** The pages and fonts without which nothing can be shown. */
  loadEssentials(done: (ok: boolean) => void, onProgress?: (arrived: number, total: number) => void): void {
    const pages = this.expect(essential(this.manifest.pages).map((name) => this.page(name)))
    const files = [...pages, ...essential(this.manifest.fonts).map((path) => this.fontFile(path))]
    let arrived = 0
    onProgress?.(arrived, files.length)
    for (const file of files) file.request(() => onProgress?.(++arrived, files.length))
    requestAll(files, done)
  }

  /** Calls back once: when a file first fails to arrive, or inside the call if one has. */
  whenAnyFileFails(callback: () => void): void {
    if ([...this.files.values()].some((file) => file.failed)) callback()
    else this.onFailure = callback
  }

  /** The files of pages and fonts stay, since nodes may still show them. What is worth freeing is a decoded song. */
  release(path: string): void {
    const entry = this.entries.get(path)
    this.entries.delete(path)
    if (!(entry?.asset instanceof AudioClip)) return
    const { file } = entry.asset.row
    const shared = Object.entries(this.manifest.sounds).some(([other, row]) => row.file === file && other !== path)
    if (!shared) this.files.delete(file)
  }

  releaseUnused(): void {
    for (const [path, { asset }] of this.entries) if (asset.refCount === 0) this.release(path)
  }

  private makeEntry(path: string, kind: AssetKind): Entry {
    const recipe = this.recipes.get(path)
    if (kind === 'prefab' && recipe) {
      const prefab = new Prefab(path, recipe)
      return { asset: prefab, files: this.pageFiles(prefab.pictures) }
    }
    if (kind === 'spriteFrame') return { asset: this.frame(path), files: this.pageFiles([path]) }
    if (kind === 'font') return { asset: new Font(path, this.manifest.fonts[path]), files: [this.fontFile(path)] }
    if (kind !== 'audio') return { asset: new Asset(path), files: [] }
    const row = this.manifest.sounds[path]
    const file = this.file(row.file, (done) => platform().files.loadSound(row.file, done))
    return { asset: new AudioClip(path, row, file), files: [file] }
  }

  private makeFrame(path: string): SpriteFrame {
    const row = this.manifest.frames[path]
    if (row) return new SpriteFrame(path, this.page(row.page), row)
    this.missing.add(path)
    runtime.platform?.log('warn', `The picture "${path}" is missing`)
    return STAND_IN_FRAME
  }

  private page(name: string): Page {
    let page = this.pages.get(name)
    if (!page) {
      const { file, width, height } = this.manifest.pages[name]
      page = { width, height, file: this.file<PageImage>(file, (done) => this.fetchPage(name, done)) }
      this.pages.set(name, page)
    }
    return page
  }

  /** A page that is expected has arrived only when it is decoded too, so that showing it costs no more than the upload. */
  private fetchPage(name: string, done: (image: PageImage | null) => void): void {
    const isExpected = () => this.pagePlan.expected.has(this.page(name))
    const { file } = this.manifest.pages[name]
    this.later.counted<PageImage>((arrived) => platform().files.loadImage(file, arrived))((image) => {
      if (!image || !isExpected()) return done(image)
      image.decode(() => {
        if (!isExpected()) image.release()
        done(image)
      })
    })
  }

  /** Returns the files of the pages. */
  private expect(pages: readonly Page[]): RemoteFile[] {
    for (const page of pages) if (page.file) this.pagePlan.expected.add(page)
    return pages.flatMap((page) => page.file ?? [])
  }

  private pageFiles(paths: readonly string[]): RemoteFile[] {
    return [...new Set(paths.flatMap((path) => this.frame(path).page.file ?? []))]
  }

  private fontFiles(paths: readonly string[]): RemoteFile[] {
    return paths.filter((path) => this.has(path, 'font')).map((path) => this.fontFile(path))
  }

  private fontFile(path: string): RemoteFile {
    const { file, family } = this.manifest.fonts[path]
    return this.file(`${file} ${family}`, (done) => platform().files.loadFont(file, family, done))
  }

  private file<Content extends object>(key: string, fetchFile: Fetch<Content>): RemoteFile<Content> {
    const file = this.files.get(key) ?? new RemoteFile(fetchFile, () => this.reportFailure())
    this.files.set(key, file)
    return file as RemoteFile<Content>
  }

  private reportFailure(): void {
    const callback = this.onFailure
    this.onFailure = null
    callback?.()
  }
}

function requestAll(files: readonly RemoteFile[], done: (ok: boolean) => void, later?: LaterFiles): void {
  let open = files.length
  let allOk = true
  if (open === 0) done(true)
  const count = (ok: boolean) => {
    allOk &&= ok
    if (--open === 0) done(allOk)
  }
  for (const file of files) {
    if (later) later.add(file, count)
    else file.request(count)
  }
}

export const assets = new Assets()
