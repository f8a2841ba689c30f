import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { useActions } from '@/core/store/useActions';
import { getVelmoraProfile } from '@/core/store/velmora';
import { useLastKnown } from '@/core/streams/useLastKnown';
import { useObservable } from '@/core/streams/useObservable';
import { fetchVelmoraProfile } from '@/core/thunks/velmoraActions';
import { ToastService } from '@/core/toasts/ToastService';
import { GasRewardsService } from './GasRewardsService';
import { VelmoBucksAccordion, type VelmoBucksAccordionProps } from './VelmoBucksAccordion';
import { VelmoraMemberEyebrow } from './VelmoraMemberEyebrow';

const actions = { fetchVelmoraProfile };

/**
 * Loads the member's profile and gas rewards. A profile that is late or fails takes only the summary with it, so that
 * the rewards and their barcodes can still be used.
 */
export function VelmoraDashLayout(
  props: Omit<VelmoBucksAccordionProps, 'velmoraProfile' | 'gasRewardsData'>,
) {
  const store = useActions(actions);
  const { loading } = useObservable(() => store.fetchVelmoraProfile(), [], {
    onError: ToastService.showErrorToast,
  });
  const profile = useLastKnown(useSelector(getVelmoraProfile));
  const { data: gasRewardsData } = useObservable(GasRewardsService.loadGasRewardsData, [profile], {
    retryOnScreenFocus: false,
  });
  return (
    <View style={styles.container}>
      {(profile || loading) && (
        <VelmoraMemberEyebrow velmoraProfile={profile} isUnderSpinner={props.couponsStatus === 'loading'} />
      )}
      <ScrollView>
        <VelmoBucksAccordion {...props} velmoraProfile={profile} gasRewardsData={gasRewardsData} />
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({ container: { flex: 1 } });
