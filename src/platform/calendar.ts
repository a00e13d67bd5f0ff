import type { Clock } from '@/engine'

/** The machine's own time zone, in the browser and headless alike. */
export const localCalendar: Pick<Clock, 'local' | 'midnight' | 'parse'> = {
  local(time) {
    const date = new Date(time)
    return {
      year: date.getFullYear(),
      month: date.getMonth() + 1,
      day: date.getDate(),
      hour: date.getHours(),
      minute: date.getMinutes(),
      second: date.getSeconds(),
      millisecond: date.getMilliseconds(),
    }
  },
  midnight: (time) => new Date(time).setHours(0, 0, 0, 0),
  parse: (text) => Date.parse(text),
}
