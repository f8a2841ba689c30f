import type { Coordinates } from '@client/contract/vehicles/vehicle';
import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';
import { logger } from '@/core/api/logger';
import type { PermissionRationale } from '@/core/device/PermissionService';
import { useLocation } from '@/core/device/useLocation';
import { generateHitSlop, scale } from '@/ui/base/scale';
import { Icon } from '@/ui/controls/Icon';
import { IconButton } from '@/ui/controls/IconButton';
import type { TouchableProps } from '@/ui/controls/Touchable';
import { TargetActiveIcon, TargetIcon } from '@/ui/icons/mapIcons';
import { PermissionRationaleModal } from './PermissionRationaleModal';

interface Props extends Omit<TouchableProps, 'children' | 'onPress'> {
  accessibilityLabel: string;
  loadFromLocation: (coordinates: Coordinates) => void;
  iconSize?: number;
  /** The results on screen are those around the device. */
  isPinActive?: boolean;
  /** What was typed or searched last. Once it changes, a position that is still awaited is no longer wanted. */
  latestEntry?: unknown;
  /** Loads once without a press if location is already enabled. */
  withInitialLoad?: boolean;
  permissionRationale?: PermissionRationale;
  /** Shows the rationale in a modal of its own; needed inside a tray. */
  useLocalRationale?: boolean;
}

const hitSlop = generateHitSlop(scale(12));

/** Asks for the location if need be, then reports the device's position as soon as there is one. */
export function CurrentLocationButton({
  loadFromLocation,
  iconSize,
  isPinActive = false,
  latestEntry,
  withInitialLoad = false,
  permissionRationale,
  useLocalRationale,
  ...rest
}: Props) {
  const { enabled, location, askForLocation } = useLocation();
  const [isAsking, setIsAsking] = useState(false);
  // Undecided while `enabled` is unknown: a link can open the screen before the phone has responded.
  const [isWaiting, setIsWaiting] = useState(withInitialLoad ? enabled : false);
  if (isWaiting === undefined && enabled !== undefined) setIsWaiting(enabled);
  const [lastEntry, setLastEntry] = useState(latestEntry);
  if (latestEntry !== lastEntry) {
    setLastEntry(latestEntry);
    setIsWaiting(false);
  }

  useEffect(() => {
    if (!isWaiting || !location) return;
    setIsWaiting(false);
    loadFromLocation(location.coords);
  }, [isWaiting, location, loadFromLocation]);

  const locate = () => {
    Keyboard.dismiss();
    setIsAsking(true);
    askForLocation({ rationale: permissionRationale, useLocalRationale })
      .then((isEnabled) => {
        if (isEnabled) setIsWaiting(true);
      })
      .catch((error) => logger.error('Error asking for the location', error))
      // Also when no rationale was needed: the modal must not answer somebody else's request later.
      .finally(() => setIsAsking(false));
  };

  return (
    <>
      <IconButton
        hitSlop={hitSlop}
        {...rest}
        onPress={locate}
        Icon={<Icon Image={isPinActive ? TargetActiveIcon : TargetIcon} imageSize={iconSize} />}
      />
      {permissionRationale && useLocalRationale && isAsking && (
        <PermissionRationaleModal
          permissionRationale={permissionRationale}
          close={() => setIsAsking(false)}
        />
      )}
    </>
  );
}
