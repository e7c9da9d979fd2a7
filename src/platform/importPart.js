/**
 * What import() calls, see metro.config.js. What several parts of the app share, the bundler puts into one download
 * that the page would begin with, and that grows with every screen. The server's page names it here instead
 * (server/webApp/page.ts), and it comes along with the first part that can't do without (scripts/screenDownloads.js tells which can).
 */
const importOwn = require('expo/internal/async-require-module');

const sharedPart = globalThis.__VELMARION_SHARED_PART__;
const wholeParts = new Set(globalThis.__VELMARION_WHOLE_PARTS__);
let isSharedHere = false;

async function loadShared() {
  await globalThis.__loadBundleAsync(sharedPart);
  isSharedHere = true;
}

function importPart(moduleId, paths, moduleName) {
  if (isSharedHere || wholeParts.has(moduleId)) return importOwn(moduleId, paths, moduleName);
  if (paths?.[moduleId]) {
    importOwn.prefetch(moduleId, paths);
  } else {
    try {
      return importOwn(moduleId, paths, moduleName);
    } catch {
      // Not in the first download, so in the shared one.
    }
  }
  return loadShared().then(() => importOwn(moduleId, paths, moduleName));
}

module.exports = sharedPart ? Object.assign(importPart, importOwn) : importOwn;
