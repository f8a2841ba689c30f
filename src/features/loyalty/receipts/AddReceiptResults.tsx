import { ConflictError } from '@client/contract/errors/typedErrors';
import { StyleSheet } from 'react-native';
import { callCustomerService } from '@/core/actions/contactUtils';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { FontWeight } from '@/ui/base/fontFaces';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { scaleFont } from '@/ui/base/scaleFont';
import { typography } from '@/ui/base/typography';
import { LinkButton } from '@/ui/controls/LinkButton';
import { CheckmarkCircleOutlined, RedWarningIcon } from '@/ui/icons/commonIcons';
import { InformativeModal } from '@/ui/modals/InformativeModal';
import { useAfterHiding } from '@/ui/modals/useAfterHiding';

type ResultProps = { isVisible: boolean; onClose: () => void };

const openDashboard = () => NavigationService.navigate(Routes.Velmora({}));

export function AddReceiptError({
  error,
  isVisible,
  onClose,
  modalDidHide,
}: ResultProps & { error: Error | undefined; modalDidHide: () => void }) {
  const isAlreadyEarned = error instanceof ConflictError;
  const call = () => {
    onClose();
    callCustomerService();
  };
  return (
    <InformativeModal
      isVisible={isVisible}
      HeaderIcon={RedWarningIcon}
      title={isAlreadyEarned ? 'This purchase has already earned Velmora points' : 'Unable to Add Receipt'}
      titleStyle={styles.title}
      message={
        <ScaledText style={styles.message}>
          {!isAlreadyEarned && 'Try double checking the information you entered.\u00a0'}
          {'If you have any further questions please contact our '}
          <LinkButton inText onPress={call}>
            Customer Care
          </LinkButton>
        </ScaledText>
      }
      shouldShowButtonsOnSameRow
      primaryButton={{
        text: 'Back to Dashboard',
        color: 'diminished',
        containerStyle: styles.narrowPadding,
        onPress: onClose,
        onModalHide: openDashboard,
      }}
      secondaryButton={{ text: 'Try Again', color: 'primary', onPress: onClose }}
      onClose={onClose}
      modalDidHide={modalDidHide}
    />
  );
}

export function AddReceiptSuccess({
  isVisible,
  onClose,
  startOver,
}: ResultProps & { startOver: () => void }) {
  const [afterHiding, onHidden] = useAfterHiding();
  const closeAnd = (next: () => void) => {
    afterHiding(next);
    onClose();
  };
  // However the modal is closed, the claimed receipt must not stay in the form.
  const leave = () => closeAnd(openDashboard);
  return (
    <InformativeModal
      isVisible={isVisible}
      HeaderIcon={CheckmarkCircleOutlined}
      title="Receipt Added Successfully"
      shouldShowButtonsOnSameRow
      primaryButton={{
        text: 'Back to Dashboard',
        color: 'diminished',
        containerStyle: styles.narrowPadding,
        onPress: leave,
      }}
      secondaryButton={{ text: 'Add Another Receipt', color: 'primary', onPress: () => closeAnd(startOver) }}
      onClose={leave}
      modalDidHide={onHidden}
    />
  );
}

const styles = StyleSheet.create({
  // Keeps "Dashboard" in one piece at the largest text size.
  narrowPadding: { paddingHorizontal: scale(4) },
  title: { fontSize: scaleFont(22), fontWeight: FontWeight.Demi },
  message: { ...typography.body, marginHorizontal: scale(8), textAlign: 'center' },
});
