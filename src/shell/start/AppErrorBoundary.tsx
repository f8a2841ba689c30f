import { Component, type ErrorInfo, type PropsWithChildren } from 'react';
// biome-ignore lint/style/noRestrictedImports: ScaledText needs the store, which is unmounted with the app
import { StyleSheet, Text, View } from 'react-native';
import { logger } from '@/core/api/logger';
import { isDebugMode } from '@/core/config/isDebugMode';
import { SplashScreenWrapperModule } from '@/platform/runtime/SplashScreenWrapperModule';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { DiagnosticService } from './DiagnosticService';

interface State {
  failure?: { error: unknown };
}

/** Replaces the whole app with an apology after a render error, until the app is restarted. */
export class AppErrorBoundary extends Component<PropsWithChildren, State> {
  override state: State = {};

  static getDerivedStateFromError(error: unknown): State {
    return { failure: { error } };
  }

  override componentDidCatch(error: unknown, info: ErrorInfo) {
    // The splash would cover the apology if the app fails during start-up.
    SplashScreenWrapperModule.hide();
    DiagnosticService.renderError(error, info);
    logger.error('The app failed to render', error, { ...info });
  }

  override render() {
    const { failure } = this.state;
    if (!failure) return this.props.children;
    return (
      <View style={styles.root}>
        <Text style={styles.errorMessage}>
          {isDebugMode
            ? describe(failure.error)
            : 'Something unexpected went wrong. Apologies for the inconvenience.'}
        </Text>
      </View>
    );
  }
}

function describe(error: unknown): string {
  const { name, message } = (error ?? {}) as Partial<Error>;
  return `${name || 'Error'}: ${message || String(error)}`;
}

const styles = StyleSheet.create({
  root: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: scale(16),
    backgroundColor: palette.pure,
  },
  errorMessage: { textAlign: 'center', color: palette.orvaneVoid },
});
