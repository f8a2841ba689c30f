import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { NavigationService } from '@/core/navigation/NavigationService';
import { passwordResetSequence } from '@/core/navigation/routeSequences';
import { getRouteBeforeRouteSequence } from '@/core/navigation/routeStack';
import { HeaderButton } from '@/ui/controls/HeaderButton';
import { CustomHeader } from '@/ui/screen/CustomHeader';
import { Loading } from '@/ui/screen/Loading';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { identityPageStyle } from '../signIn/identityStyles';
import { useOpenRoutes } from '../signIn/useOpenRoutes';

interface Props {
  isLoading?: boolean;
  mustFinish?: boolean;
  withoutCancelButton?: boolean;
  children: ReactNode;
}

/** The frame of all password reset screens. "Cancel" leaves the whole flow. */
export function PasswordResetContainer({
  isLoading = false,
  mustFinish,
  withoutCancelButton = false,
  children,
}: Props) {
  const getRoutes = useOpenRoutes();
  const cancel = () =>
    NavigationService.returnTo(getRouteBeforeRouteSequence(getRoutes(), {}, passwordResetSequence));
  return (
    <ScreenLayout
      withScrollView
      header={<PasswordResetHeader onCancel={cancel} withoutCancelButton={withoutCancelButton} />}
      style={identityPageStyle}
    >
      <Loading isLoading={isLoading} mustFinish={mustFinish} noUnmount noUnmountStyle={styles.dimmed}>
        {children}
      </Loading>
    </ScreenLayout>
  );
}

type PasswordResetHeaderProps = { onCancel: () => void; withoutCancelButton: boolean };

function PasswordResetHeader({ onCancel, withoutCancelButton }: PasswordResetHeaderProps) {
  if (withoutCancelButton) return <CustomHeader />;
  return (
    <CustomHeader
      rightComponent={<HeaderButton label="Cancel" accessibilityLabel="Cancel Button" onPress={onCancel} />}
    />
  );
}

const styles = StyleSheet.create({ dimmed: { opacity: 0.5 } });
