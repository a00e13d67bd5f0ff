import type { PageImage } from '@/engine'

/** The browser decodes a blob off the main thread, but an element on it, at the moment of its upload. */
class BrowserImage implements PageImage {
  private bitmap: ImageBitmap | null = null
  private decoding: Promise<void> | null = null
  private hasFailed = false

  constructor(
    private readonly blob: Blob,
    private readonly element: HTMLImageElement,
  ) {}

  get isDecoded(): boolean {
    // After a failure the element gets its chance.
    return this.bitmap !== null || this.hasFailed
  }

  get pixels(): object {
    return this.bitmap ?? this.element
  }

  decode(done?: () => void): void {
    this.decoding ??= this.startDecoding()
    if (done) void this.decoding.then(done)
  }

  release(): void {
    this.bitmap?.close()
    this.bitmap = this.decoding = null
  }

  private startDecoding(): Promise<void> {
    const decoding: Promise<void> = createImageBitmap(this.blob, { premultiplyAlpha: 'premultiply' }).then(
      (bitmap) => {
        if (this.decoding === decoding) this.bitmap = bitmap
        else bitmap.close()
      },
      () => {
        this.hasFailed = true
      },
    )
    return decoding
  }
}

/** Rejects what is no picture. */
export function readImage(bytes: ArrayBuffer): Promise<PageImage> {
  const blob = new Blob([bytes])
  const element = new Image()
  return new Promise((resolve, reject) => {
    element.onload = () => resolve(new BrowserImage(blob, element))
    element.onerror = () => reject(new Error('it is no picture'))
    element.src = URL.createObjectURL(blob)
  })
}
