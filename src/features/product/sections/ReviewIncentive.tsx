import { StyleSheet } from 'react-native';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { useFlag } from '@/core/flags/useFlag';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useAppActions } from '@/ui/base/useAppActions';

type Incentive = { text?: string; rulesLink?: string };

const noIncentive: Incentive = {};

/** What a shopper can win by writing a review, while such a campaign runs. */
export function ReviewIncentive() {
  const incentive = useFlag<Incentive>(LaunchDarklyFlags.ConfigureWriteAProductReviewIncentive, noIncentive);
  const { createAndExecuteAppAction } = useAppActions();
  if (!incentive || Object.keys(incentive).length === 0) return null;
  return (
    <ScaledText style={styles.text}>
      {incentive.text}{' '}
      <ScaledText
        accessibilityRole="link"
        accessibilityLabel="Velmora Terms"
        onPress={() => createAndExecuteAppAction(incentive.rulesLink)}
        style={styles.link}
      >
        View Conditions
      </ScaledText>
    </ScaledText>
  );
}

const styles = StyleSheet.create({
  text: { ...typography.bodyDemi, marginTop: scale(16), marginHorizontal: scale(16), textAlign: 'center' },
  link: { fontWeight: FontWeight.Demi, color: palette.darkBlue, textDecorationLine: 'underline' },
});
