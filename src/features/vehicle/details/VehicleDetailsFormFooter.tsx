import type { Store } from '@client/contract/vehicles/store';
import { StyleSheet } from 'react-native';
import { callPhone } from '@/core/actions/contactUtils';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { typography } from '@/ui/base/typography';
import { LinkButton } from '@/ui/controls/LinkButton';

/** A link that calls the default store, or helps to find one. */
export function VehicleDetailsFormFooter({ defaultStore }: { defaultStore?: Store }) {
  const contactStore = () => {
    if (defaultStore?.phone) callPhone(defaultStore.phone);
    else if (defaultStore) NavigationService.push(Routes.StoreDetails({ storeId: defaultStore.id }));
    else NavigationService.navigate(Routes.StoreLocator({}));
  };
  return (
    <ScaledText style={styles.line}>
      {'Need More Help?\u00a0'}
      <LinkButton inText onPress={contactStore} style={styles.link}>
        Call your local store.
      </LinkButton>
    </ScaledText>
  );
}

const styles = StyleSheet.create({
  line: { ...typography.small, textAlign: 'center' },
  link: {
    ...typography.small,
    fontWeight: FontWeight.Medium,
    color: palette.mediumBlue,
    textDecorationLine: 'none',
  },
});
