import { states } from './usStatesData';

export const stateNameByAbbr: Readonly<Record<string, string>> = Object.fromEntries(
  states.map(({ abbr, name }) => [abbr, name]),
);

export const sanitizeStateAbbr = (text: string) => text.trim().toUpperCase();

export const isStateAbbr = (text: string) => sanitizeStateAbbr(text) in stateNameByAbbr;

/** The code of a state by its name, in any mix of cases. */
export function getStateAbbr(name: string): string | undefined {
  const wanted = name.trim().toLowerCase();
  return states.find((state) => state.name.toLowerCase() === wanted)?.abbr;
}
