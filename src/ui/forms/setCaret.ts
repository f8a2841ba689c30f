import type { TextInput } from 'react-native';

export const setCaret = (input: TextInput, position: number) => input.setSelection(position, position);
