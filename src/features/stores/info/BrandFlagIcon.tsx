import type { StoreBanner } from '@client/contract/vehicles/store';
import { scale } from '@/ui/base/scale';
import { BrindlexIcon, ORVIcon } from '@/ui/icons/brandMarks';

const flagIconSize = scale(30);

interface Props {
  storeBanner: StoreBanner;
  width?: number;
  height?: number;
}

/** The flag of the brand that a store trades under. */
export function BrandFlagIcon({ storeBanner, width, height }: Props) {
  const Flag = storeBanner === 'ORV' ? ORVIcon : BrindlexIcon;
  return <Flag width={width || flagIconSize} height={height || flagIconSize} />;
}
