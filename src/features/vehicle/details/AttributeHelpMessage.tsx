import { StyleSheet } from 'react-native';
import { FontWeight } from '@/ui/base/fontFaces';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';

const Message = ({ before }: { before: string }) => (
  <ScaledText style={styles.message}>
    {before}
    <ScaledText style={styles.emphasis}>"Clear"</ScaledText>
    {' or editing other associated attribute values to unlock additional values for this attribute.'}
  </ScaledText>
);

/** Explains how to find an option that isn't offered. */
export const AttributeHelpMessage = () => (
  <Message before="When you select an attribute, if you don’t see the option you are looking for, please reset this selection by clicking " />
);

/** Explains why an attribute has only one option. */
export const AttributeItemHelpMessage = () => (
  <Message before="This is the only possible option for this attribute based on values selected for other attributes. Please reset this selection by clicking " />
);

const styles = StyleSheet.create({
  message: { ...typography.body, padding: scale(8), paddingBottom: scale(16), textAlign: 'center' },
  emphasis: { fontWeight: FontWeight.Bold },
});
