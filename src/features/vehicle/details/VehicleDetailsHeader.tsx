import { StyleSheet } from 'react-native';
import { NavigationService } from '@/core/navigation/NavigationService';
import { showAlert } from '@/platform/system/alert';
import { palette } from '@/ui/base/palette';
import { VehicleHeader } from '../wizard/VehicleHeader';

/** The header of the details screen. Calls `onDelete` once the user has confirmed. */
export function VehicleDetailsHeader({ onDelete }: { onDelete: () => void }) {
  const confirmDeletion = () =>
    showAlert('Are you sure you want to delete this vehicle?', '', [
      { text: 'Cancel', style: 'cancel' },
      { text: 'Delete', style: 'destructive', onPress: onDelete },
    ]);
  return (
    <VehicleHeader
      title="Your Vehicle"
      navigateBack={() => NavigationService.pop()}
      buttonLabel="Delete"
      onButtonPress={confirmDeletion}
      buttonTextStyle={styles.delete}
    />
  );
}

const styles = StyleSheet.create({ delete: { color: palette.orvaneRed } });
