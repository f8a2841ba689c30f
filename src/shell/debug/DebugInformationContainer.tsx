import { useMemo } from 'react';
import { SectionList, StyleSheet, View } from 'react-native';
import { from } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { useUserProfile } from '@/core/api/useUserProfile';
import { useObservable } from '@/core/streams/useObservable';
import { useValueObservable } from '@/core/streams/useValueObservable';
import { ToastService } from '@/core/toasts/ToastService';
import { copyText } from '@/platform/system/copyText';
import { marketingCloud } from '@/platform/vendors/marketingCloud';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { ActionButton } from '@/ui/controls/ActionButton';
import { commonStyles } from '@/ui/display/commonStyles';
import { Divider } from '@/ui/display/Divider';
import { CustomHeader } from '@/ui/screen/CustomHeader';
import { Loading } from '@/ui/screen/Loading';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { DebugSectionHeader } from './DebugSectionHeader';
import { type DebugInformation, getDebugInformation } from './getDebugInformation';
import { JsonTree } from './JsonTree';

/** For developers: the build's settings, the current user and the backend's status. */
export function DebugInformationContainer() {
  const profile = useUserProfile();
  const isPushAllowed = useValueObservable(() => from(marketingCloud.isPushEnabled()), [], false);
  const sections = useMemo(() => getDebugInformation(profile, isPushAllowed), [profile, isPushAllowed]);
  return (
    <ScreenLayout
      header={<CustomHeader title="Debug Information" centerTitle />}
      style={{ container: commonStyles.pureBackground }}
    >
      <SectionList
        sections={sections}
        keyExtractor={(_, index) => String(index)}
        stickySectionHeadersEnabled={false}
        renderSectionHeader={renderSectionHeader}
        renderItem={renderItem}
        ListFooterComponent={BackendConfiguration}
        contentContainerStyle={styles.list}
      />
    </ScreenLayout>
  );
}

const renderSectionHeader = ({ section }: { section: DebugInformation }) => (
  <>
    <DebugSectionHeader title={section.title} />
    <Divider />
  </>
);

const renderItem = ({ item }: { item: string }) => (
  <ScaledText selectable style={styles.value}>
    {item}
  </ScaledText>
);

function BackendConfiguration() {
  const { data, loading } = useConfig();
  return (
    <>
      <DebugSectionHeader title="Backend Configuration" />
      <View style={styles.configuration}>
        <Loading isLoading={loading}>
          <JsonTree value={data ?? {}} />
        </Loading>
        <ActionButton disabled={!data} onPress={() => copyToClipboard(JSON.stringify(data))}>
          Copy Backend Configuration
        </ActionButton>
      </View>
    </>
  );
}

const loadConfig = () => APIClient.config.getApiConfig();

const useConfig = () => useObservable(loadConfig, [], { retryOnScreenFocus: false });

async function copyToClipboard(text: string): Promise<void> {
  await copyText(text);
  ToastService.showToast('Successfully copied to clipboard');
}

const styles = StyleSheet.create({
  list: { paddingBottom: scale(32) },
  value: {
    ...typography.small,
    paddingHorizontal: scale(16),
    paddingTop: scale(8),
    color: palette.mediumVoid,
  },
  configuration: { gap: scale(16), paddingHorizontal: scale(16) },
});
