// How the web app is cut into downloads. The bundler gives each screen's code a file of its own, and puts all that several
// of them use into one more, which grows with every feature. Here that one is cut by who uses it, so that a screen waits for
// what it needs and for little else. The screens that people open by a link or a reload come in one download each, put
// together here: their page asks for it along with the app (see server/webApp/firstDownloads.ts).
const { createHash } = require('node:crypto');
const path = require('node:path');
const vm = require('node:vm');

const FIRST_SCREENS = require('./firstScreens.json');

const FOLDER = '_expo/static/js/web';
/** What the app stands on, in a download of its own: it runs while the app's code is still on its way. */
const LIBRARIES = [
  'node_modules/react-dom/client.js',
  'node_modules/react-native-web/dist/exports/Animated/index.js',
  'node_modules/expo-router/react-navigation.js',
];
/** One more file costs a screen as much as this many characters of code that it doesn't need. */
const COST_OF_A_FILE = 30_000;

/** The code of built files by their modules' numbers. */
function readCode(files) {
  const code = new Map();
  const runtime = {
    __d: (factory, id, dependencies) =>
      code.set(id, `__d(${String(factory)},${id},${JSON.stringify(dependencies)});`),
    __r: () => {},
  };
  for (const { source } of files) vm.runInNewContext(source, runtime);
  return code;
}

/** What each module uses at once, and which modules come through import(), by number. */
function readImports(graph, idOf) {
  const used = new Map();
  const imported = new Set();
  for (const [file, { dependencies }] of graph.dependencies) {
    const ids = [];
    for (const { absolutePath, data } of dependencies.values()) {
      if (!absolutePath) continue;
      if (data.data.asyncType) imported.add(idOf(absolutePath));
      else ids.push(idOf(absolutePath));
    }
    used.set(idOf(file), ids);
  }
  return { used, imported: [...imported] };
}

/** Those of the given modules, and of all that they use at once, that the given code has. */
function withUsed(ids, used, code) {
  const found = new Set(ids.filter((id) => code.has(id)));
  // Going through a set reaches what is added on the way, too.
  for (const id of found) for (const usedId of used.get(id) ?? []) if (code.has(usedId)) found.add(usedId);
  return [...found];
}

/** Puts modules with the same or nearly the same users together. `needs` has for each import() the shared modules it wants. */
function cutShared(needs, shared) {
  const usersOf = new Map([...shared.keys()].map((id) => [id, []]));
  for (const [user, ids] of needs) for (const id of ids) usersOf.get(id).push(user);
  const piles = new Map();
  for (const [id, users] of usersOf) {
    const pile = piles.get(String(users)) ?? { ids: [], size: 0, users: new Set(users) };
    pile.ids.push(id);
    pile.size += shared.get(id).length;
    piles.set(String(users), pile);
  }

  const files = [];
  for (const pile of [...piles.values()].sort((a, b) => b.users.size - a.users.size || b.size - a.size)) {
    const gains = files.map((file) => {
      const both = [...pile.users].filter((user) => file.users.has(user)).length;
      const unneeded = pile.size * (file.users.size - both) + file.size * (pile.users.size - both);
      return both * COST_OF_A_FILE - unneeded;
    });
    const best = Math.max(0, ...gains);
    if (best === 0) {
      files.push(pile);
      continue;
    }
    const file = files[gains.indexOf(best)];
    file.ids.push(...pile.ids);
    file.size += pile.size;
    pile.users.forEach((user) => file.users.add(user));
  }
  return files;
}

function download(name, source, metadata = { isAsync: true, requires: [], modulePaths: [] }) {
  const hash = createHash('md5').update(source).digest('hex');
  return {
    filename: `${FOLDER}/${name}-${hash}.js`,
    originFilename: `${name}.js`,
    type: 'js',
    metadata,
    source,
  };
}

/** The shared files, and for each import() by number which of them it wants. */
function makeShared(needs, shared) {
  const cuts = cutShared(needs, shared);
  const files = cuts.map(({ ids }, index) => {
    const isHere = `__VELMARION_SHARED__.here.push(${index});`;
    return download('shared', [...ids.map((id) => shared.get(id)), isHere].join('\n'));
  });
  const wanted = [...needs]
    .filter(([, ids]) => ids.length > 0)
    .map(([id]) => [id, cuts.flatMap(({ users }, index) => (users.has(id) ? [index] : []))]);
  const needed = Object.fromEntries(wanted);
  const index = { files: files.map(({ filename }) => `/${filename}`), needs: needed, here: [] };
  return { files, index };
}

