import { FitmentStatus } from '@client/contract/catalog/fitmentEnums';
import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Routes } from '@/core/navigation/Routes';
import type { FitmentVehicle } from '@/core/navigation/routeParams';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { ownSize } from '@/ui/base/ownSize';
import { scale } from '@/ui/base/scale';
import { useNavigateAway } from '@/ui/modals/navigateAway';
import { LoadingIndicator } from '@/ui/screen/LoadingIndicator';
import { CheckFitmentBox } from './CheckFitmentBox';
import { DoesNotFit } from './DoesNotFit';
import { PartialFitment } from './PartialFitment';
import { ProductExactFit } from './ProductExactFit';
import { ProductFitmentMissingVehicle } from './ProductFitmentMissingVehicle';
import type { ACESFitmentState } from './useACESFitment';

interface Props {
  isGarageEmpty: boolean;
  fitmentVehicle?: FitmentVehicle;
  fitmentVehicleSpecLink?: string;
  /** The product's own status, which counts where `ACESFitment` has none. */
  legacyFitmentStatus?: FitmentStatus;
  fitmentDescriptions?: readonly string[];
  /** The large form, for the product details. */
  detailed?: boolean;
  isFitted: boolean;
  ACESFitment?: ACESFitmentState;
  /** Whether the views may lead to the garage, the wizard or the prompt for attributes. */
  allowManageGarage?: boolean;
  /** For the rows of a list, which keep by it whether the description is expanded. */
  productId?: string;
  /** Applies only when there is something to show, so a margin leaves no gap otherwise. */
  style?: StyleProp<ViewStyle>;
}

/** Shows whether a product fits the shopper's vehicle, or asks for the missing details. */
export const ProductFitment = memo(function ProductFitment(props: Props) {
  const navigateAway = useNavigateAway();
  // Stable, so that a recycled card with the same verdict doesn't render it again.
  const manageVehicles = useStableCallback(() => navigateAway(Routes.VehicleGarage()));
  const view = chooseView(props, manageVehicles, () => navigateAway(Routes.VehicleWizard({})));
  return view && <View style={props.style}>{view}</View>;
});

function chooseView(
  {
    isGarageEmpty,
    fitmentVehicle,
    fitmentVehicleSpecLink,
    legacyFitmentStatus,
    fitmentDescriptions,
    detailed = false,
    isFitted,
    ACESFitment,
    allowManageGarage = true,
    productId,
  }: Props,
  manageVehicles: () => void,
  addVehicle: () => void,
) {
  if (!fitmentVehicle?.engine) {
    return allowManageGarage && isGarageEmpty ? (
      <ProductFitmentMissingVehicle addVehicle={addVehicle} />
    ) : null;
  }
  if (ACESFitment?.loading) return <LoadingIndicator visible size="small" style={styles.spinner} />;

  const fitment = ACESFitment?.item?.fitment;
  if (allowManageGarage && fitmentVehicleSpecLink && fitment?.type === 'missing-attributes') {
    return (
      <CheckFitmentBox
        fitmentVehicle={fitmentVehicle}
        fitmentVehicleSpecLink={fitmentVehicleSpecLink}
        missingVehicleAttributes={fitment.missingVehicleAttributes}
      />
    );
  }

  const status = fitment?.type === 'fitment' ? fitment.status : legacyFitmentStatus;
  const form = { detailed, allowManageGarage };
  if (status === FitmentStatus.Partial) {
    return (
      <PartialFitment
        {...form}
        fitmentVehicle={fitmentVehicle}
        manageVehicles={manageVehicles}
        addVehicle={addVehicle}
      />
    );
  }
  if (!isFitted) return null;
  if (status === FitmentStatus.DoesNotFit) {
    return <DoesNotFit {...form} vehicle={fitmentVehicle} onPress={manageVehicles} />;
  }
  if (status !== FitmentStatus.Exact) return null;
  return (
    <ProductExactFit
      {...form}
      fitmentVehicle={fitmentVehicle}
      fitmentDescriptions={fitmentDescriptions}
      productId={productId}
      manageVehicles={manageVehicles}
    />
  );
}

// As high as the box of an exact fit, the usual result, so that the card doesn't jump when it arrives.
const styles = StyleSheet.create({ spinner: { ...ownSize, minHeight: scale(58) } });
