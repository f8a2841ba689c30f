import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { outdated$ } from '@/core/streams/useRestartOnFocus';
import { ToastService } from '@/core/toasts/ToastService';
import { ErrorPlaceholder } from '../base/ErrorPlaceholder';
import { ScaledText } from '../base/ScaledText';
import { scale } from '../base/scale';
import { typography } from '../base/typography';
import { ActionButton } from '../controls/ActionButton';

interface Props {
  /** What has gone wrong, if no toast tells it. Null if a text above the button already does. */
  message?: string | null;
  /** The failure, for a load that has no spinner when it is repeated: the button has one until the next outcome. */
  error?: Error;
  /** By default, the open screen loads again whatever it has failed to load. */
  onPress?: () => void;
}

/** Takes the place of what couldn't be loaded: an empty list or "not found" would be untrue. */
export function TryAgain({ message, error, onPress = () => outdated$.next() }: Props) {
  const [repeated, setRepeated] = useState<Error>();
  return (
    <View style={styles.container}>
      {message && <ErrorPlaceholder errorMessage={message} style={styles.message} />}
      {/* A toast is soon gone. */}
      {message === undefined && <ScaledText style={styles.reason}>We could not load this.</ScaledText>}
      <ActionButton
        isLoading={!!error && repeated === error}
        onPress={() => {
          setRepeated(error);
          ToastService.setActiveToast(undefined);
          onPress();
        }}
      >
        Try Again
      </ActionButton>
    </View>
  );
}

const styles = StyleSheet.create({
  container: { alignItems: 'center', gap: scale(16), padding: scale(16) },
  reason: { ...typography.body, textAlign: 'center' },
  message: { alignSelf: 'stretch', marginTop: 0 },
});
