/*
 * Attaches sample videos to products by their kind. A kind without an entry has no videos, and
 * every video shows the product's own picture as its thumbnail.
 */
import type { ProductVideo } from '@client/contract/catalog/product';
import { websiteUrl } from '../../addresses';
import type { SeedProduct } from '../products';
import type { ProductKind } from './partKinds';
import { pictureUrl } from './productRecord';

type VideoSeed = Pick<ProductVideo, 'title' | 'description' | 'type' | 'videoUri'>;

/** One freely licensed film is used for all of them. */
const freeFilm: Pick<VideoSeed, 'type' | 'videoUri'> = { type: 'youtube', videoUri: 'aqz-KE-bpKQ' };

const stream = (name: string): Pick<VideoSeed, 'type' | 'videoUri'> => ({
  type: 'hls',
  videoUri: `${websiteUrl}/videos/${name}.m3u8`,
});

const videosByKind: Partial<Record<ProductKind, VideoSeed[]>> = {
  'brake-pad': [
    { title: 'How to Change Brake Pads', description: 'From the first bolt to the first stop.', ...freeFilm },
    { title: 'Bedding in New Pads', description: 'Ten stops that make them last.', ...stream('bedding-in') },
  ],
  wiper: [{ title: 'A New Blade in a Minute', description: 'No tools needed.', ...stream('wiper-blades') }],
  battery: [{ title: 'Which Battery Is Mine?', description: 'Group sizes explained.', ...freeFilm }],
};

/**
 * The id appends the index as a digit: product 10413532 gets 104135320 and 104135321. This needs a
 * numeric product id, and ids stay distinct only up to ten videos per kind.
 */
export const videosOf = (product: SeedProduct): ProductVideo[] =>
  (videosByKind[product.kind] ?? []).map((video, index) => ({
    id: Number(product.id) * 10 + index,
    thumbnailUrl: pictureUrl(product),
    ...video,
  }));
