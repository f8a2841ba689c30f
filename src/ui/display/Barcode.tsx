import JsBarcode from 'jsbarcode';
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { readBySymbols } from '@/core/texts/accessibilityUtils';
import { palette } from '../base/palette';
import { ScaledText } from '../base/ScaledText';
import { typography } from '../base/typography';

type Format = 'CODE128' | 'CODE39';

interface Props {
  code: string;
  /** The caption: the code by default, none when empty. */
  label?: string;
  format?: Format;
  /** The width of the thinnest bar. A barcode that would not fit is narrowed. */
  barWidth?: number;
  height?: number;
}

/** The blank modules that a scanner needs on each side. */
const QUIET_ZONE = 10;

/** A barcode for a store's register. A code that the format cannot hold shows as text only. */
export function Barcode({ code, label = code, format = 'CODE128', barWidth = 1.5, height = 75 }: Props) {
  const modules = useMemo(() => encode(code, format), [code, format]);
  const width = modules.length + 2 * QUIET_ZONE;
  return (
    <View style={styles.container}>
      {modules !== '' && (
        <View style={[styles.bars, { width: width * barWidth }]}>
          <Svg aria-hidden width="100%" height={height} viewBox={`0 0 ${width} 1`} preserveAspectRatio="none">
            <Path testID="barcode bars" d={outlineBars(modules)} fill={palette.black} />
          </Svg>
        </View>
      )}
      {label !== '' && (
        <ScaledText
          accessibilityLabel={label === code ? readBySymbols(code) : undefined}
          maxFontSizeScaleFactor={1.25}
          style={typography.small}
        >
          {label}
        </ScaledText>
      )}
    </View>
  );
}

/** Returns one digit per module, "1" for black, or an empty text for an invalid code. */
function encode(code: string, format: Format) {
  // Given a plain object, the library fills it instead of drawing; given `valid`, it does not throw on bad input.
  const target: { encodings?: { data: string }[] } = {};
  JsBarcode(target, code, { format, valid: () => {} });
  return target.encodings?.map(({ data }) => data).join('') ?? '';
}

const outlineBars = (modules: string) =>
  modules.replace(/0+|1+/g, (run, start: number) =>
    run.startsWith('1') ? `M${QUIET_ZONE + start} 0h${run.length}v1h-${run.length}z` : '',
  );

const styles = StyleSheet.create({
  container: { alignSelf: 'stretch', alignItems: 'center' },
  bars: { maxWidth: '100%', backgroundColor: palette.pure },
});
