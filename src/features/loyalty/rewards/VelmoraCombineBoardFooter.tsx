import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { ScaledText } from '@/ui/base/ScaledText';
import { roundedFooterStyle, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { ActionButton } from '@/ui/controls/ActionButton';

interface Props {
  totalValue: number;
  combineDisabled: boolean;
  onCombinePress: () => void;
  onCancel: () => void;
}

export function VelmoraCombineBoardFooter({ totalValue, combineDisabled, onCombinePress, onCancel }: Props) {
  const { goBack } = useNavigation();
  const cancel = () => {
    onCancel();
    goBack();
  };
  return (
    <View style={styles.footer}>
      <View style={styles.row}>
        <ScaledText style={typography.bodyBold}>New Total</ScaledText>
        <ScaledText style={typography.bodyBold}>
          {totalValue ? `$${totalValue.toFixed(2)}` : '$--.--'}
        </ScaledText>
      </View>
      <View style={styles.row}>
        <ActionButton color="secondary" onPress={cancel} containerStyle={styles.button}>
          CANCEL
        </ActionButton>
        <ActionButton disabled={combineDisabled} onPress={onCombinePress} containerStyle={styles.button}>
          COMBINE
        </ActionButton>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  footer: {
    ...roundedFooterStyle,
    justifyContent: 'center',
    gap: scale(16),
    minHeight: scale(128),
    padding: scale(16),
  },
  row: { flexDirection: 'row', justifyContent: 'space-between', gap: scale(24) },
  button: { flex: 1, borderRadius: scale(4) },
});
