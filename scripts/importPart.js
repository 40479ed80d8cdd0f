// What `import()` calls in the app. A browser gets the code that several later parts share in a file of its
// own, which the page names (see buildWeb.mjs) and which must be there before any of them.
require('expo'); // Sets up the loading.
const load = require('expo/internal/async-require-module');

const sharedCode = globalThis.document?.querySelector('meta[name="shared-code"]')?.content;

function importPart(...request) {
  if (!sharedCode) return load(...request);
  load.prefetch(...request);
  return globalThis.__loadBundleAsync(sharedCode).then(() => load(...request));
}

module.exports = Object.assign(importPart, load);
