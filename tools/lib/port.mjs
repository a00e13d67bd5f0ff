/**
 * The port that the setting `PORT` names; empty means the usual one. Returns null for a text that is no port. The
 * browser keeps the saves by address, so another port is never taken silently.
 *
 * @param {string | undefined} setting
 * @param {number} usual
 */
export function readPort(setting, usual) {
  const text = setting?.trim() ?? ''
  if (text === '') return usual
  return /^\d+$/.test(text) && Number(text) <= 65_535 ? Number(text) : null
}
