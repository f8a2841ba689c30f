import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { scale } from '@/ui/base/scale';
import { ShareIcon } from '@/ui/controls/ShareIcon';
import { CustomHeader } from '@/ui/screen/CustomHeader';
import { trackCartEvent } from '../common/cartAnalytics';

interface Props {
  goBack: () => void;
  onSharePress: () => void;
  withShareIcon: boolean;
}

export const CartCheckoutHeader = memo(function CartCheckoutHeader({
  goBack,
  onSharePress,
  withShareIcon,
}: Props) {
  const leave = () => {
    trackCartEvent('back', 'click');
    goBack();
  };
  return (
    <CustomHeader
      title="Cart & Checkout"
      centerTitle
      onBackButtonPress={leave}
      rightComponent={
        withShareIcon ? (
          <ShareIcon blackIcon onPress={onSharePress} containerStyle={styles.share} />
        ) : undefined
      }
    />
  );
});

const styles = StyleSheet.create({ share: { marginRight: scale(8) } });
