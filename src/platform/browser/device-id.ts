/** Kept apart from what the game may clear, since it names the save files. */
const DEVICE_ID_KEY = 'quorvane.device'
/** For a device on which no id could be kept. Once a profile is saved under it, it stays the device's id. */
const FALLBACK_DEVICE_ID = 'browser'
const FALLBACK_PROFILE = `${FALLBACK_DEVICE_ID}.kel`

let id = ''

function newId(): string {
  const fresh = crypto.getRandomValues(new BigUint64Array(1))[0].toString(36)
  localStorage.setItem(DEVICE_ID_KEY, fresh)
  return fresh
}

function storedOrNewId(): string {
  try {
    const hasFallbackProfile = localStorage.getItem(FALLBACK_PROFILE) !== null
    return localStorage.getItem(DEVICE_ID_KEY) || (hasFallbackProfile ? FALLBACK_DEVICE_ID : newId())
  } catch {
    return FALLBACK_DEVICE_ID
  }
}

/** "?device=" gives a second profile. */
export function readDeviceId(): string {
  const wanted = new URLSearchParams(location.search).get('device')
  if (wanted && /^[\w-]{1,40}$/.test(wanted)) return wanted
  id = storedOrNewId()
  return id
}

/** The game writes its profile again when the player clears the site's data under it, and must find it at the next start. */
export function keepDeviceId(): void {
  if (id && localStorage.getItem(DEVICE_ID_KEY) === null) localStorage.setItem(DEVICE_ID_KEY, id)
}
