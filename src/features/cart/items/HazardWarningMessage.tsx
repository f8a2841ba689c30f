import { Prop65Value } from '@client/contract/commerce/cartEnums';
import { StyleSheet, View } from 'react-native';
import { buildConfig } from '@/platform/runtime/buildConfig';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useAppActions } from '@/ui/base/useAppActions';
import { Icon } from '@/ui/controls/Icon';
import { TextButton } from '@/ui/controls/TextButton';
import { HazardIcon } from '@/ui/icons/cartLineIcons';

const harms: Record<Prop65Value, string> = {
  [Prop65Value.CANCER]: 'Cancer Harm',
  [Prop65Value.REPRODUCTIVE]: 'Reproductive Harm',
  [Prop65Value.CANCER_AND_REPRODUCTIVE]: 'Cancer and Reproductive Harm',
};

/** California's Proposition 65 warning, with a link to the state's website about it. */
export function HazardWarningMessage({ prop65 }: { prop65: Prop65Value }) {
  const { createAndExecuteAppAction } = useAppActions();
  const host = buildConfig('PROP65_WARNINGS_HOST');
  return (
    <View style={styles.warning}>
      <View style={styles.row}>
        <Icon Image={HazardIcon} imageSize={scale(14)} />
        <ScaledText style={styles.harm}>
          <ScaledText style={typography.captionBold}>{'WARNING: '}</ScaledText>
          {harms[prop65]}
        </ScaledText>
      </View>
      {!!host && (
        <TextButton
          onPress={() => createAndExecuteAppAction(buildConfig('PROP65_WARNINGS_URL'))}
          style={styles.button}
          textStyle={styles.link}
          // Any larger, and the address breaks in the middle of a word.
          textProps={{ maxFontSizeScaleFactor: 1.3 }}
        >
          {host}
        </TextButton>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  warning: { marginTop: scale(4) },
  row: { flexDirection: 'row', gap: scale(4) },
  harm: { ...typography.caption, flex: 1, color: palette.mediumVoid },
  button: { alignSelf: 'flex-start', maxWidth: '100%', paddingVertical: scale(6) },
  link: { ...typography.caption, color: palette.lightBlue },
});
