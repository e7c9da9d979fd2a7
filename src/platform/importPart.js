/**
 * What import() calls, see metro.config.js. A part of the app may need code that other parts use too: that lies in files
 * which scripts/screenDownloads.js cuts and lists, and they come along with the part.
 */
const importOwn = require('expo/internal/async-require-module');

const shared = globalThis.__VELMARION_SHARED__;
/** Those for which the first screen brought all that they share. */
const wholeParts = new Set(globalThis.__VELMARION_WHOLE_PARTS__);

/**
 * How often the sign-in page of a hotspot came in place of a file. Browsers run it as a script and call that loaded, so the
 * bundler's loader would never ask for the same address again.
 */
const misses = new Map();
const addressOf = (file) => (misses.has(file) ? `${file}?${misses.get(file)}` : file);

/** Fails as a file does that couldn't be downloaded. */
function missed(file) {
  misses.set(file, (misses.get(file) ?? 0) + 1);
  return Object.assign(new Error(`Something else came in place of ${file}`), { request: file });
}

async function loadShared(index) {
  const file = shared.files[index];
  await globalThis.__loadBundleAsync(addressOf(file));
  // Each says so itself.
  if (!shared.here.includes(index)) throw missed(file);
}

function importWhole(moduleId, paths, moduleName) {
  const part = importOwn(moduleId, paths, moduleName);
  const isHere = typeof part._result?.then !== 'function';
  if (isHere) return part;
  return part.catch((error) => {
    const isMissing = error?.message === `Requiring unknown module "${moduleId}".`;
    throw isMissing ? missed(paths[moduleId].split('?')[0]) : error;
  });
}

function importPart(moduleId, filesOfParts, moduleName) {
  const file = filesOfParts?.[moduleId];
  const paths = misses.has(file) ? { ...filesOfParts, [moduleId]: addressOf(file) } : filesOfParts;
  const files = wholeParts.has(moduleId) ? [] : (shared.needs[moduleId] ?? []);
  const missing = files.filter((index) => !shared.here.includes(index));
  if (missing.length === 0) return importWhole(moduleId, paths, moduleName);
  importOwn.prefetch(moduleId, paths);
  return Promise.all(missing.map(loadShared)).then(() => importWhole(moduleId, paths, moduleName));
}

module.exports = shared ? Object.assign(importPart, importOwn) : importOwn;
