// The screens that people open by a link or a reload, each in one download. A screen's code lies in a part of its own and in
// the one that all screens share, which grows with every feature. What it needs of both is put together here, and its page
// asks for that along with the app (see server/webApp/page.ts), instead of for one after the other.
const { createHash } = require('node:crypto');
const path = require('node:path');
const vm = require('node:vm');

const FIRST_SCREENS = require('./firstScreens.json');

/** The modules of built files by their number, each with its code and what it uses. */
function readModules(files) {
  const modules = new Map();
  const runtime = {
    __d: (factory, id, dependencies) => modules.set(id, { code: String(factory), dependencies }),
    __r: () => {},
  };
  for (const { source } of files) vm.runInNewContext(source, runtime);
  return modules;
}

/** The numbers of the given modules and of all that they use, without what comes in a download of its own. */
function withUsedModules(ids, modules) {
  const found = new Set(ids);
  // Going through a set reaches what is added on the way, too.
  for (const id of found) {
    const { paths = {}, ...used } = modules.get(id)?.dependencies ?? {};
    for (const usedId of Object.values(used)) if (!(usedId in paths)) found.add(usedId);
  }
  return [...found];
}

/** The code of each first screen by the screen's name. */
function createScreenDownloads(files, idOf) {
  const isShared = ({ filename }) => filename.includes('/__common-');
  const shared = readModules(files.filter(isShared));
  const parts = readModules(files.filter((file) => file.metadata.isAsync || isShared(file)));
  const everything = readModules(
    files.filter(({ filename }) => !filename.includes('/__expo-metro-runtime-')),
  );
  const imported = [...everything.values()].flatMap(({ dependencies }) =>
    Object.keys(dependencies.paths ?? {}).map(Number),
  );
  const whole = imported.filter((id) => !withUsedModules([id], parts).some((used) => shared.has(used)));

  return FIRST_SCREENS.map(({ name, modules }) => {
    const screen = modules.map(idOf);
    const code = withUsedModules(screen, parts)
      .filter((id) => parts.has(id))
      .map((id) => `__d(${parts.get(id).code},${id},${JSON.stringify(parts.get(id).dependencies)});`);
    // For src/platform/importPart.js.
    code.push(`globalThis.__VELMARION_WHOLE_PARTS__=${JSON.stringify([...new Set([...screen, ...whole])])};`);
    // For src/app/_layout.tsx.
    const texts = modules.flatMap((file) => /^src\/locales\/chunks\/(.+)\.ts$/.exec(file)?.[1] ?? []);
    code.push(`globalThis.__VELMARION_FIRST_TEXTS__=${JSON.stringify(texts)};`);
    return { name, source: code.join('\n') };
  });
}

/** Adds the files to the web build. Phones have the whole app at hand, and in daily work nothing is shared. */
function withScreenDownloads(config) {
  const serialize = config.serializer.customSerializer;
  async function serializeWithScreens(entry, preModules, graph, options) {
    const output = await serialize(entry, preModules, graph, options);
    const { platform } = graph.transformOptions;
    if (platform !== 'web' || !output.artifacts) return output;
    const idOf = (file) =>
      options.createModuleId(path.join(options.projectRoot, file), { platform, environment: 'client' });
    const screens = createScreenDownloads(
      output.artifacts.filter(({ type }) => type === 'js'),
      idOf,
    ).map(({ name, source }) => ({
      filename: `_expo/static/js/web/first-${name}-${createHash('md5').update(source).digest('hex')}.js`,
      originFilename: `first-${name}.js`,
      type: 'js',
      metadata: { isAsync: true, requires: [], modulePaths: [] },
      source,
    }));
    return { ...output, artifacts: [...output.artifacts, ...screens] };
  }
  config.serializer.customSerializer = Object.assign(serializeWithScreens, serialize);
  return config;
}

module.exports = { withScreenDownloads };
