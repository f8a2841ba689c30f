import type { CombinationComponent } from '@client/contract/content/component';

/** A unit of managed content; its source is the website. */
export type ContentPart = CombinationComponent['parameters']['espots'][number];
