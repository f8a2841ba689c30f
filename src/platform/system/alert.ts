// biome-ignore lint/style/noRestrictedImports: this is the wrapper for the native alert
import { Alert } from 'react-native';

export interface AlertButton {
  text: string;
  onPress?: () => void;
  style?: 'default' | 'cancel' | 'destructive';
}

/** Shows the phone's own alert, by default with the one button "OK"; every button closes it. */
export const showAlert = (title: string, message?: string, buttons?: AlertButton[]): void =>
  Alert.alert(title, message, buttons);
