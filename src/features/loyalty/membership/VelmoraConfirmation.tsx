import { VelmoraFlowType } from '@client/contract/customer/loyaltyEnums';
import { useEffect } from 'react';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { velmoraRouteNames } from '@/core/navigation/routeSequences';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { MobilePushAttributes } from '@/core/push/MobilePushAttributes';
import { PushNotificationsService } from '@/core/push/PushNotificationsService';
import { useActions } from '@/core/store/useActions';
import { ignoreLoggedError } from '@/core/streams/ignoreLoggedError';
import { fetchVelmoraProfile } from '@/core/thunks/velmoraActions';
import { ScaledText } from '@/ui/base/ScaledText';
import { ActionButton } from '@/ui/controls/ActionButton';
import { flowStyles } from './flowStyles';
import { JoinVelmoraLayout } from './JoinVelmoraLayout';
import { useLeaveFlow } from './useLeaveFlow';

const actions = { fetchVelmoraProfile };

/** Welcomes the new member. */
export function VelmoraConfirmation() {
  const { flowType, showSkipButton } = useRouteParams('VelmoraConfirmation');
  const isJoining = flowType === VelmoraFlowType.JOIN;
  const store = useActions(actions);
  const leave = useLeaveFlow();

  useEffect(() => {
    AnalyticsService.trackGAEvent({
      category: EventCategory.VelmoraConfirmation,
      action: 'joined_velmora',
      label: isJoining ? 'new_member' : 'existing_member',
    });
  }, [isJoining]);

  useEffect(() => {
    const subscription = store.fetchVelmoraProfile().subscribe({
      next: (member) =>
        void PushNotificationsService.setAttribute(
          MobilePushAttributes.VelmoraLoyaltyNumber,
          member?.loyaltyNumber ?? '',
        ),
      error: ignoreLoggedError, // The membership exists regardless.
    });
    return () => subscription.unsubscribe();
  }, [store]);

  return (
    <JoinVelmoraLayout showSkipButton={showSkipButton}>
      <ScaledText accessibilityRole="header" style={flowStyles.headline}>
        {isJoining ? 'Welcome to Velmora' : 'Connected to Velmora'}
      </ScaledText>
      <ScaledText style={flowStyles.text}>
        Congratulations! You’re on your way to exclusive offers, coupons, sweepstakes, and special events.
      </ScaledText>
      <ActionButton fullWidth onPress={() => leave(velmoraRouteNames.filter((name) => name !== 'Velmora'))}>
        Done
      </ActionButton>
    </JoinVelmoraLayout>
  );
}
