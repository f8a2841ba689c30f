import type { VehicleAttributes } from '@client/contract/vehicles/vehicle';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Observable } from 'rxjs';
import { logger } from '@/core/api/logger';
import { manageIsLoadingFlag } from '@/core/streams/manageIsLoadingFlag';
import { useCleanup } from '@/core/streams/useCleanup';
import { ToastService } from '@/core/toasts/ToastService';
import { scale } from '@/ui/base/scale';
import { ActionButton } from '@/ui/controls/ActionButton';
import { emptyUnmountStyle, Loading } from '@/ui/screen/Loading';
import { AttributePicker } from './AttributePicker';
import { useAttributeCascade } from './useAttributeCascade';

/** The id of the option that every list offers to those who don't know. */
const I_DONT_KNOW_OPTION_ID = 0;

export type UpdateFitmentVehicle = (update: {
  specLink: string;
  /** Leads to the people who can help, and saves nothing. */
  shouldShowStoreInfo?: boolean;
}) => Observable<unknown>;

type VehicleDetailsFormContentProps = {
  attributeDetails: VehicleAttributes[];
  updateFitmentVehicle: UpdateFitmentVehicle;
};

export function VehicleDetailsFormContent({
  attributeDetails,
  updateFitmentVehicle,
}: VehicleDetailsFormContentProps) {
  const { attributes, choices, choose, isLoadingOptions } = useAttributeCascade(attributeDetails);
  const [isSaving, setIsSaving] = useState(false);
  const cleanup = useCleanup();
  const update = () => {
    const specLink = choices.at(-1)?.specLink;
    if (!specLink) return;
    const shouldShowStoreInfo = choices.some(({ id }) => id === I_DONT_KNOW_OPTION_ID);
    const saving = updateFitmentVehicle({ specLink, shouldShowStoreInfo })
      .pipe(manageIsLoadingFlag(setIsSaving))
      .subscribe({
        error: (error) => {
          logger.error('Error updating specLink', error);
          ToastService.showErrorToast('Error updating vehicle. Please try again.');
        },
      });
    cleanup.add(saving);
  };
  const isBusy = isLoadingOptions || isSaving;
  return (
    <Loading isLoading={isBusy} noUnmount noUnmountStyle={emptyUnmountStyle}>
      <View style={styles.form}>
        {attributes.map((attribute, index) => (
          <AttributePicker
            key={attribute.key}
            attribute={attribute}
            selectedOptionId={choices[index]?.id}
            onChangeValue={(option) => choose(index, option)}
            // Until they are loaded, later options don't go with the choice just made.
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
