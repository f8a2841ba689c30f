import { Platform } from 'react-native';

/** The role of a picker's open list. In a browser a combobox is only the field, and cannot hold the choices. */
export const choicesRole = Platform.OS === 'web' ? 'radiogroup' : 'combobox';
