// What `import()` calls in the app. A browser gets the code that several later parts share in a file of its
// own, which the page names (see buildWeb.mjs) and which must be there before any of them.
require('expo'); // Sets up the loading.
const load = require('expo/internal/async-require-module');

const sharedCode = globalThis.document?.querySelector('meta[name="shared-code"]')?.content;

/** A language's texts and dates, in files named by its code. The first screen waits for them, and they share nothing. */
const LANGUAGE_FILE = /\/(fil|[a-z]{2}(-[a-z]{2})?)-[0-9a-f]+\.js$/;

function importPart(...request) {
  const [id, paths] = request;
  if (!sharedCode || LANGUAGE_FILE.test(paths?.[id])) return load(...request);
  load.prefetch(...request);
  return globalThis.__loadBundleAsync(sharedCode).then(() => load(...request));
}

module.exports = Object.assign(importPart, load);
