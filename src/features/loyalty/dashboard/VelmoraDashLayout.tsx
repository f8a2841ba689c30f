import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { useActions } from '@/core/store/useActions';
import { getVelmoraProfile } from '@/core/store/velmora';
import { useLastKnown } from '@/core/streams/useLastKnown';
import { useObservable } from '@/core/streams/useObservable';
import { fetchVelmoraProfile } from '@/core/thunks/velmoraActions';
import { GasRewardsService } from './GasRewardsService';
import { VelmoBucksAccordion, type VelmoBucksAccordionProps } from './VelmoBucksAccordion';
import { VelmoraMemberEyebrow } from './VelmoraMemberEyebrow';

const actions = { fetchVelmoraProfile };

/** Loads the member's profile and gas rewards, and shows nothing until there is a profile. */
export function VelmoraDashLayout(
  props: Omit<VelmoBucksAccordionProps, 'velmoraProfile' | 'gasRewardsData'>,
) {
  const store = useActions(actions);
  useObservable(() => store.fetchVelmoraProfile());
  // The store drops it after a failed reload, but a member at the register still needs the barcodes.
  const profile = useLastKnown(useSelector(getVelmoraProfile));
  const { data: gasRewardsData } = useObservable(GasRewardsService.loadGasRewardsData, [profile], {
    retryOnScreenFocus: false,
  });
  if (!profile) return null;
  return (
    <View style={styles.container}>
      <VelmoraMemberEyebrow velmoraProfile={profile} />
      <ScrollView>
        <VelmoBucksAccordion {...props} velmoraProfile={profile} gasRewardsData={gasRewardsData} />
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({ container: { flex: 1 } });
