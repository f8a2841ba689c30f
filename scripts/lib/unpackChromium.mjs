// Run with TMPDIR: the package unpacks into the folder for temporary files, and several processes get in its way.
import chromium from '@sparticuz/chromium';

await chromium.executablePath();
