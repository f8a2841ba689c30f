/**
 * Changes a generated or installed source file. It throws when the text to replace is gone, so that an upgrade can't
 * drop the change unnoticed; a file that has been changed before stays as it is.
 */
function replaceOnce(source, text, replacement) {
  if (source.includes(replacement)) return source;
  if (!source.includes(text)) throw new Error(`Expected to find this code, to change it:\n${text}`);
  return source.replace(text, () => replacement);
}

module.exports = { replaceOnce };
