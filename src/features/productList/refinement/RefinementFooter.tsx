import { StyleSheet, View } from 'react-native';
import { footerStyle, scale } from '@/ui/base/scale';
import { TouchableBlock } from '@/ui/controls/TouchableBlock';
import { trackRefinement } from './refinementAnalytics';

export function RefinementFooter({
  onSubmit,
  disabled = false,
}: {
  onSubmit: () => void;
  disabled?: boolean;
}) {
  const submit = () => {
    trackRefinement('view results', 'click');
    onSubmit();
  };
  return (
    <View style={styles.footer}>
      <TouchableBlock
        rounded
        label="View Results"
        accessibilityLabel="View Results Button"
        disabled={disabled}
        onPress={submit}
        style={styles.button}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  footer: { ...footerStyle, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  button: { maxWidth: scale(343), height: scale(48) },
});
