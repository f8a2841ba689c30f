const { readFileSync } = require('node:fs');
const { join } = require('node:path');

/**
 * Loads the build values from environments/<name>.json. `null` marks a value that is never committed and
 * comes from the environment variable of the same name. VERSION comes from package.json.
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
      `A build for "${name}" needs these environment variables (an empty string counts as set):\n  ${missing.join('\n  ')}`,
    );
  }
  return values;
}

module.exports = { loadEnvironment };
