import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { getFontSizePercentage } from '@/core/store/appLifecycle';
import { useActions } from '@/core/store/useActions';
import { updateFontSizePercentage } from '@/core/thunks/appLifecycleActions';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { generateHitSlop, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Icon } from '@/ui/controls/Icon';
import { IconButton } from '@/ui/controls/IconButton';
import {
  DecreaseDisabledIcon,
  DecreaseIcon,
  IncreaseDisabledIcon,
  IncreaseIcon,
} from '@/ui/icons/accountIcons';
import { styles as rowStyles } from '@/ui/modals/TrayMenuItem.styles';

const smallest = 100;
const largest = 150;
const step = 25;

const actions = { updateFontSizePercentage };

/** A menu row that changes the size of all text in the app. */
export function FontSizePicker() {
  const percentage = useSelector(getFontSizePercentage);
  const { updateFontSizePercentage } = useActions(actions);
  const value = `${percentage}%`;
  const canDecrease = percentage > smallest;
  const canIncrease = percentage < largest;
  return (
    <>
      <ScaledText style={rowStyles.text}>Change Font Size</ScaledText>
      <View style={styles.control}>
        <IconButton
          accessibilityLabel="Decrease Font Size"
          disabled={!canDecrease}
          onPress={() => updateFontSizePercentage(Math.max(smallest, percentage - step))}
          hitSlop={generateHitSlop(scale(5))}
          Icon={<Icon Image={canDecrease ? DecreaseIcon : DecreaseDisabledIcon} imageSize={scale(20)} />}
          style={styles.button}
        />
        <ScaledText
          accessibilityLabel={`Font size is ${value}`}
          maxFontSizeScaleFactor={1.25}
          style={styles.value}
        >
          {value}
        </ScaledText>
        <IconButton
          accessibilityLabel="Increase Font Size"
          disabled={!canIncrease}
          onPress={() => updateFontSizePercentage(Math.min(largest, percentage + step))}
          hitSlop={generateHitSlop(scale(5))}
          Icon={<Icon Image={canIncrease ? IncreaseIcon : IncreaseDisabledIcon} imageSize={scale(20)} />}
          style={styles.button}
        />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  control: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    width: scale(110),
    marginLeft: scale(12),
  },
  button: { width: scale(20), height: scale(20), borderRadius: scale(10) },
  value: { ...typography.labelDemi, color: palette.orvaneBlack },
});
