import type { OrderItemWithoutDeliveryInfo } from '@client/contract/commerce/cart';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useUserProfile } from '@/core/api/useUserProfile';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { UserService } from '@/core/thunks/UserService';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { CardAction } from './CardAction';
import { QuantityPicker } from './QuantityPicker';
import { VerticalDivider } from './VerticalDivider';

type Line = OrderItemWithoutDeliveryInfo;

interface Props {
  orderItem: Line;
  onEditClick: (orderItem: Line) => void;
  onRemove: () => void;
  onSavedForLaterClick: (orderItem: Line) => void;
  onQuantityChange: (quantity: number, onCancel: () => void) => void;
  /** Draws attention to "Edit". */
  hasError: boolean;
  showQuantityPicker: boolean;
}

/** The actions on a cart line. */
export const CartCardFooter = memo(function CartCardFooter({
  orderItem,
  onEditClick,
  onRemove,
  onSavedForLaterClick,
  onQuantityChange,
  hasError,
  showQuantityPicker,
}: Props) {
  const profile = useUserProfile();
  const saveForLater = () => {
    if (profile?.userId && UserService.isRegistered(profile)) onSavedForLaterClick(orderItem);
    else NavigationService.navigate(Routes.Login({}));
  };
  const accessibilityHint = orderItem.productName;
  return (
    <View style={styles.footer}>
      {showQuantityPicker ? (
        // The key keeps a pending change from reaching another line when a list recycles the card.
        <QuantityPicker
          key={orderItem.orderItemId}
          orderItem={orderItem}
          onRemove={onRemove}
          onQuantityChange={onQuantityChange}
        />
      ) : (
        <CardAction
          label="Remove"
          accessibilityHint={accessibilityHint}
          onPress={onRemove}
          style={styles.action}
        />
      )}
      {!orderItem.isMissingFromUnbxd && (
        <>
          {!showQuantityPicker && <VerticalDivider />}
          <CardAction
            label="Edit"
            accessibilityHint={accessibilityHint}
            onPress={() => onEditClick(orderItem)}
            style={styles.action}
            textStyle={hasError && styles.error}
          />
        </>
      )}
      <VerticalDivider style={orderItem.isMissingFromUnbxd && styles.besidePicker} />
      <CardAction
        label="Save for Later"
        accessibilityHint={accessibilityHint}
        onPress={saveForLater}
        style={styles.action}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  footer: { flexDirection: 'row', alignItems: 'center', marginTop: scale(12) },
  action: { flex: 1, paddingHorizontal: 0 },
  besidePicker: { marginLeft: scale(16) },
  error: { fontWeight: FontWeight.Bold, color: palette.orvaneRed },
});
