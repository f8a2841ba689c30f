import { StyleSheet, View } from 'react-native';
import { ScaledText } from '@/ui/base/ScaledText';
import { outlinedBox, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { inaccessible } from '@/ui/controls/viewUtils';
import { ScaledTextInput } from '@/ui/forms/ScaledTextInput';

const label = 'Card Nickname (Optional)';

export function NicknameField({ value, onChange }: { value: string; onChange: (nickName: string) => void }) {
  return (
    <View style={styles.field}>
      <ScaledText {...inaccessible()} style={typography.smallDemi}>
        {label}
      </ScaledText>
      <ScaledTextInput
        value={value}
        onChangeText={onChange}
        placeholder="Enter Card Nickname"
        accessibilityLabel={label}
        privacy="mask"
        returnKeyType="done"
        style={styles.input}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  field: { gap: scale(8), marginBottom: scale(16) },
  input: {
    ...typography.smallLabel,
    ...outlinedBox,
    height: scale(48),
    paddingHorizontal: scale(16),
  },
});
