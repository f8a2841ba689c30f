import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { StoreAvailability } from '@/features/fulfillment/options/StoreAvailability';
import { useStore } from '@/features/stores/info/useStore';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Loading } from '@/ui/screen/Loading';

interface Props {
  options: { storeId: string };
  isPastPurchase: boolean;
  textStyle?: StyleProp<TextStyle>;
  titleStyle?: StyleProp<TextStyle>;
}

const toStartCase = (text: string) =>
  text
    .toLowerCase()
    .replace(/['’]/g, '')
    .split(/[^a-z0-9à-ÿ]+/)
    .filter(Boolean)
    .map((word) => word.charAt(0).toUpperCase() + word.slice(1))
    .join(' ');

export function StoreAddressDescription({
  options: { storeId },
  isPastPurchase,
  textStyle,
  titleStyle,
}: Props) {
  const { data: store, loading } = useStore(storeId);
  const address = store ? toStartCase(`${store.city}, ${store.address}`) : '';
  const leadIn = isPastPurchase ? 'Pickup at ' : 'Pickup Today at ';
  return (
    <>
      <ScaledText accessibilityLabel={leadIn + address} style={[styles.line, titleStyle]}>
        {leadIn}
        {!!address && (
          <ScaledText
            accessibilityRole="link"
            onPress={() => NavigationService.navigate(Routes.StoreDetails({ storeId }))}
            style={[styles.address, textStyle]}
          >
            {address}
          </ScaledText>
        )}
      </ScaledText>
      {!isPastPurchase && (
        <Loading isLoading={loading}>
          <StoreAvailability store={store} textStyle={textStyle} />
        </Loading>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  line: { ...typography.bodyDemi, marginTop: scale(16), marginBottom: scale(8) },
  address: { ...typography.bodyDemi, textDecorationLine: 'underline' },
});
