/** Babel plugin that turns `import()` into a deferred `require`: Jest supports it only with experimental ES modules. */
module.exports = ({ template }) => ({
  name: 'import-as-require',
  visitor: {
    Import({ parentPath }) {
      const load = template.expression('Promise.resolve().then(() => require(FILE))');
      parentPath.replaceWith(load({ FILE: parentPath.node.arguments[0] }));
    },
  },
});
