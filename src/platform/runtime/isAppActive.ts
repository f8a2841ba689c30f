import { AppState } from 'react-native';

/** Whether the user has the app before him. */
export const isAppActive = (): boolean => AppState.currentState === 'active';
