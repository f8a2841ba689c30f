import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { scale } from '@/ui/base/scale';
import { Divider } from '@/ui/display/Divider';
import { GasRewardsCurrentBalance } from './GasRewardsCurrentBalance';
import { GasRewardsInstructions } from './GasRewardsInstructions';
import type { GasRewardsData } from './GasRewardsService';
import { VelmoraDisclaimerText } from './VelmoraDisclaimerText';

/** The body of the dashboard's gas rewards section. */
export const GasRewards = memo(function GasRewards({ gasRewardsData }: { gasRewardsData: GasRewardsData }) {
  if (!gasRewardsData.balance) return null;
  return (
    <>
      <GasRewardsCurrentBalance balance={gasRewardsData.balance} />
      <VelmoraDisclaimerText config={gasRewardsData.config} />
      <Divider style={styles.divider} />
      <GasRewardsInstructions gasRewardsData={gasRewardsData} />
    </>
  );
});

const styles = StyleSheet.create({ divider: { marginVertical: scale(16) } });
