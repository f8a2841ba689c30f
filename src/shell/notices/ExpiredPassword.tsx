import { useSelector } from 'react-redux';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { getIsUserPasswordExpired } from '@/core/store/identity';
import { useActions } from '@/core/store/useActions';
import { setIsUserPasswordExpired } from '@/core/thunks/identityActions';
import { RedWarningIcon } from '@/ui/icons/commonIcons';
import { InformativeModal } from '@/ui/modals/InformativeModal';
import { useWasEver } from '@/ui/modals/useWasEver';

const actions = { setIsUserPasswordExpired };

/** Appears when the stored password has expired. Every way of closing it leads to setting a new one. */
export function ExpiredPassword() {
  const isExpired = useSelector(getIsUserPasswordExpired);
  const { setIsUserPasswordExpired } = useActions(actions);
  if (!useWasEver(isExpired)) return null;

  const resetPassword = () => {
    setIsUserPasswordExpired(false);
    NavigationService.navigate(Routes.PasswordReset({}));
  };
  return (
    <InformativeModal
      isVisible={isExpired}
      HeaderIcon={RedWarningIcon}
      title="Password Has Expired"
      message="Your password has expired. We require a new password once a year to ensure your digital safety. Please reset your password."
      centerText
      primaryButton={{ text: 'Reset Password', color: 'error', onPress: resetPassword }}
      onClose={resetPassword}
    />
  );
}
