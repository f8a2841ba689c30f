import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { ProgressBar } from '@/ui/display/ProgressBar';
import { OilBundleBuilderBreadcrumb, type OilBundleChoices } from './OilBundleBuilderBreadcrumb';

interface Props extends OilBundleChoices {
  steps: number;
  currentStep: number;
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** The frame of every step: the breadcrumb and the progress bar above the step's content. */
export function OilBundleBuilderWizard({ steps, currentStep, children, style, ...choices }: Props) {
  return (
    <View style={[styles.wizard, style]}>
      <View style={styles.top}>
        <OilBundleBuilderBreadcrumb {...choices} />
        <View
          accessible
          role="img"
          accessibilityLabel={`Step ${currentStep} of ${steps}`}
          style={styles.progress}
        >
          <ProgressBar steps={steps} completedSteps={currentStep} baseStyle={styles.track} />
        </View>
      </View>
      <View style={styles.content}>{children}</View>
    </View>
  );
}

// Fills the screen, and within a scroll view has the height of its content.
const fill = { flexGrow: 1, flexShrink: 1 };

const styles = StyleSheet.create({
  wizard: fill,
  top: { paddingTop: scale(8), paddingHorizontal: scale(16), gap: scale(4) },
  progress: { flexDirection: 'row' },
  // The bar's own grey disappears on a grey screen.
  track: { backgroundColor: palette.grayer },
  content: { ...fill, marginTop: scale(16) },
});
