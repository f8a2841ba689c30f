import { useSelector } from 'react-redux';
import { useIsRegistered, useUserProfile } from '@/core/api/useUserProfile';
import type { RouteName } from '@/core/navigation/Routes';
import { getDefaultVehicle } from '@/core/store/garage';
import { getSavedForLaterItems } from '@/core/store/savedForLater';
import { getDefaultStoreId } from '@/core/store/stores';
import { countOf } from '@/core/texts/countOf';
import { ActiveProfileIcon, InactiveProfileIcon } from '@/ui/icons/tabIcons';
import { Badge } from './Badge';
import { getGreeting } from './getGreeting';
import { TabNavigationButton } from './TabNavigationButton';
import { TabTray } from './TabTraysProvider';
import { trackTabEvent } from './trackTabEvent';

interface Props {
  active: boolean;
  screenName: RouteName;
  toggleTray: () => void;
}

/**
 * The profile tab. Its dot shows that something is missing for the best offers: an account, a vehicle or a
 * store.
 */
export function ProfileTabButton({ active, screenName, toggleTray }: Props) {
  const profile = useUserProfile();
  const isRegistered = useIsRegistered();
  const hasVehicle = !!useSelector(getDefaultVehicle);
  const hasStore = !!useSelector(getDefaultStoreId);
  const savedCount = useSelector(getSavedForLaterItems).length;
  const isComplete = isRegistered && hasVehicle && hasStore;
  return (
    <TabNavigationButton
      label={getGreeting(profile)}
      privacy={isRegistered ? 'encrypt' : undefined}
      active={active}
      ActiveIcon={ActiveProfileIcon}
      InactiveIcon={InactiveProfileIcon}
      withDefaultBadge={!isComplete}
      Badge={
        isComplete && savedCount > 0 ? (
          <Badge
            accessibilityLabel={`${countOf(savedCount, 'item')} saved for later`}
            label={String(savedCount)}
          />
        ) : undefined
      }
      opensTray
      accessibilityHintTarget={TabTray.Profile}
      onPress={() => {
        trackTabEvent(screenName, isRegistered ? 'user sub-menu' : 'guest sub-menu');
        toggleTray();
      }}
    />
  );
}
