import { VelmoraTierName } from '@client/contract/customer/loyaltyEnums';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { scale } from '@/ui/base/scale';
import type { IconImage } from '@/ui/icons/drawIcon';
import {
  ClubBadge,
  ClubDarkBadge,
  EliteBadge,
  EliteDarkBadge,
  VIPBadge,
  VIPDarkBadge,
} from '@/ui/icons/memberCardIcons';

/** Partial, because the server may name a tier that this version does not know. */
const badges: Partial<Record<VelmoraTierName, { light: IconImage; dark: IconImage }>> = {
  [VelmoraTierName.CLUB]: { light: ClubBadge, dark: ClubDarkBadge },
  [VelmoraTierName.VIP]: { light: VIPBadge, dark: VIPDarkBadge },
  [VelmoraTierName.ELITE]: { light: EliteBadge, dark: EliteDarkBadge },
};

const constructBadgeSize = (size?: number) =>
  size ? { width: scale(size), height: scale(size) } : undefined;

type TierProps = { tierName: VelmoraTierName; useDarkIcons?: boolean };

function MemberIcon({ tierName, useDarkIcons, size }: TierProps & { size?: number }) {
  const Badge = badges[tierName]?.[useDarkIcons ? 'dark' : 'light'];
  return Badge ? <Badge {...constructBadgeSize(size)} /> : null;
}

type Props = TierProps & { style: StyleProp<ViewStyle>; tierIconSize?: number };

/** A tier's icon in a container of the given style. */
export const MemberLevelBadge = ({ style, tierIconSize, ...tier }: Props) => (
  <View style={style}>
    <MemberIcon {...tier} size={tierIconSize} />
  </View>
);
