import { useFocusEffect } from '@react-navigation/native';
import { type ReactNode, useCallback } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSelector } from 'react-redux';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { getIsGarageLoaded, getVehicle } from '@/core/store/garage';
import type { RootState } from '@/core/store/RootState';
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
  useLeaveWithoutVehicle(choices.vehicleId);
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

/** The products' fitment leads to the garage. Whoever edits or removes the bundle's vehicle there starts over. */
function useLeaveWithoutVehicle(vehicleId: string | undefined) {
  const isGone = useSelector(
    (state: RootState) => !!vehicleId && getIsGarageLoaded(state) && !getVehicle(state, vehicleId),
  );
  useFocusEffect(
    useCallback(() => {
      if (isGone) NavigationService.navigate(Routes.OilBundleBuilderSelectVehicle({}));
    }, [isGone]),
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
