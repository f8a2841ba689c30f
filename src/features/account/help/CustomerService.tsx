import { useIsRegistered } from '@/core/api/useUserProfile';
import { ReferenceKey } from '@/core/config/ReferenceKey';
import { Routes } from '@/core/navigation/Routes';
import { phoneOS } from '@/platform/device/phone';
import { typography } from '@/ui/base/typography';
import { CustomHeader } from '@/ui/screen/CustomHeader';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { useDeleteProfileSurvey } from '../profile/useDeleteProfileSurvey';
import { identityStyles } from '../signIn/identityStyles';
import { ChevronRight } from './ChevronRight';
import { MenuListItem } from './MenuListItem';
import { ReferenceRow, RouteRow } from './menuRows';

/** The menu of the ways to get help. */
export function CustomerService() {
  const isRegistered = useIsRegistered();
  return (
    <ScreenLayout
      withScrollView
      header={<CustomHeader title="Customer Service" centerTitle titleStyle={typography.bodyBold} />}
      style={{ container: identityStyles.page }}
    >
      <ReferenceRow label="Help Desk" reference={ReferenceKey.HELP_DESK} />
      <ReferenceRow label="Contact Us" reference={ReferenceKey.CONTACT_US} />
      <RouteRow label="Track Order" to={Routes.UserOrders()} />
      {isRegistered ? (
        <RouteRow label="Change Password" to={Routes.ChangePassword()} />
      ) : (
        <RouteRow label="Forgot Password" to={Routes.PasswordReset({})} />
      )}
      <ReferenceRow label="Give us Feedback" reference={ReferenceKey.SUBMIT_REQUEST} />
      {isRegistered && phoneOS === 'ios' && <DeleteAccountMenuListItem />}
    </ScreenLayout>
  );
}

function DeleteAccountMenuListItem() {
  const { navigateToDeleteProfileSurvey } = useDeleteProfileSurvey();
  return (
    <MenuListItem
      label="Delete Your Account"
      right={<ChevronRight />}
      noBorder
      onPress={navigateToDeleteProfileSurvey}
    />
  );
}
