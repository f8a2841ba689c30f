import { useFonts } from 'expo-font';
import { typefaces } from './typefaces';

/** True once text can be rendered; a face that fails to load falls back to the system font. */
export function useTypefaces() {
  const [loaded, failure] = useFonts(typefaces);
  return loaded || failure !== null;
}
