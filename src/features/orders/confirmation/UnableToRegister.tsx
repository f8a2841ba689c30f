import { StyleSheet, View } from 'react-native';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';

export function UnableToRegister() {
  return (
    <View style={styles.message}>
      <ScaledText style={styles.text}>{'We could not complete registration.\u00a0'}</ScaledText>
      <ScaledText style={styles.text}>
        {'Please use the\u00a0'}
        <ScaledText
          accessibilityRole="link"
          onPress={() => NavigationService.navigate(Routes.SignUp())}
          style={styles.link}
        >
          {'Sign Up\u00a0'}
        </ScaledText>
        form to register.
      </ScaledText>
    </View>
  );
}

const styles = StyleSheet.create({
  message: { paddingVertical: scale(16) },
  text: { ...typography.body, textAlign: 'center' },
  link: { ...typography.bodyBold, textDecorationLine: 'underline' },
});
