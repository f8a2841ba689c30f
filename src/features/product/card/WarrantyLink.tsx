import { memo } from 'react';
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { useSelector } from 'react-redux';
import { ReferenceKey } from '@/core/config/ReferenceKey';
import { getAppConfigUrl } from '@/core/store/config';
import { Link } from '@/ui/base/Link';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { constructWarrantyDetailsAccessibilityLabel } from './constructWarrantyDetailsAccessibilityLabel';

const getWarrantiesUrl = getAppConfigUrl(ReferenceKey.WARRANTIES);

interface Props {
  warrantyDetails: string;
  style?: StyleProp<TextStyle>;
}

/** A product's warranty, leading to the page that explains warranties. By default it looks as on a card. */
export const WarrantyLink = memo(function WarrantyLink({ warrantyDetails, style }: Props) {
  return (
    <Link
      href={useSelector(getWarrantiesUrl)}
      accessibilityLabel={constructWarrantyDetailsAccessibilityLabel(warrantyDetails)}
      numberOfLines={1}
      style={[styles.warranty, style]}
    >
      {warrantyDetails}
    </Link>
  );
});

const styles = StyleSheet.create({
  warranty: {
    ...typography.caption,
    alignSelf: 'flex-start',
    maxWidth: '100%',
    // Padding and not a margin: it makes the link easier to hit.
    paddingVertical: scale(6),
    marginBottom: -scale(4),
    color: palette.lightBlue,
  },
});
