import { SectionList, StyleSheet } from 'react-native';
import { isObservable } from 'rxjs';
import { logger } from '@/core/api/logger';
import { useCleanup } from '@/core/streams/useCleanup';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { scaleFont } from '@/ui/base/scaleFont';
import { typography } from '@/ui/base/typography';
import { Touchable } from '@/ui/controls/Touchable';
import { commonStyles } from '@/ui/display/commonStyles';
import { Divider } from '@/ui/display/Divider';
import { CustomHeader } from '@/ui/screen/CustomHeader';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { DebugSectionHeader } from './DebugSectionHeader';
import { type DebugTool, debugTools } from './debugTools';

/** The menu of tools for developers and testers. */
export function DebugDashboard() {
  const cleanup = useCleanup();
  const use = ({ action }: DebugTool) => {
    const work = action();
    if (!isObservable(work)) return;
    cleanup.add(work.subscribe({ error: (error) => logger.error('A debug tool has failed', error) }));
  };
  return (
    <ScreenLayout
      header={<CustomHeader title="Debug" centerTitle />}
      style={{ container: commonStyles.pureBackground }}
    >
      <SectionList
        sections={debugTools}
        keyExtractor={({ title }) => title}
        stickySectionHeadersEnabled={false}
        // The list is short, so render it all.
        initialNumToRender={50}
        renderSectionHeader={({ section }) => <DebugSectionHeader title={section.title} />}
        renderItem={({ item }) => <Tool tool={item} onPress={() => use(item)} />}
        contentContainerStyle={styles.list}
      />
    </ScreenLayout>
  );
}

const Tool = ({ tool, onPress }: { tool: DebugTool; onPress: () => void }) => (
  <>
    <Divider />
    <Touchable onPress={onPress} style={styles.tool}>
      <ScaledText style={styles.title}>{tool.title}</ScaledText>
      <ScaledText style={styles.description}>{tool.description}</ScaledText>
    </Touchable>
  </>
);

const styles = StyleSheet.create({
  list: { paddingBottom: scale(32) },
  tool: { gap: scale(4), paddingHorizontal: scale(16), paddingVertical: scale(12) },
  title: typography.body,
  description: { fontSize: scaleFont(13), lineHeight: scale(18), color: palette.mediumVoid },
});
