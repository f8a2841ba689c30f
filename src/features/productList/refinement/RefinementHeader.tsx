import { StyleSheet } from 'react-native';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { CenteredButton } from '@/ui/controls/CenteredButton';
import { CustomHeader } from '@/ui/screen/CustomHeader';

interface Props {
  label: string;
  /** The action of the back button; by default it goes back one screen. */
  abort?: () => void;
  reset: () => void;
}

export function RefinementHeader({ label, abort, reset }: Props) {
  return (
    <CustomHeader
      title={label}
      onBackButtonPress={abort}
      rightComponent={
        <CenteredButton
          accessibilityLabel="Reset Refinement"
          onPress={reset}
          style={styles.reset}
          textStyle={styles.text}
        >
          Reset
        </CenteredButton>
      }
    />
  );
}

const styles = StyleSheet.create({
  reset: { height: scale(48), paddingHorizontal: scale(8) },
  text: { ...typography.labelDemi, color: palette.mediumBlue },
});
