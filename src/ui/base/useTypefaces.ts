import { useFonts } from 'expo-font';
import { typefaces } from './typefaces';

/** True once text can be drawn; a face that can't be read falls back to the phone's own. */
export function useTypefaces() {
  const [loaded, failure] = useFonts(typefaces);
  return loaded || failure !== null;
}
