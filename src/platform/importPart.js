/**
 * What import() calls, see metro.config.js. A part of the app may need code that other parts use too: that lies in files
 * which scripts/screenDownloads.js cuts and lists, and they come along with the part.
 */
const importOwn = require('expo/internal/async-require-module');

const shared = globalThis.__VELMARION_SHARED__;
/** Those for which the first screen brought all that they share. */
const wholeParts = new Set(globalThis.__VELMARION_WHOLE_PARTS__);
const filesHere = new Set();

async function loadShared(file) {
  await globalThis.__loadBundleAsync(shared.files[file]);
  filesHere.add(file);
}

function importPart(moduleId, paths, moduleName) {
  const files = wholeParts.has(moduleId) ? [] : (shared.needs[moduleId] ?? []);
  const missing = files.filter((file) => !filesHere.has(file));
  if (missing.length === 0) return importOwn(moduleId, paths, moduleName);
  importOwn.prefetch(moduleId, paths);
  return Promise.all(missing.map(loadShared)).then(() => importOwn(moduleId, paths, moduleName));
}

module.exports = shared ? Object.assign(importPart, importOwn) : importOwn;
