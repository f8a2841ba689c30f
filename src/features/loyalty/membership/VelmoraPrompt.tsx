import { VelmoraFlowType } from '@client/contract/customer/loyaltyEnums';
import { StyleSheet, View } from 'react-native';
import { useUserProfile } from '@/core/api/useUserProfile';
import { ReferenceKey } from '@/core/config/ReferenceKey';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { checkoutAddressRouteNames, velmoraRouteNames } from '@/core/navigation/routeSequences';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { ErrorPlaceholder } from '@/ui/base/ErrorPlaceholder';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { cardShadow, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { ActionButton } from '@/ui/controls/ActionButton';
import { Icon } from '@/ui/controls/Icon';
import { TextButton } from '@/ui/controls/TextButton';
import { MemberIcon, NewMemberIcon } from '@/ui/icons/membershipIcons';
import { flowStyles } from './flowStyles';
import { JoinVelmoraLayout } from './JoinVelmoraLayout';
import { ReferenceLink } from './ReferenceLink';
import { useLeaveFlow } from './useLeaveFlow';

/** Asks a user without a loyalty number whether to join or to link a membership. */
export function VelmoraPrompt() {
  const { showSkipButton } = useRouteParams('VelmoraPrompt');
  const user = useUserProfile();
  const leave = useLeaveFlow();
  const nameError = getNameError(user?.firstName, user?.lastName);
  const open = (flowType: VelmoraFlowType) =>
    NavigationService.navigate(Routes.VelmoraForm({ flowType, showSkipButton }));
  return (
    <JoinVelmoraLayout showSkipButton={showSkipButton}>
      <ScaledText accessibilityRole="header" style={flowStyles.headline}>
        Join Velmora?
      </ScaledText>
      <ScaledText style={flowStyles.text}>
        Velmora is a members-only rewards program which allows you to get points on every purchase, save on
        Velmo Bucks, receive special offers and more great experiences!
      </ScaledText>
      {nameError && <ErrorPlaceholder errorMessage={nameError} style={flowStyles.error} />}
      <View style={styles.tiles}>
        <Tile
          label="I am already a member"
          icon={MemberIcon}
          disabled={!!nameError}
          onPress={() => open(VelmoraFlowType.LINK)}
        />
        <Tile
          label="I would like to join"
          icon={NewMemberIcon}
          disabled={!!nameError}
          onPress={() => open(VelmoraFlowType.JOIN)}
        />
      </View>
      <ActionButton
        color="diminished"
        onPress={() => leave([...velmoraRouteNames, ...checkoutAddressRouteNames])}
      >
        Not Now
      </ActionButton>
      <ScaledText style={flowStyles.smallPrint}>
        {'By creating a Velmora’ account, you agree to our '}
        <ReferenceLink reference={ReferenceKey.TERMS_VELMORA}>Terms of Use</ReferenceLink>
      </ScaledText>
    </JoinVelmoraLayout>
  );
}

/** The loyalty backend refuses names of one letter, but accepts missing ones. */
function getNameError(firstName?: string, lastName?: string): string | undefined {
  const tooShort = [firstName?.length === 1 && 'first', lastName?.length === 1 && 'last'].filter(Boolean);
  return tooShort.length > 0
    ? `We're sorry, ${tooShort.join(' and ')} name must contain at least 2 letters.`
    : undefined;
}

type TileProps = { label: string; icon: typeof MemberIcon; disabled: boolean; onPress: () => void };

function Tile({ label, icon, disabled, onPress }: TileProps) {
  const color = disabled ? palette.darkGray : palette.orvaneVoid;
  return (
    <TextButton
      accessibilityLabel={label}
      disabled={disabled}
      aria-disabled={disabled}
      onPress={onPress}
      style={styles.tile}
    >
      <Icon Image={icon} imageSize={scale(40)} color={color} />
      <ScaledText style={[styles.tileLabel, { color }]}>{label}</ScaledText>
    </TextButton>
  );
}

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', justifyContent: 'center', gap: scale(14), marginVertical: scale(8) },
  tile: {
    flexShrink: 1,
    // From the top, so that the icons stay level when one label takes more lines.
    justifyContent: 'flex-start',
    alignItems: 'center',
    gap: scale(12),
    width: scale(164),
    minHeight: scale(160),
    padding: scale(12),
    paddingTop: scale(32),
    borderRadius: scale(8),
    backgroundColor: palette.pure,
    ...cardShadow,
  },
  tileLabel: { ...typography.bodyDemi, textAlign: 'center' },
});
