import { FitmentStatus } from '@client/contract/catalog/fitmentEnums';
import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import type { FitmentVehicle } from '@/core/navigation/routeParams';
import { RedInfoIcon } from '@/ui/icons/commonIcons';
import { InformativeModal } from '@/ui/modals/InformativeModal';
import type { ACESFitmentState } from '../fitment/useACESFitment';
import { openAlternativeProducts } from './openAlternativeProducts';

interface PromptProps {
  ACESFitment?: ACESFitmentState;
  fitmentVehicle: FitmentVehicle;
}

/** Offers fitting products when this one doesn't fit. Once dismissed, it stays away. */
export function AlternativeProductsPrompt({ ACESFitment, fitmentVehicle }: PromptProps) {
  const [promptOpen, setPromptOpen] = useState(true);
  const isFocused = useIsFocused();
  const { fitment, alternatives } = ACESFitment?.item ?? {};
  const doesNotFit = fitment?.type === 'fitment' && fitment.status === FitmentStatus.DoesNotFit;
  if (!doesNotFit || !alternatives?.length) return null;
  return (
    <AlternativeProductsModal
      isVisible={isFocused && promptOpen}
      onClose={() => setPromptOpen(false)}
      alternativeProductIds={alternatives}
      fitmentVehicle={fitmentVehicle}
    />
  );
}

interface ModalProps {
  isVisible: boolean;
  onClose: () => void;
  alternativeProductIds: string[];
  fitmentVehicle: FitmentVehicle;
}

function AlternativeProductsModal({ isVisible, onClose, alternativeProductIds, fitmentVehicle }: ModalProps) {
  return (
    <InformativeModal
      isVisible={isVisible}
      HeaderIcon={RedInfoIcon}
      title="Product Doesn't Fit"
      titleStyle={styles.title}
      message="We noticed the product you are searching for doesn't fit your vehicle."
      centerText
      onClose={onClose}
      primaryButton={{
        text: 'See Exact Fit Products',
        onPress: onClose,
        onModalHide: () => openAlternativeProducts(alternativeProductIds, fitmentVehicle),
      }}
      secondaryButton={{ text: 'Stay On This Product', color: 'diminished', onPress: onClose }}
    />
  );
}

const styles = StyleSheet.create({ title: { marginBottom: 0 } });
