/*
 * Looks up managed content by component id. The first lookup fills a map from the pages, the
 * guides, the samples and a few fixed parts; findComponent then wraps the parts it finds in the
 * form of one component.
 */
import type { Component } from '@client/contract/content/component';
import { websiteUrl } from '../../addresses';
import { toSlug } from '../categories';
import { once } from '../once';
import type { ContentPart } from './ContentPart';
import { guideParts } from './guides';
import { infoPageParts } from './infoPages';
import { sampleParts } from './samples';

const purchaseTerms: ContentPart = {
  type: 'html',
  parameters: {
    header: 'Coupons and Promotions',
    content: `<h1>What they leave out</h1>
      <ul><li>Gift cards</li><li>Core charges, taxes and shipping</li><li>Products that are marked so</li></ul>
      <p>See also our <a href="/o/pricingpolicy">prices</a> and <a href="/o/returns">returns</a>.</p>`,
  },
};

/** The banners above a category's products, by its name and group id. Builder cards would replace them. */
const categoryBanners: Record<string, ContentPart> = {
  WINDSHIELD_WIPER_BLADES_15566: {
    type: 'Banner',
    parameters: { content: { title: 'Wipers that streak?', link: '/o/wiper-blades' } },
  },
  SNOW_PLOWS_14520: {
    type: 'MarkdownText',
    parameters: {
      text: 'Plows return in the fall. Is your [battery](/s/battery-finder) ready for the cold?',
    },
  },
};

/** Converts a page name as the app does for ids: "wiper-blades" becomes "WIPER_BLADES". */
const toIdPart = (page: string) => toSlug(page).replaceAll('-', '_').toUpperCase();

const partsById = once(() => {
  const byId = new Map<string, ContentPart[]>([['purchase_terms', [purchaseTerms]]]);
  // On equal page names the later source wins: samples over guides, guides over info pages.
  for (const [page, parts] of Object.entries({ ...infoPageParts, ...guideParts(), ...sampleParts })) {
    // A slash also becomes an underscore: 'velmora/bonus-points' is stored as
    // WEB_O_VELMORA_BONUS_POINTS.
    byId.set(`WEB_O_${toIdPart(page)}`, parts);
  }
  for (const [category, banner] of Object.entries(categoryBanners)) {
    byId.set(`WEB_CATEGORY_PAGE_INFO_BANNER_${category}`, [banner]);
  }
  return byId;
});

export function findComponent(componentId: string): Component | undefined {
  const parts = partsById().get(componentId);
  if (!parts) return undefined;
  const [first] = parts;
  // A single part is returned as the component itself. Several parts, or an empty list, become a
  // Combination. The part is spread last, so a source of its own would win.
  return first && parts.length === 1
    ? { source: websiteUrl, ...first }
    : { source: websiteUrl, type: 'Combination', parameters: { espots: parts } };
}
