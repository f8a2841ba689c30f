import type { PropsWithChildren } from 'react';
import { commonStyles } from '@/ui/display/commonStyles';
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
    style={{ container: commonStyles.pureBackground, scrollViewContent: flowStyles.content }}
  >
    {children}
  </ScreenLayout>
);
