/** Formats a page name for the content service: "summer/deals2024" becomes "SUMMER_DEALS_2024". */
export function toUpperSnakeCase(text: string): string {
  const words = text
    .replace(/['’]/g, '')
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '') // accents, now separate characters
    .replace(/([a-z])([A-Z])/g, '$1 $2')
    .match(/[a-z]+|\d+/gi);
  return (words ?? []).join('_').toUpperCase();
}
