// Run with its own TMPDIR: the package unpacks into the temporary folder, where concurrent processes would
// collide.
import chromium from '@sparticuz/chromium';

await chromium.executablePath();
