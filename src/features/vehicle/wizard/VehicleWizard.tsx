import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { VehicleInProgress } from '@/core/navigation/routeParams';
import { ScaledText } from '@/ui/base/ScaledText';
import { ProgressBar } from '@/ui/display/ProgressBar';
import { VehicleBreadcrumb } from './VehicleBreadcrumb';
import { VehicleWizardStyles as styles } from './VehicleWizardStyles';

interface Props extends Omit<VehicleInProgress, 'engine'> {
  /** The name of the step's choice, such as "Year". */
  label: string;
  steps: number;
  currentStep: number;
  disableBreadcrumb?: boolean;
  children: ReactNode;
}

/** The frame of a step: the choices made before it, how far the user has come, and the list to choose from. */
export function VehicleWizard({ label, steps, currentStep, children, ...breadcrumb }: Props) {
  return (
    <View style={styles.contentContainer}>
      <View style={styles.view}>
        <VehicleBreadcrumb {...breadcrumb} />
        <ProgressBar steps={steps} completedSteps={currentStep} containerStyle={styles.padder} />
      </View>
      <ScaledText style={styles.label}>Step {currentStep}</ScaledText>
      <ScaledText accessibilityRole="header" style={styles.description}>
        Select {label}
      </ScaledText>
      {children}
    </View>
  );
}
