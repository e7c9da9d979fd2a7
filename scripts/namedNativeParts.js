// For browsers. The router's files say `const native = require('react-native')`, which brings all of it to every page, lists
// and dialogs too. This makes them name what they use, and the bundler takes that alone, as for our own imports.
// Its cache doesn't notice a change of this file: build with --clear after one.
const nativeParts = require('babel-plugin-react-native-web/src/moduleMap');

function takesAll({ node }) {
  if (node.declarations?.length !== 1) return false;
  const [{ id, init }] = node.declarations;
  const isNative = init?.callee?.name === 'require' && init.arguments[0]?.value === 'react-native';
  return isNative && id.type === 'Identifier';
}

const partOf = ({ node }) => (node.computed ? undefined : node.property?.name);

module.exports = ({ types }) => ({
  visitor: {
    Program(program) {
      for (const statement of program.get('body').filter(takesAll)) {
        const [native] = statement.node.declarations;
        const uses = program.scope.getBinding(native.id.name).referencePaths.map((use) => use.parentPath);
        const parts = [...new Set(uses.map(partOf))];
        if (!parts.every((part) => nativeParts[part])) continue;
        const names = new Map(parts.map((part) => [part, program.scope.generateUidIdentifier(part)]));
        uses.forEach((use) => use.replaceWith(names.get(partOf(use))));
        native.id = types.objectPattern(
          parts.map((part) => types.objectProperty(types.identifier(part), names.get(part))),
        );
      }
    },
  },
});
