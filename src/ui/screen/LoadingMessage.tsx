import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { palette } from '../base/palette';
import { ScaledText } from '../base/ScaledText';
import { scale } from '../base/scale';
import { typography } from '../base/typography';
import { Icon } from '../controls/Icon';
import { IconButton } from '../controls/IconButton';
import { ChevronLeftIcon } from '../icons/commonIcons';
import { backButtonStyles, defaultIconSize } from './BackButton';

/** How long a shopper waits before the arrow is drawn. A request can take a minute. */
const PATIENCE = 2000;

export type LoadingMessageProps = {
  message: string;
  /** Goes back; undefined while the shopper has to stay. */
  onLeave?: () => void;
};

/** The content of `LoadingScreen`. */
export const LoadingMessage = ({ message, onLeave }: LoadingMessageProps) => (
  <>
    <View style={styles.column}>
      <ActivityIndicator
        accessible={!message}
        accessibilityLabel="Loading"
        aria-hidden={!!message}
        size="large"
        color={palette.darkGray}
      />
      <ScaledText accessibilityLiveRegion="polite" style={styles.message}>
        {message}
      </ScaledText>
    </View>
    {onLeave && <CoveredBackButton onPress={onLeave} />}
  </>
);

/**
 * Stands in for the header's button, which the modal keeps the shopper from. Some screens have no header while they load,
 * and an iPhone has no back key, so that it shows an arrow of its own in the end.
 */
function CoveredBackButton({ onPress }: { onPress: () => void }) {
  const navigation = useContext(NavigationContext);
  const { top } = useSafeAreaInsets();
  const [isDrawn, setIsDrawn] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsDrawn(true), PATIENCE);
    return () => clearTimeout(timer);
  }, []);
  if (!navigation?.canGoBack()) return null;
  return (
    <IconButton
      accessibilityLabel="Go back"
      onPress={onPress}
      Icon={
        <View style={styles.arrow}>
          {isDrawn && <Icon Image={ChevronLeftIcon} imageSize={defaultIconSize} />}
        </View>
      }
      style={[backButtonStyles.insets, styles.back, { top: top + headerPadding }]}
    />
  );
}

const headerPadding = scale(8);

const styles = StyleSheet.create({
  column: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: scale(8), margin: scale(16) },
  message: { ...typography.smallLabel, textAlign: 'center' },
  arrow: { width: defaultIconSize, height: defaultIconSize },
  // Exactly over the header's button, which often shows through.
  back: { position: 'absolute', left: headerPadding },
});
