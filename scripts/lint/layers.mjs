/** Imports in src/ point down this list, never up. Features use each other; circles are another rule's business. */
const LAYERS = ['app', 'features', 'shell', 'auth', 'ui', 'stores', 'services', 'locales', 'platform'];

const IN_SRC = /^(?:.*\/)?src\/([^/]+)\//;

/** The layer that an import leads to; -1 for packages and for what belongs to no layer. */
function targetLayer(file, source) {
  if (source.startsWith('@/')) return LAYERS.indexOf(source.split('/')[1]);
  if (!source.startsWith('.')) return -1;
  const target = new URL(source, `file://${file}`).pathname;
  return LAYERS.indexOf(IN_SRC.exec(target)?.[1]);
}

const importsPointDown = {
  create(context) {
    const file = context.filename.replaceAll('\\', '/');
    const own = LAYERS.indexOf(IN_SRC.exec(file)?.[1]);
    if (own < 0) return {};

    const check = ({ source }) => {
      if (typeof source?.value !== 'string') return;
      const target = targetLayer(file, source.value);
      if (target < 0 || target >= own) return;
      const message = `"${LAYERS[own]}" lies below "${LAYERS[target]}" and can't import from it: offer a slot, or move what both need down.`;
      context.report({ node: source, message });
    };
    return {
      ImportDeclaration: check,
      ExportNamedDeclaration: check,
      ExportAllDeclaration: check,
      ImportExpression: check,
    };
  },
};

export default { meta: { name: 'layers' }, rules: { 'imports-point-down': importsPointDown } };
