import type { VehicleAttributes } from '@client/contract/vehicles/vehicle';
import { StyleSheet, View } from 'react-native';
import type { Observable } from 'rxjs';
import { logger } from '@/core/api/logger';
import { useTask } from '@/core/streams/useTask';
import { ToastService } from '@/core/toasts/ToastService';
import { scale } from '@/ui/base/scale';
import { ActionButton } from '@/ui/controls/ActionButton';
import { emptyUnmountStyle, Loading } from '@/ui/screen/Loading';
import { AttributePicker } from './AttributePicker';
import { I_DONT_KNOW_OPTION_ID, useAttributeCascade } from './useAttributeCascade';

export type UpdateFitmentVehicle = (update: {
  specLink: string;
  /** Shows the store's contact details instead of saving. */
  shouldShowStoreInfo?: boolean;
}) => Observable<unknown>;

interface Props {
  attributeDetails: VehicleAttributes[];
  updateFitmentVehicle: UpdateFitmentVehicle;
}

export function VehicleDetailsFormContent({ attributeDetails, updateFitmentVehicle }: Props) {
  const { attributes, choices, choose, isLoadingOptions } = useAttributeCascade(attributeDetails);
  const [run, isSaving] = useTask();
  const update = () => {
    const specLink = choices.at(-1)?.specLink;
    if (!specLink) return;
    const shouldShowStoreInfo = choices.some(({ id }) => id === I_DONT_KNOW_OPTION_ID);
    run(() => updateFitmentVehicle({ specLink, shouldShowStoreInfo }), {
      error: (error) => {
        logger.error('Error updating specLink', error);
        ToastService.showErrorToast('Error updating vehicle. Please try again.');
      },
    });
  };
  const isBusy = isLoadingOptions || isSaving;
  return (
    <Loading isLoading={isBusy} mustFinish={isSaving} noUnmount noUnmountStyle={emptyUnmountStyle}>
      <View style={styles.form}>
        {attributes.map((attribute, index) => (
          <AttributePicker
            key={attribute.key}
            attribute={attribute}
            selectedOptionId={choices[index]?.id}
            onChangeValue={(option) => choose(index, option)}
            // Later options are stale until they have been reloaded for the new choice.
            disabled={isLoadingOptions ? index >= choices.length : index > choices.length}
          />
        ))}
        <ActionButton
          fullWidth
          onPress={update}
          disabled={choices.length < attributes.length || isBusy}
          isLoading={isSaving}
        >
          Update
        </ActionButton>
      </View>
    </Loading>
  );
}

const styles = StyleSheet.create({ form: { gap: scale(16) } });
