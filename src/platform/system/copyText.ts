/** Puts a text on the clipboard. */
export async function copyText(text: string): Promise<void> {
  await (await import('expo-clipboard')).setStringAsync(text);
}
