import { StyleSheet, View } from 'react-native';
import { getFormattedNational } from '@/core/texts/phoneUtils';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useAppActions } from '@/ui/base/useAppActions';
import { ActionButton } from '@/ui/controls/ActionButton';
import type { GasRewardsData } from './GasRewardsService';
import { GAS_REWARDS_DETAILS_URL } from './velmoraUtils';

const formatPhoneNumber = (phone: string) =>
  getFormattedNational(phone).replace(/[()]/g, '').replace('-', ' ');

/** The code to type at the pump: "GAS" on a keypad, then the member's phone number. */
export function GasRewardsInstructions({ gasRewardsData }: { gasRewardsData: GasRewardsData }) {
  const { createAndExecuteAppAction } = useAppActions();
  return (
    <View>
      <ScaledText accessibilityRole="header" style={typography.bodyDemi}>
        How to Redeem Gas Rewards
      </ScaledText>
      <ScaledText style={typography.small}>Enter the code below at the pump:</ScaledText>
      <View style={styles.code}>
        <GasRewardsCouponChunk chunk="427" label="'GAS'" dividerAlignment="right" />
        <GasRewardsCouponChunk
          chunk={formatPhoneNumber(gasRewardsData.phoneNumber)}
          label="VL Phone Number"
        />
      </View>
      <ActionButton
        fullWidth
        color="diminished"
        onPress={() => createAndExecuteAppAction(GAS_REWARDS_DETAILS_URL)}
        containerStyle={styles.button}
      >
        Learn More
      </ActionButton>
    </View>
  );
}

type ChunkProps = { chunk: string; label: string; dividerAlignment?: 'left' | 'right' };

const GasRewardsCouponChunk = ({ chunk, label, dividerAlignment = 'left' }: ChunkProps) => (
  <View accessible style={dividerAlignment === 'right' && styles.alignedRight}>
    <ScaledText style={typography.bodyDemi}>{chunk}</ScaledText>
    <View style={styles.rule} />
    <View style={styles.tick} />
    <ScaledText style={styles.label}>{label}</ScaledText>
  </View>
);

const styles = StyleSheet.create({
  code: {
    flexDirection: 'row',
    justifyContent: 'center',
    gap: scale(6),
    marginVertical: scale(16),
    padding: scale(12),
    borderWidth: scale(2),
    borderRadius: scale(4),
    borderStyle: 'dashed',
    borderColor: palette.mildGray,
  },
  alignedRight: { alignItems: 'flex-end' },
  rule: { alignSelf: 'stretch', height: 1, backgroundColor: palette.darkGray },
  tick: { width: 1, height: scale(3), backgroundColor: palette.darkGray },
  label: { ...typography.small, fontWeight: FontWeight.Book, color: palette.mediumVoid },
  button: { borderRadius: scale(4) },
});
