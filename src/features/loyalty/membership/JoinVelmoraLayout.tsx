import type { PropsWithChildren } from 'react';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { flowStyles } from './flowStyles';
import { JoinVelmoraHeader } from './JoinVelmoraHeader';

/** The frame of each step of joining or linking a membership. */
export const JoinVelmoraLayout = ({
  showSkipButton,
  children,
}: PropsWithChildren<{ showSkipButton?: boolean }>) => (
  <ScreenLayout
    withScrollView
    header={<JoinVelmoraHeader showSkipButton={showSkipButton} />}
    style={{ container: flowStyles.screen, scrollViewContent: flowStyles.content }}
  >
    {children}
  </ScreenLayout>
);
