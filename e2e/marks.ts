import { createHash } from 'node:crypto';
import { existsSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

/** The processes of one run share their marks as empty files in this folder. A file run by hand has none. */
const folder = process.env.JOURNEY_MARKS;
const known = new Set<string>();

const fileName = (key: string) => createHash('sha256').update(key).digest('hex');

/** Whether any process of this run has set the mark. */
export function isMarked(key: string) {
  if (folder && !known.has(key) && existsSync(join(folder, fileName(key)))) known.add(key);
  return known.has(key);
}

/** Sets a mark for the whole run. Returns true for exactly one caller: the first. */
export function mark(key: string) {
  if (known.has(key)) return false;
  known.add(key);
  try {
    if (folder) writeFileSync(join(folder, fileName(key)), '', { flag: 'wx' });
    return true;
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code === 'EEXIST') return false;
    throw error;
  }
}
