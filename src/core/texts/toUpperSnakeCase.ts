import { withoutAccents } from './withoutAccents';

/** Formats a page name for the content service: "summer/deals2024" becomes "SUMMER_DEALS_2024". */
export function toUpperSnakeCase(text: string): string {
  const words = withoutAccents(text)
    .replace(/['’]/g, '')
    .replace(/([a-z])([A-Z])/g, '$1 $2')
    .match(/[a-z]+|\d+/gi);
  return (words ?? []).join('_').toUpperCase();
}
