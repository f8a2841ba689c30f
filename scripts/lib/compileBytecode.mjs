import { once } from 'node:events';
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { PlainError } from './errors.mjs';
import { startProgram } from './processes.mjs';
import { root } from './project.mjs';

const compilers = { darwin: 'osx-bin/hermesc', linux: 'linux64-bin/hermesc', win32: 'win64-bin/hermesc.exe' };

/** Compiles an export's bundle for Hermes as Gradle and Xcode do, and puts the bytecode next to it. */
export async function compileBytecode(exportFolder, platform) {
  const folder = join(exportFolder, '_expo/static/js', platform);
  const [source] = readdirSync(folder).filter((file) => file.endsWith('.js'));
  const target = source.replace(/\.js$/, '.hbc');
  const compiler = startProgram(
    join(root, 'node_modules/hermes-compiler/hermesc', compilers[process.platform]),
    // With a source map, the debug information stays out of the bytecode. See `withSourceMap` in plugins/ios.js.
    ['-emit-binary', '-O', '-w', '-output-source-map', '-out', join(folder, target), join(folder, source)],
    { stdio: ['ignore', 'inherit', 'inherit'] },
  );
  const [code] = await once(compiler, 'close');
  if (code !== 0) throw new PlainError(`Hermes could not compile the ${platform} bundle: see above.`);
}
