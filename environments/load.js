const { readFileSync } = require('node:fs');
const { join } = require('node:path');

/**
 * The values that a build is made with: those of environments/<name>.json, where `null` marks a value that never
 * stands in the repository and comes from an environment variable of the same name. VERSION is the package's.
 */
function loadEnvironment(name = process.env.ORV_ENVIRONMENT || 'sandbox', variables = process.env) {
  const read = (file) => JSON.parse(readFileSync(join(__dirname, file), 'utf8'));
  const declared = { VERSION: read('../package.json').version, ...read(`${name}.json`) };
  const values = Object.fromEntries(
    Object.entries(declared).map(([key, value]) => [key, value ?? variables[key] ?? null]),
  );
  const missing = Object.keys(values).filter((key) => values[key] === null);
  if (missing.length > 0) {
    throw new Error(
      `A build for "${name}" needs these environment variables (an empty text counts as given):\n  ${missing.join('\n  ')}`,
    );
  }
  return values;
}

module.exports = { loadEnvironment };
