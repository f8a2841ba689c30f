/*
 * Shows an icon, a heading and a short text for an item that can't be bought, with a link in the
 * text that leads to the store locator. The component takes no props and keeps no state of its
 * own.
 */
import { StyleSheet, View } from 'react-native';
import { Routes } from '@/core/navigation/Routes';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Icon } from '@/ui/controls/Icon';
import { NotBuyableIcon } from '@/ui/icons/fulfillmentIcons';
import { useNavigateAway } from '@/ui/modals/navigateAway';

/** Sends the shopper to a store for an item that the app can't sell. */
export function NotBuyableMessage() {
  const navigateAway = useNavigateAway();
  return (
    <View style={styles.message}>
      <Icon Image={NotBuyableIcon} imageSize={scale(40)} />
      <ScaledText style={[typography.bodyBold, styles.text]}>Item is Not Currently Available</ScaledText>
      <ScaledText style={[typography.small, styles.text]}>
        {'To purchase this item or receive more information about it, please contact your local\u00a0'}
        <ScaledText
          accessibilityRole="link"
          onPress={() => navigateAway(Routes.StoreLocator({}))}
          style={styles.link}
        >
          Orvane or Brindlex store
        </ScaledText>
        .
      </ScaledText>
    </View>
  );
}

const styles = StyleSheet.create({
  message: { alignItems: 'center', gap: scale(8), padding: scale(24) },
  text: { textAlign: 'center', color: palette.mediumVoid },
  link: { color: palette.blue, textDecorationLine: 'underline' },
});
