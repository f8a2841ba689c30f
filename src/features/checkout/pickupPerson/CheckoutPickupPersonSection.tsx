import type { PickupPerson } from '@client/contract/commerce/cart';
import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { logger } from '@/core/api/logger';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { useLoaded } from '@/core/streams/useLoaded';
import { useTask } from '@/core/streams/useTask';
import { ownSize } from '@/ui/base/ownSize';
import { PrivacyWrapper } from '@/ui/base/PrivacyWrapper';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { cardShadow, generateHitSlop, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Icon } from '@/ui/controls/Icon';
import { IconButton } from '@/ui/controls/IconButton';
import { AddPersonDisabledIcon, AddPersonIcon } from '@/ui/icons/checkoutFormIcons';
import { CircleErrorFilledIcon } from '@/ui/icons/commonIcons';
import { LoadingIndicator } from '@/ui/screen/LoadingIndicator';
import { CheckoutAddButton } from '../addresses/CheckoutAddButton';
import { loadPickupPerson, removePickupPerson } from './pickupPersonChanges';

const removeHitSlop = generateHitSlop(scale(10));

/** The person who may collect the order in place of the shopper, or the button that adds one. */
export const CheckoutPickupPersonSection = memo(function CheckoutPickupPersonSection({
  disabled = false,
}: {
  disabled?: boolean;
}) {
  const [person, setPickupPerson] = useState<PickupPerson>();
  const { loading } = useLoaded(loadPickupPerson, setPickupPerson);
  const [run] = useTask();

  if (loading) return <LoadingIndicator visible style={styles.spinner} />;
  if (!person) {
    return (
      <CheckoutAddButton
        label="Authorize another person to pick up this order"
        hasShadow
        disabled={disabled}
        Icon={
          <Icon
            Image={disabled ? AddPersonDisabledIcon : AddPersonIcon}
            imageWidth={scale(22)}
            imageHeight={scale(16)}
          />
        }
        onPress={() => NavigationService.navigate(Routes.CheckoutPickupPerson({ setPickupPerson }))}
        style={styles.add}
      />
    );
  }

  const remove = () =>
    run(() => removePickupPerson(setPickupPerson), {
      error: (error) => logger.warn('Error while removing pickup person', error),
    });
  return (
    <View style={styles.card}>
      <View accessible style={styles.texts}>
        <PrivacyWrapper privacy="encrypt">
          <ScaledText style={[typography.smallBold, disabled && styles.disabled]}>
            {`${person.firstName} ${person.lastName}`}
          </ScaledText>
        </PrivacyWrapper>
        <ScaledText style={[typography.small, disabled && styles.disabled]}>
          Authorized Pickup Person
        </ScaledText>
      </View>
      <IconButton
        accessibilityLabel="Remove Pickup Person"
        disabled={disabled}
        onPress={remove}
        hitSlop={removeHitSlop}
        Icon={
          <Icon Image={CircleErrorFilledIcon} color={disabled ? palette.lighterVoid : palette.orvaneVoid} />
        }
      />
    </View>
  );
});

const styles = StyleSheet.create({
  spinner: { ...ownSize, marginTop: scale(6), marginBottom: scale(16) },
  add: { marginTop: scale(6), marginBottom: scale(16), borderRadius: scale(4) },
  card: {
    ...cardShadow,
    flexDirection: 'row',
    alignItems: 'center',
    marginTop: scale(6),
    marginBottom: scale(16),
    marginHorizontal: scale(16),
    padding: scale(16),
    borderRadius: scale(8),
    backgroundColor: palette.pure,
  },
  texts: { flex: 1 },
  disabled: { color: palette.lighterVoid },
});
