import { StyleSheet } from 'react-native';
import { palette } from '@/ui/base/palette';
import { HeaderButton } from '@/ui/controls/HeaderButton';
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
        <HeaderButton
          label="Reset"
          accessibilityLabel="Reset Refinement"
          onPress={reset}
          textStyle={styles.reset}
        />
      }
    />
  );
}

const styles = StyleSheet.create({ reset: { color: palette.mediumBlue } });
