import { ScrollView, StyleSheet, View } from 'react-native';
import { useActions } from '@/core/store/useActions';
import { useObservable } from '@/core/streams/useObservable';
import { fetchVelmoraProfile } from '@/core/thunks/velmoraActions';
import { scale } from '@/ui/base/scale';
import { VelmoBucksAccordion, type VelmoBucksAccordionProps } from '../rewards/VelmoBucksAccordion';
import { GasRewardsService } from './GasRewardsService';
import { VelmoraMemberEyebrow } from './VelmoraMemberEyebrow';

const actions = { fetchVelmoraProfile };

/** Loads the member's profile and gas rewards, and shows nothing until the profile is there. */
export function VelmoraDashLayout(
  props: Omit<VelmoBucksAccordionProps, 'velmoraProfile' | 'gasRewardsData'>,
) {
  const store = useActions(actions);
  const { data: profile } = useObservable(() => store.fetchVelmoraProfile());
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

const styles = StyleSheet.create({ container: { flex: 1, marginTop: -scale(16) } });
