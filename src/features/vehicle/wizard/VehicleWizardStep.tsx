import type { ReactElement, ReactNode } from 'react';
import type { VehicleInProgress } from '@/core/navigation/routeParams';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { SkeletonLoading } from '@/ui/screen/SkeletonLoading';
import { VehicleWizard } from './VehicleWizard';
import { VehicleWizardHeader } from './VehicleWizardHeader';
import { VehicleWizardListSkeleton } from './VehicleWizardListSkeleton';
import { VehicleWizardStyles } from './VehicleWizardStyles';

interface Props {
  /** The name of the step's choice, such as "Year". */
  label: string;
  /** From 1 for the year to 4 for the engine. */
  currentStep: number;
  vehicle: VehicleInProgress;
  isLoading: boolean;
  skeleton?: ReactElement;
  disableButtons?: boolean;
  disableBreadcrumb?: boolean;
  /** Hides everything but the header. */
  isHidden?: boolean;
  /** Rendered above the screen. */
  popup?: ReactNode;
  /** The list of options. */
  children: ReactNode;
}

/** The screen of a step that offers a list. */
export function VehicleWizardStep({
  label,
  currentStep,
  vehicle: { id, type, year, make, model },
  isLoading,
  skeleton = <VehicleWizardListSkeleton />,
  disableButtons,
  disableBreadcrumb,
  isHidden = false,
  popup,
  children,
}: Props) {
  return (
    <ScreenLayout
      header={<VehicleWizardHeader isEditingVehicle={!!id} disableButtons={disableButtons} />}
      style={{ container: VehicleWizardStyles.contentContainer }}
      popup={popup}
    >
      <SkeletonLoading isLoading={isLoading} skeleton={skeleton}>
        {!isHidden && (
          <VehicleWizard
            label={label}
            steps={4}
            currentStep={currentStep}
            id={id}
            type={type}
            // In an edit the vehicle already has the later choices too.
            year={currentStep > 1 ? year : undefined}
            make={currentStep > 2 ? make : undefined}
            model={currentStep > 3 ? model : undefined}
            disableBreadcrumb={disableBreadcrumb}
          >
            {children}
          </VehicleWizard>
        )}
      </SkeletonLoading>
    </ScreenLayout>
  );
}