/** All that a first screen uses at once, whosever it is. */
function makeFirstScreen({ name, modules }, { idOf, used, parts, needs }) {
  const files = modules.map((file) => path.resolve(__dirname, '..', file));
  const ids = withUsed(files.map(idOf), used, parts);
  const whole = [...needs].filter(([, wanted]) => wanted.every((id) => ids.includes(id))).map(([id]) => id);
  const texts = modules.flatMap((file) => /^src\/locales\/chunks\/(.+)\.ts$/.exec(file)?.[1] ?? []);
  const code = [
    ...ids.map((id) => parts.get(id)),
    // For src/platform/importPart.js.
    `globalThis.__VELMARION_WHOLE_PARTS__=${JSON.stringify(whole)};`,
    // For src/app/_layout.tsx.
    `globalThis.__VELMARION_FIRST_TEXTS__=${JSON.stringify(texts)};`,
  ];
  return download(`first-${name}`, code.join('\n'));
}

/** In place of the app's first file two, of which the libraries' one comes first. */
function cutLibraries(app, { idOf, used }) {
  const code = readCode([app]);
  const libraries = LIBRARIES.map((file) => idOf(path.resolve(__dirname, '..', file))).filter((id) =>
    code.has(id),
  );
  const ids = withUsed(libraries, used, code);
  const run = libraries.map((id) => `__r(${id});`);
  const first = download('libraries', [...ids.map((id) => code.get(id)), ...run].join('\n'), app.metadata);
  ids.forEach((id) => code.delete(id));
  const runApp = app.source.match(/^__r\(\d+\);/gm);
  const rest = download('index', [...code.values(), ...runApp].join('\n'), {
    ...app.metadata,
    requires: [...app.metadata.requires, first.filename],
  });
  return [first, rest];
}

/** The built files, with others in place of the one that all share and of the app's first one. */
function cutDownloads(built, graph, idOf) {
  const scripts = built.filter(({ type }) => type === 'js');
  const find = (name) => scripts.find(({ filename }) => filename.includes(`/${name}-`));
  const common = find('__common');
  const runtime = find('__expo-metro-runtime');

  const shared = readCode([common]);
  const parts = readCode(scripts.filter((file) => file.metadata.isAsync || file === common));
  const { used, imported } = readImports(graph, idOf);
  const needs = new Map(
    imported.map((id) => [id, withUsed([id], used, parts).filter((usedId) => shared.has(usedId))]),
  );
  const { files, index } = makeShared(needs, shared);
  const screens = FIRST_SCREENS.map((screen) => makeFirstScreen(screen, { idOf, used, parts, needs }));

  // For src/platform/importPart.js. The runtime is the first script of every page.
  const listing = `globalThis.__VELMARION_SHARED__=${JSON.stringify(index)};\n`;
  const newRuntime = download('__expo-metro-runtime', listing + runtime.source, runtime.metadata);
  const newNames = { [common.filename]: [], [runtime.filename]: [newRuntime.filename] };
  const others = built.filter((file) => file !== common && file !== runtime);
  for (const { metadata } of others) {
    metadata.requires = metadata.requires?.flatMap((name) => newNames[name] ?? [name]);
  }
  const app = others.find(({ metadata, filename }) => !metadata.isAsync && filename.includes('/index-'));
  const later = others.filter((file) => file !== app);
  return [newRuntime, ...cutLibraries(app, { idOf, used }), ...later, ...files, ...screens];
}

/** For the web build only. Phones have the whole app at hand, and in daily work nothing is shared. */
function withScreenDownloads(config) {
  const serialize = config.serializer.customSerializer;
  async function serializeInDownloads(entry, preModules, graph, options) {
    const output = await serialize(entry, preModules, graph, options);
    const { platform } = graph.transformOptions;
    if (platform !== 'web' || !output.artifacts) return output;
    const idOf = (file) => options.createModuleId(file, { platform, environment: 'client' });
    return { ...output, artifacts: cutDownloads(output.artifacts, graph, idOf) };
  }
  config.serializer.customSerializer = Object.assign(serializeInDownloads, serialize);
  return config;
}

module.exports = { cutShared, withScreenDownloads };
