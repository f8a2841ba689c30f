import { states } from './usStatesData';

export const stateNameByAbbr: Readonly<Record<string, string>> = Object.fromEntries(
  states.map(({ abbr, name }) => [abbr, name]),
);

/** The states as a picker's options. */
export const stateOptions = states.map(({ abbr, name }) => ({ label: name, value: abbr }));

export const sanitizeStateAbbr = (text: string) => text.trim().toUpperCase();

export const isStateAbbr = (text: string) => sanitizeStateAbbr(text) in stateNameByAbbr;

/** Returns a state's code for its name, ignoring case. */
export function getStateAbbr(name: string): string | undefined {
  const wanted = name.trim().toLowerCase();
  return states.find((state) => state.name.toLowerCase() === wanted)?.abbr;
}
