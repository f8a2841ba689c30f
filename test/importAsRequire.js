/** For Babel: jest runs `import()` only with experimental modules of Node, so it becomes a late `require`. */
module.exports = ({ template }) => ({
  name: 'import-as-require',
  visitor: {
    Import({ parentPath }) {
      const load = template.expression('Promise.resolve().then(() => require(FILE))');
      parentPath.replaceWith(load({ FILE: parentPath.node.arguments[0] }));
    },
  },
});
