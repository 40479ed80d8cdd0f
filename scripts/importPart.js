// What `import()` calls in the app. A browser gets the code that several later parts share in a file of its
// own, which the page names (see buildWeb.mjs) and which must be there before any of them.
require('expo'); // Sets up the loading.
const load = require('expo/internal/async-require-module');

const sharedCode = globalThis.document?.querySelector('meta[name="shared-code"]');
/** The ids of the parts that need none of it, such as a language's texts: the first screen waits for those. */
const standalone = sharedCode?.dataset.notFor.split(' ').map(Number);

function importPart(...request) {
  if (!sharedCode || standalone.includes(request[0])) return load(...request);
  load.prefetch(...request);
  return globalThis.__loadBundleAsync(sharedCode.content).then(() => load(...request));
}

module.exports = Object.assign(importPart, load);
