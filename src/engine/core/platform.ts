import type { XY } from '../math/vec2'

/** Everything that the game needs of the world outside. The browser and the headless runner each supply one. */
export interface Platform {
  readonly clock: Clock
  readonly storage: KeyValueStorage
  readonly network: Network
  readonly host: Host
  readonly display: Display
  readonly files: Files
  readonly audio: AudioOutput
  /** 32 fresh random bits; in the browser they are good enough for a secret. */
  seed(): number
  log(level: 'log' | 'warn' | 'error', text: string): void
  /** The state of every connected gamepad, asked for once a frame. */
  readPads(): readonly PadReport[]
}

interface LocalTime {
  year: number
  /** 1 to 12. */
  month: number
  day: number
  hour: number
  minute: number
  second: number
  millisecond: number
}

export interface Clock {
  /** Wall clock in milliseconds since 1970. */
  now(): number
  /** Milliseconds from an arbitrary start, finer than the wall clock: for measuring only. */
  precise(): number
  local(time: number): LocalTime
  /** The local midnight that began the day of the given moment. */
  midnight(time: number): number
  /** The moment that a date text names; not a number when it names none. */
  parse(text: string): number
  /** Calls once, between frames, whatever the time scale. The function returned cancels the call. */
  after(milliseconds: number, callback: () => void): () => void
  every(milliseconds: number, callback: () => void): () => void
}

export interface KeyValueStorage {
  get(key: string): string | null
  /** Returns whether the text was stored; never throws. */
  set(key: string, value: string): boolean
  remove(key: string): void
  /** Removes only what this game wrote. */
  clear(): void
}

export interface LinkHandlers {
  onOpen(): void
  onMessage(bytes: Uint8Array): void
  onClose(code: number, reason: string): void
}

export interface Link {
  /** Returns false when the link is not open, or cannot take any more. */
  send(bytes: Uint8Array): boolean
  close(): void
}

export interface PeerDescription {
  type: 'offer' | 'answer'
  sdp: string
}

export interface PeerCandidate {
  candidate: string
  sdpMid: string | null
  sdpMLineIndex: number | null
}

/** A direct channel to another player. The caller carries descriptions and candidates from one end to the other. */
export interface PeerLink extends Link {
  /** Creates the channel, which the other end is then told of. */
  createOffer(channelName: string): Promise<PeerDescription>
  answerOffer(offer: PeerDescription): Promise<PeerDescription>
  acceptAnswer(answer: PeerDescription): Promise<void>
  addCandidate(candidate: PeerCandidate): Promise<void>
}

export interface PeerOptions extends LinkHandlers {
  stunServers: readonly string[]
  /** Null when there are no more. */
  onCandidate(candidate: PeerCandidate | null): void
  onIceState(state: string): void
  onError(message: string, detail: string): void
}

export interface HttpRequest {
  url: string
  /** With a JSON text it is a POST, without one a GET. */
  json?: string
}

export interface Network {
  /** Rejects only when no answer comes, whatever its status. */
  request(request: HttpRequest): Promise<{ status: number; text: string }>
  /** An address that is only a query means the page's own server. A socket that cannot be made reports close 1006. */
  openSocket(url: string, handlers: LinkHandlers): Link
  /** Null where the platform has no peer channels. */
  openPeer(options: PeerOptions): PeerLink | null
}

export interface CloudSaveEntry {
  uuid: string
  file_id: string
  name: string
  save_size: number
  cover_size: number
  /** The slot: "0", "1" or "2". */
  summary: string
  /** The game's version at the upload. */
  extra: string
  /** The moment of the upload. This and the other times are seconds since 1970. */
  playtime: number
  created_time: number
  modified_time: number
}

/** Keeps copies of a file of the storage. A call that fails rejects its promise. */
export interface Cloud {
  /** True when the copies never leave this device. */
  readonly isLocal?: boolean
  getCloudSaveList(): Promise<CloudSaveEntry[]>
  uploadCloudSave(fileName: string, slot: number, version: string, time: number): Promise<unknown>
  /** Writes the slot's copy over the file. */
  downloadCloudSave(fileName: string, slot: number): Promise<unknown>
}

/** For a host that cannot close itself and shows an end page. */
export interface Farewell {
  message: string
  restartLabel: string
}

