import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { StyleSheet } from 'react-native';
import { callCustomerService, customerServiceNumber } from '@/core/actions/contactUtils';
import { RefinementPreferencesBuilder } from '@/core/catalog/RefinementPreferencesBuilder';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { FontWeight } from '@/ui/base/fontFaces';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { RedInfoIcon } from '@/ui/icons/commonIcons';
import { InformativeModal } from '@/ui/modals/InformativeModal';

/** Shown when the server offers no oil weights. However it is closed, it leads to the list of all motor oils. */
export function NoFiltersModal({ vehicleId }: { vehicleId: string }) {
  const [isVisible, setIsVisible] = useState(true);
  // A swipe back from that list returns here, and the step behind the modal is empty.
  useFocusEffect(useCallback(() => setIsVisible(true), []));
  const hide = () => setIsVisible(false);
  const navigateToOils = () =>
    NavigationService.navigate(
      Routes.Products({
        searchPreferences: { searchPhrase: 'Motor Oils' },
        refinementPreferences: new RefinementPreferencesBuilder()
          .updateActiveVehicleIdFilter(vehicleId)
          .build(),
      }),
    );
  return (
    <InformativeModal
      isVisible={isVisible}
      HeaderIcon={RedInfoIcon}
      title="This is Awkward"
      message={
        <ScaledText style={styles.message}>
          {'There appears to be an issue on our end. Could you do us a favor and call Customer Care at '}
          <ScaledText accessibilityRole="link" onPress={callCustomerService} style={styles.number}>
            {customerServiceNumber}
          </ScaledText>
          {
            ' or use the chat option and tell us that the Oil Bundle Builder is misconfigured? We would appreciate it. Sorry for the inconvenience!'
          }
        </ScaledText>
      }
      primaryButton={{ text: 'View All Oil Options for Your Vehicle', onPress: hide }}
      onClose={hide}
      modalDidHide={navigateToOils}
    />
  );
}

const styles = StyleSheet.create({
  message: { ...typography.body, marginHorizontal: scale(8), marginBottom: scale(8), textAlign: 'center' },
  number: { fontWeight: FontWeight.Demi, textDecorationLine: 'underline' },
});
