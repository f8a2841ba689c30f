/** Printed text, word by word. */
export type TextBlock = { lines: { elements: { value: string }[] }[] };

/** Reads the text in a picture file, and deletes the file. */
export async function readPrintedText(picture: string): Promise<TextBlock[]> {
  const [{ default: TextRecognition }, { File }] = await Promise.all([
    import('@react-native-ml-kit/text-recognition'),
    import('expo-file-system'),
  ]);
  try {
    const { blocks } = await TextRecognition.recognize(picture);
    return blocks.map(({ lines }) => ({
      lines: lines.map(({ elements }) => ({ elements: elements.map(({ text }) => ({ value: text })) })),
    }));
  } finally {
    new File(picture).delete();
  }
}
