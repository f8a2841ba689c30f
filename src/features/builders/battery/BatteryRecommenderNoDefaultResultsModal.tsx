import type { UserVehicle } from '@client/contract/vehicles/garage';
import type { Store } from '@client/contract/vehicles/store';
import { StyleSheet } from 'react-native';
import { callPhone } from '@/core/actions/contactUtils';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { RedExclamationMark } from '@/ui/icons/orderIcons';
import { InformativeModal } from '@/ui/modals/InformativeModal';
import { useAfterHiding } from '@/ui/modals/useAfterHiding';
import { BatteryRecommenderService } from './BatteryRecommenderService';

interface Props {
  isVisible: boolean;
  onClose: () => void;
  vehicle: UserVehicle;
  /** Makes "call" a link. */
  defaultStore?: Store;
}

const contactStore = ({ id, phone }: Store) =>
  phone ? callPhone(phone) : NavigationService.navigate(Routes.StoreDetails({ storeId: id }));

/** Shown instead of the questionnaire for a vehicle that has no recommendation at all. */
export function BatteryRecommenderNoDefaultResultsModal({
  isVisible,
  onClose,
  vehicle,
  defaultStore,
}: Props) {
  const [afterHiding, onHidden] = useAfterHiding();
  const closeAnd = (next: () => void) => {
    afterHiding(next);
    onClose();
  };
  return (
    <InformativeModal
      isVisible={isVisible}
      onClose={onClose}
      modalDidHide={onHidden}
      HeaderIcon={RedExclamationMark}
      title="Sorry, we don't have recommendations for this vehicle."
      message={
        <ScaledText style={styles.message}>
          {
            'This could be due to several factors. You can view all the batteries that fit your vehicle or feel free to\u00a0'
          }
          {defaultStore ? (
            <ScaledText
              accessibilityRole="link"
              accessibilityLabel="call"
              onPress={() => closeAnd(() => contactStore(defaultStore))}
              style={styles.link}
            >
              call
            </ScaledText>
          ) : (
            'call'
          )}
          {'\u00a0your local Orvane or Brindlex store.'}
        </ScaledText>
      }
      primaryButton={{
        text: 'View All Batteries for Your Vehicle',
        onPress: () => closeAnd(() => BatteryRecommenderService.viewAllBatteries(vehicle)),
      }}
    />
  );
}

const styles = StyleSheet.create({
  message: { ...typography.body, marginHorizontal: scale(8), marginBottom: scale(8), textAlign: 'center' },
  link: { color: palette.lightBlue, textDecorationLine: 'underline' },
});