export interface Host {
  readonly cloud: Cloud
  /** Whether "showAd" leads to a real ad. */
  readonly hasAds: boolean
  /** A named message to the host. Answers arrive between frames. */
  send(name: string): void
  /** Installs the one handler of all answers. */
  onAnswer(handler: (name: string, text: string) => void): void
  onVisibility(handler: (hidden: boolean) => void): void
  /** A language tag such as "en-GB". */
  language(): string
  copyText(text: string): Promise<boolean>
  openUrl(url: string): void
  /** A hidden page draws no frames; while this is on they are driven all the same, for the other player's sake. */
  keepRunningHidden(on: boolean): void
  quit(farewell: Farewell): void
}

export interface TextEditRequest {
  text: string
  maxLength: number
  /** Asks for a phone's keyboard of digits. */
  isNumber: boolean
  fontSize: number
  color: string
  /** In screen space. */
  area: { x: number; y: number; width: number; height: number }
  onChange(text: string): void
  onEnd(): void
}

export interface Display {
  /** The whole display in pixels. */
  size(): { width: number; height: number }
  /** The window in canvas units: at least 1920 × 1080, more along the side that is letterboxed. */
  windowSize(): { width: number; height: number }
  /** What the device's cut-outs take from each edge of the canvas. */
  safeInsets(): { left: number; right: number; top: number; bottom: number }
  /** Whether the player has asked the system for less motion. */
  wantsLessMotion(): boolean
  setPointer(style: 'none' | 'auto'): void
  /** The full window comes only just after a press, and otherwise waits for the next one. */
  setFullWindow(on: boolean): void
  onFullWindow(handler: (on: boolean) => void): void
  /** Absent where the window's size is not the game's to choose. `done` is called when the window has the size. */
  resizeWindow?(width: number, height: number, done: () => void): void
  /** The width of one line of text in canvas units; `font` is a CSS font. */
  measureText(text: string, font: string, size: number): number
  /** Opens a native text field over the canvas. The function returned ends the editing. */
  editText(request: TextEditRequest): () => void
}

/** A page as the file that it came in. Its pixels take some thirty times the room, so they are held only to be uploaded. */
export interface PageImage {
  readonly isDecoded: boolean
  /** For the renderer to upload. Unless they are decoded, the upload decodes them and takes that much longer. */
  readonly pixels: object
  /** Off the main thread, so that no frame waits for it. */
  decode(done?: () => void): void
  /** Lets go of the decoded pixels, and of those under way. */
  release(): void
}

/** What a load yields is opaque to the engine and goes to the renderer or the audio output; null tells of a failure. */
export interface Files {
  loadImage(file: string, done: (image: PageImage | null) => void): void
  loadSound(file: string, done: (sound: object | null) => void): void
  /** Brings a file near, so that loading it later takes no time on the line. */
  fetchAhead(file: string, done: () => void): void
  loadFont(file: string, family: string, done: (font: object | null) => void): void
}

export interface SoundRequest {
  name: string
  sound: object
  start: number
  seconds: number
  loop: boolean
  volume: number
  /** Seconds after its start at which a loop begins. */
  from?: number
  /** 2 is an octave higher, and half as long. */
  rate?: number
  /** Called once, between frames, when the sound has run out or was dropped; never after `stop`. */
  onEnd?: () => void
}

export interface Voice {
  setVolume(volume: number): void
  /** How far a loop has played, in seconds after its start. */
  place(): number
  stop(): void
}

export interface AudioOutput {
  /** While the device lets nothing be heard, a single sound is dropped and a loop waits. */
  play(request: SoundRequest): Voice
}

export type PadButton = 'a' | 'b' | 'x' | 'y' | 'l1' | 'r1' | 'l2' | 'r2' | 'l3' | 'r3' | 'select' | 'start'

/** Directions have up positive; buttons and triggers run from 0 to 1. */
export interface PadReport {
  id: number
  connected: boolean
  /** False where the platform knows no layout: an odd pad, or pedals, whose axes often rest at −1. */
  isStandard: boolean
  leftStick: XY
  rightStick: XY
  dpad: XY
  buttons: Readonly<Record<PadButton, number>>
}

/** A pad at rest. */
export function restingPad(id: number): PadReport {
  const centre = { x: 0, y: 0 }
  const buttons = { a: 0, b: 0, x: 0, y: 0, l1: 0, r1: 0, l2: 0, r2: 0, l3: 0, r3: 0, select: 0, start: 0 }
  return { id, connected: true, isStandard: true, leftStick: centre, rightStick: centre, dpad: centre, buttons }
}
