/** Fixed labels that the marketing cloud expects; the hours in them are not real offsets. */
const labels: Partial<Record<string, string>> = {
  EST: 'ET (UTC -8:00)',
  EDT: 'ET (UTC -7:00)',
  CST: 'CT (UTC -8:00)',
  CDT: 'CT (UTC -7:00)',
  MST: 'MT (UTC -8:00)',
  MDT: 'MT (UTC -7:00)',
  PST: 'PT (UTC -8:00)',
  PDT: 'PT (UTC -7:00)',
};

/**
 * Returns the current label of a time zone, by default the phone's. Daylight saving time has its own label.
 */
export function getTimeZoneLabel(timeZone?: string): string {
  const time = new Date().toLocaleTimeString('en-US', { timeZone, timeZoneName: 'short' });
  const abbreviation = time.split(/\s/).at(-1) ?? '';
  return labels[abbreviation] ?? abbreviation;
}
