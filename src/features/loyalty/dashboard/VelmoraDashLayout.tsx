import { ScrollView, StyleSheet, View } from 'react-native';
import { useActions } from '@/core/store/useActions';
import { useObservable } from '@/core/streams/useObservable';
import { fetchVelmoraProfile } from '@/core/thunks/velmoraActions';
import { ToastService } from '@/core/toasts/ToastService';
import { VelmoBucksAccordion, type VelmoBucksAccordionProps } from '../rewards/VelmoBucksAccordion';
import { GasRewardsService } from './GasRewardsService';
import { useLastLoaded } from './useLastLoaded';
import { VelmoraMemberEyebrow } from './VelmoraMemberEyebrow';

const actions = { fetchVelmoraProfile };

/**
 * Loads the member's profile and gas rewards. A profile that fails takes only the summary with it, so that the
 * rewards and their barcodes can still be used.
 */
export function VelmoraDashLayout(
  props: Omit<VelmoBucksAccordionProps, 'velmoraProfile' | 'gasRewardsData'>,
) {
  const store = useActions(actions);
  const { data, error } = useObservable(() => store.fetchVelmoraProfile(), [], {
    onError: ToastService.showErrorToast,
  });
  const profile = useLastLoaded(data);
  const { data: gasRewardsData } = useObservable(GasRewardsService.loadGasRewardsData, [profile], {
    retryOnScreenFocus: false,
  });
  if (!profile && !error) return null;
  return (
    <View style={styles.container}>
      {profile && <VelmoraMemberEyebrow velmoraProfile={profile} />}
      <ScrollView>
        <VelmoBucksAccordion {...props} velmoraProfile={profile} gasRewardsData={gasRewardsData} />
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({ container: { flex: 1 } });
