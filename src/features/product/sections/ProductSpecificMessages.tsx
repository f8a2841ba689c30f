import type { ProductSpecificMessage } from '@client/contract/catalog/product';
import { memo, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { LinkButton } from '@/ui/controls/LinkButton';

interface Props {
  buyable?: boolean;
  messages: readonly ProductSpecificMessage[];
  style?: StyleProp<ViewStyle>;
}

const COLLAPSED_LIMIT = 2;

const notBuyableText =
  'This item is not currently available for online purchase. To purchase this item or receive more information about it, please contact your local Orvane or Brindlex store.';

/** The notices on a product: two at first, all on request. */
export const ProductSpecificMessages = memo(function ProductSpecificMessages({
  buyable,
  messages,
  style,
}: Props) {
  const [expanded, setExpanded] = useState(false);
  if (messages.length === 0 && buyable !== false) return null;
  const shown = expanded ? messages : messages.slice(0, COLLAPSED_LIMIT);
  return (
    <View style={[styles.column, style]}>
      {buyable === false && <Notice type="warning" text={notBuyableText} />}
      {shown.map((message, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: messages have no id, and may repeat
        <Notice key={index} {...message} />
      ))}
      {messages.length > COLLAPSED_LIMIT && (
        <LinkButton onPress={() => setExpanded(!expanded)} style={styles.toggle}>
          {expanded ? 'Hide' : 'Show All'}
        </LinkButton>
      )}
    </View>
  );
});

const Notice = ({ type, text }: ProductSpecificMessage) => (
  <View testID="Product Notice" style={[styles.notice, styles[type]]}>
    <ScaledText style={styles.text}>{text}</ScaledText>
  </View>
);

const styles = StyleSheet.create({
  column: { gap: scale(8) },
  notice: {
    paddingHorizontal: scale(12),
    paddingVertical: scale(8),
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: scale(8),
  },
  info: { borderColor: palette.orvaneGreen, backgroundColor: palette.customLightGreen },
  warning: { borderColor: palette.orvaneRed },
  text: { ...typography.caption, textAlign: 'center' },
  toggle: {
    ...typography.smallLabelDemi,
    alignSelf: 'center',
    paddingHorizontal: scale(16),
    paddingVertical: scale(6),
  },
});
