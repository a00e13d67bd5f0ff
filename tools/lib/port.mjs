/**
 * The port that the setting `PORT` names; empty means the usual one. The browser keeps the saves by address, so no
 * other is ever taken silently. Returns null for a text that is no port.
 *
 * @param {string | undefined} setting
 * @param {number} usual
 */
export function readPort(setting, usual) {
  const text = setting?.trim() ?? ''
  if (text === '') return usual
  return /^\d+$/.test(text) && Number(text) <= 65_535 ? Number(text) : null
}
