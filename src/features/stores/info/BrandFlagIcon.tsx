import type { StoreBanner } from '@client/contract/vehicles/store';
import { BrindlexIcon, ORVIcon } from '@/ui/base/brandMarks';
import { scale } from '@/ui/base/scale';

const flagIconSize = scale(30);

type BrandFlagIconProps = { storeBanner: StoreBanner; width?: number; height?: number };

/** The flag of the brand that a store trades under. */
export function BrandFlagIcon({
  storeBanner,
  width = flagIconSize,
  height = flagIconSize,
}: BrandFlagIconProps) {
  const Flag = storeBanner === 'ORV' ? ORVIcon : BrindlexIcon;
  return <Flag width={width} height={height} />;
}
