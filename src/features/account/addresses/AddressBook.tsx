import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { getAddressFetchingError, getIsSavingAddress, getUserAddresses } from '@/core/store/addresses';
import { useActions } from '@/core/store/useActions';
import { usePlainObservable } from '@/core/streams/usePlainObservable';
import { withLoading } from '@/core/streams/withLoading';
import { fetchAddresses } from '@/core/thunks/addressesActions';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { PlusIcon } from '@/ui/icons/fulfillmentIcons';
import { useToast } from '@/ui/modals/useToast';
import { CustomHeader } from '@/ui/screen/CustomHeader';
import { Loading } from '@/ui/screen/Loading';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { AddressCard } from './AddressCard';
import { FloatingActionButton } from './FloatingActionButton';

const actions = { fetchAddresses };

/** The screen of the user's saved addresses, the default one first. */
export function AddressBook() {
  const store = useActions(actions);
  const addresses = useSelector(getUserAddresses);
  const isSaving = useSelector(getIsSavingAddress);
  const fetchingError = useSelector(getAddressFetchingError);
  const { loading: isFetching } = usePlainObservable(() => store.fetchAddresses().pipe(withLoading()));
  // Until the first fetch has ended, the store's message is that of an earlier visit.
  useToast(isFetching ? undefined : fetchingError);

  const isLoading = isFetching || isSaving;
  const sorted = [
    ...addresses.filter((address) => address.isDefaultUserAddress),
    ...addresses.filter((address) => !address.isDefaultUserAddress),
  ];
  return (
    <ScreenLayout
      header={<CustomHeader title="Address Book" centerTitle />}
      popup={
        !isLoading && (
          <FloatingActionButton
            icon={PlusIcon}
            onPress={() => NavigationService.navigate(Routes.AddressForm({}))}
            accessibilityLabel="Add New Address"
            accessibilityRole="button"
          />
        )
      }
    >
      <Loading isLoading={isLoading} mustFinish={isSaving} noUnmount noUnmountStyle={styles.transparent}>
        {sorted.length === 0 ? (
          <NoAddressesMessage />
        ) : (
          <ScrollView contentContainerStyle={styles.list}>
            {sorted.map((address, index) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: an address gets a new id whenever it is saved
              <AddressCard key={index} address={address} />
            ))}
          </ScrollView>
        )}
      </Loading>
    </ScreenLayout>
  );
}

const NoAddressesMessage = () => (
  <View style={styles.empty}>
    <ScaledText accessibilityRole="header" style={styles.emptyTitle}>
      Your Address Book is Empty
    </ScaledText>
    <ScaledText style={styles.emptyText}>Check out faster by adding your address</ScaledText>
  </View>
);

const styles = StyleSheet.create({
  transparent: { opacity: 0 },
  // The last card scrolls clear of the floating button.
  list: { paddingTop: scale(16), paddingBottom: scale(64) },
  empty: { flex: 1, justifyContent: 'center', gap: scale(8), padding: scale(24) },
  emptyTitle: { ...typography.headline, textAlign: 'center' },
  emptyText: { ...typography.body, textAlign: 'center' },
});
