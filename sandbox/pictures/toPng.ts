import { createHash, randomUUID } from 'node:crypto';
import { existsSync } from 'node:fs';
import { mkdir, readFile, rename, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { renderAsync } from '@resvg/resvg-js';

const cache = join(__dirname, '../../node_modules/.cache/sandbox-pictures');

/** Rasterises a drawing. The result is cached on disk, because every journey has a sandbox of its own. */
export async function toPng(svg: string, width: number): Promise<Buffer> {
  const file = join(cache, `${createHash('sha1').update(svg).digest('hex')}-${width}.png`);
  if (existsSync(file)) return readFile(file);

  const fontFiles = [
    require.resolve('@expo-google-fonts/jost/500Medium/Jost_500Medium.ttf'),
    require.resolve('@expo-google-fonts/jost/700Bold/Jost_700Bold.ttf'),
  ];
  const image = await renderAsync(svg, {
    fitTo: { mode: 'width', value: width },
    font: { fontFiles, loadSystemFonts: false },
  });
  const png = image.asPng();
  // Written under another name first, so that no other process reads half a file.
  const draft = join(cache, randomUUID());
  await mkdir(cache, { recursive: true });
  await writeFile(draft, png);
  await rename(draft, file);
  return png;
}
