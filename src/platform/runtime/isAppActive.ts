import { AppState } from 'react-native';

/** Whether the app is in the foreground. */
export const isAppActive = (): boolean => AppState.currentState === 'active';
