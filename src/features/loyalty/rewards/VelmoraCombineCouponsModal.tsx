import type { VelmoraCoupon } from '@client/contract/customer/loyalty';
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { RedWarningIcon } from '@/ui/icons/commonIcons';
import { BlackLabelTagIcon } from '@/ui/icons/rewardIcons';
import { InformativeModal } from '@/ui/modals/InformativeModal';

export type CombineCouponsResult = { status: 'success'; coupon: VelmoraCoupon } | { status: 'error' };

interface Props {
  combineCouponsResult: CombineCouponsResult | undefined;
  onModalHide: () => void;
}

/** Reports how combining went. After a success it closes the board. */
export function VelmoraCombineCouponsModal({ combineCouponsResult: result, onModalHide }: Props) {
  const { goBack } = useNavigation();
  const [dismissed, setDismissed] = useState<CombineCouponsResult>();
  if (!result) return null;

  const hide = () => setDismissed(result);
  const acknowledge = () => {
    AnalyticsService.trackGAEvent({
      category: EventCategory.VelmoraDashboard,
      action: 'success modal',
      label: 'okay',
    });
    hide();
  };
  return (
    <InformativeModal
      {...describe(result)}
      isVisible={result !== dismissed}
      centerText
      primaryButton={{ text: 'OKAY', color: 'diminished', onPress: acknowledge }}
      onClose={hide}
      modalDidHide={() => {
        onModalHide();
        if (result.status === 'success') goBack();
      }}
    />
  );
}

const describe = (result: CombineCouponsResult) =>
  result.status === 'success'
    ? {
        HeaderIcon: BlackLabelTagIcon,
        title: 'Success!',
        message: `You have a new $${result.coupon.value} Velmo Bucks available for use.`,
      }
    : {
        HeaderIcon: RedWarningIcon,
        title: 'Combining Velmo Bucks Error',
        message: 'There was a problem with combining your Velmo Bucks. Please try again.',
      };
