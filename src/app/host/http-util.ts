import { Logger } from '@/core/logger'
import { engine, guarded, type HttpRequest } from '@/engine'

/** The status of a request that got no answer at all. */
export const NETWORK_ERROR = -1

type HttpCallback<T> = (status: number, value: T, text: string) => void

function jsonOrNull(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return null
  }
}

async function exchange<T>(request: HttpRequest, read: (text: string) => T, callback?: HttpCallback<T>): Promise<void> {
  const answer = await engine.platform.network.request(request).catch(() => null)
  const { status, text } = answer ?? { status: NETWORK_ERROR, text: 'Network error' }
  guarded(() => callback?.(status, read(answer ? text : ''), text))
}

/** Each request is made once. Its promise settles after the callback and never fails. */
export const HttpUtil = {
  /** A text is sent as it is. */
  postJson(url: string, body: unknown, callback?: HttpCallback<unknown>): Promise<void> {
    const json = typeof body === 'string' ? body : JSON.stringify(body)
    Logger.log('[http]', url, 'text:', json)
    return exchange({ url, json }, jsonOrNull, callback)
  },
  getJson: (url: string, callback?: HttpCallback<unknown>): Promise<void> => exchange({ url }, jsonOrNull, callback),
  getString: (url: string, callback?: HttpCallback<string>): Promise<void> => exchange({ url }, String, callback),
}
