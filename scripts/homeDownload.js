// The home tab in one download. Its code lies in a part of its own and in the one that all screens share, which grows with
// every feature. What home needs of both is put together here, and the page of somebody who is signed in asks for it along
// with the app (see server/webApp/page.ts), instead of for one after the other.
const { createHash } = require('node:crypto');
const path = require('node:path');
const vm = require('node:vm');

/** What home shows at once: the screen and its texts. What is missing here comes a little later, by itself. */
const HOME = [
  'src/app/(tabs)/(home)/index.tsx',
  'src/features/capture/MyCapPhotosSection.tsx',
  'src/locales/chunks/cap.ts',
  'src/locales/chunks/messages.ts',
];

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

function createHomeDownload(files, idOf) {
  const isShared = ({ filename }) => filename.includes('/__common-');
  const shared = readModules(files.filter(isShared));
  const parts = readModules(files.filter((file) => file.metadata.isAsync || isShared(file)));
  const everything = readModules(
    files.filter(({ filename }) => !filename.includes('/__expo-metro-runtime-')),
  );

  const home = HOME.map(idOf);
  const code = withUsedModules(home, parts)
    .filter((id) => parts.has(id))
    .map((id) => `__d(${parts.get(id).code},${id},${JSON.stringify(parts.get(id).dependencies)});`);

  const imported = [...everything.values()].flatMap(({ dependencies }) =>
    Object.keys(dependencies.paths ?? {}).map(Number),
  );
  const whole = imported.filter((id) => !withUsedModules([id], parts).some((used) => shared.has(used)));
  // For src/platform/importPart.js.
  code.push(`globalThis.__VELMARION_WHOLE_PARTS__=${JSON.stringify([...new Set([...home, ...whole])])};`);
  return code.join('\n');
}

/** Adds the file to the web build. Phones have the whole app at hand, and in daily work nothing is shared. */
function withHomeDownload(config) {
  const serialize = config.serializer.customSerializer;
  async function serializeWithHome(entry, preModules, graph, options) {
    const output = await serialize(entry, preModules, graph, options);
    const { platform } = graph.transformOptions;
    if (platform !== 'web' || !output.artifacts) return output;
    const idOf = (file) =>
      options.createModuleId(path.join(options.projectRoot, file), { platform, environment: 'client' });
    const source = createHomeDownload(
      output.artifacts.filter(({ type }) => type === 'js'),
      idOf,
    );
    const home = {
      filename: `_expo/static/js/web/homeDownload-${createHash('md5').update(source).digest('hex')}.js`,
      originFilename: 'homeDownload.js',
      type: 'js',
      metadata: { isAsync: true, requires: [], modulePaths: [] },
      source,
    };
    return { ...output, artifacts: [...output.artifacts, home] };
  }
  config.serializer.customSerializer = Object.assign(serializeWithHome, serialize);
  return config;
}

module.exports = { withHomeDownload };
