/** Imports in src/ point down these lists, never up. */
const LAYERS = ['app', 'features', 'shell', 'auth', 'ui', 'stores', 'services', 'locales', 'platform'];
const FEATURES = [
  'dev',
  'home',
  'settings',
  'games',
  'basics',
  'training',
  'gameKit',
  'study',
  'lesson',
  'lessonCards',
  'exercises',
  'course',
  'tutor',
  'listening',
  'lessonKit',
  'courseContent',
  'capture',
  'dictionary',
  'wordLists',
  'words',
];

const IN_SRC = /^(?:.*\/)?src\/([^/]+)\/(?:([^/]+)\/)?/;

/** Where a file or an import stands in the lists; -1 for packages and for what belongs to none. */
function placeOf(path) {
  const [, layer, feature] = IN_SRC.exec(path) ?? [];
  return { layer: LAYERS.indexOf(layer), feature: layer === 'features' ? FEATURES.indexOf(feature) : -1 };
}

function targetPath(file, source) {
  if (source.startsWith('@/')) return `src/${source.slice(2)}`;
  return source.startsWith('.') ? new URL(source, `file://${file}`).pathname : '';
}

const importsPointDown = {
  create(context) {
    const file = context.filename.replaceAll('\\', '/');
    const own = placeOf(file);
    if (own.layer < 0) return {};
    const feature = /\/src\/features\/([^/]+)\//.exec(file)?.[1];
    if (feature && own.feature < 0) {
      const message = `Name the feature "${feature}" at its place in scripts/lint/layers.mjs.`;
      return { Program: (node) => context.report({ node, message }) };
    }
    // Tests put together what they need.
    const isTest = /\.test\.tsx?$/.test(file);

    const check = ({ source }) => {
      if (typeof source?.value !== 'string') return;
      const target = placeOf(targetPath(file, source.value));
      const isUp =
        (target.layer >= 0 && target.layer < own.layer) ||
        (!isTest && target.feature >= 0 && target.feature < own.feature);
      if (!isUp) return;
      const [from, to] =
        target.layer < own.layer
          ? [LAYERS[own.layer], LAYERS[target.layer]]
          : [FEATURES[own.feature], FEATURES[target.feature]];
      const message = `"${from}" lies below "${to}" and can't import from it: offer a slot, or move what both need down.`;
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
