import { useRoute } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { useUserProfile } from '@/core/api/useUserProfile';
import type { RouteName } from '@/core/navigation/Routes';
import { membersOnlyRouteNames, velmoraRouteNames } from '@/core/navigation/routeSequences';
import { generateHitSlop, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { TextButton } from '@/ui/controls/TextButton';
import { CustomHeader } from '@/ui/screen/CustomHeader';
import { useLeaveFlow } from './useLeaveFlow';

const skipButtonHitSlop = generateHitSlop(scale(48));

/** The header of all four screens of joining and linking. */
export function JoinVelmoraHeader({ showSkipButton = false }: { showSkipButton?: boolean }) {
  const current = useRoute().name as RouteName;
  const isMember = !!useUserProfile()?.loyaltyNumber;
  const leave = useLeaveFlow();
  // A members' screen would send a non-member straight back to the prompt.
  const goBack = () => leave(isMember ? [current] : [current, ...membersOnlyRouteNames]);
  return (
    <CustomHeader
      title="Join Velmora"
      onBackButtonPress={goBack}
      rightComponent={
        showSkipButton ? (
          <TextButton
            hitSlop={skipButtonHitSlop}
            onPress={() => leave(velmoraRouteNames)}
            style={styles.skip}
            textStyle={typography.label}
          >
            Skip
          </TextButton>
        ) : undefined
      }
    />
  );
}

const styles = StyleSheet.create({ skip: { padding: scale(12) } });
