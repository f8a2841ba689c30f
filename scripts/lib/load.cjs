// Separate from run.cjs, because an old Node can't even parse an import().
module.exports = async function load(command) {
  const { describeError } = await import('./errors.mjs');
  try {
    await import(`../${command}.mjs`);
  } catch (error) {
    console.error(describeError(error));
    process.exit(1);
  }
};
