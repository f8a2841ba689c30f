import type { Deal, DealDetails } from '@client/contract/content/deal';

export type DealDetailGroup = { headingText?: string; items: Exclude<DealDetails, { type: 'heading' }>[] };

/** Splits a deal's details at their headings. */
export function generateDealDetailGroups({ details }: Pick<Deal, 'details'>): DealDetailGroup[] {
  const groups: DealDetailGroup[] = [];
  for (const item of details) {
    const last = groups.at(-1);
    if (item.type === 'heading') groups.push({ headingText: item.text, items: [] });
    else if (last) last.items.push(item);
    else groups.push({ items: [item] });
  }
  return groups;
}
