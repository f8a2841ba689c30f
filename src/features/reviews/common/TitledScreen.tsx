import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { CustomHeader } from '@/ui/screen/CustomHeader';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';

type Props = Omit<ComponentProps<typeof ScreenLayout>, 'header' | 'style'> & { title: string };

/** The frame of all review and Q&A screens. */
export const TitledScreen = ({ title, ...layout }: Props) => (
  <ScreenLayout
    {...layout}
    header={<CustomHeader title={title} centerTitle titleStyle={typography.bodyBold} />}
    style={styles}
  />
);

const styles = StyleSheet.create({
  container: { backgroundColor: palette.pure },
  scrollViewContent: { padding: scale(16) },
});
