/*
 * Recognises the text in a picture with a different native reader on each OS, and brings both
 * results into the same shape of blocks, lines and words. The picture is used up: its file goes
 * whether the reading succeeds or fails.
 */
import { phoneOS } from './phone';

/** Printed text, word by word. */
export type TextBlock = { lines: { elements: { value: string }[] }[] };

/** Reads the text in a picture file, and deletes the file. */
export async function readPrintedText(picture: string): Promise<TextBlock[]> {
  const { File } = await import('expo-file-system');
  try {
    // Keep the `await`: without it, `finally` would delete the file while the reader is still at
    // work.
    return await (phoneOS === 'ios' ? readOnIos(picture) : readOnAndroid(picture));
  } finally {
    new File(picture).delete();
  }
}

async function readOnIos(picture: string): Promise<TextBlock[]> {
  const { requireNativeModule } = await import('expo');
  const { readLines } = requireNativeModule<{ readLines: (uri: string) => Promise<string[]> }>('PrintedText');
  const lines = await readLines(picture);
  // iOS returns whole lines, so they form a single block and are split at spaces: "TOTAL 4.50"
  // becomes the elements "TOTAL" and "4.50".
  return [{ lines: lines.map((line) => ({ elements: line.split(' ').map((value) => ({ value })) })) }];
}

async function readOnAndroid(picture: string): Promise<TextBlock[]> {
  const { default: TextRecognition } = await import('@react-native-ml-kit/text-recognition');
  const { blocks } = await TextRecognition.recognize(picture);
  return blocks.map(({ lines }) => ({
    lines: lines.map(({ elements }) => ({ elements: elements.map(({ text }) => ({ value: text })) })),
  }));
}
