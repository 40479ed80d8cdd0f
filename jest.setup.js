// What jsdom lacks of a browser. Tests of the local service may run without one.
if (typeof window !== 'undefined') {
  window.matchMedia ??= (query) => ({
    matches: false,
    media: query,
    addEventListener() {},
    removeEventListener() {},
    addListener() {},
    removeListener() {},
  });

  window.ResizeObserver ??= class {
    observe() {}
    unobserve() {}
    disconnect() {}
  };

  const util = require('node:util');
  globalThis.TextDecoder ??= util.TextDecoder;
  globalThis.TextEncoder ??= util.TextEncoder;

  // The player of vector animations draws one point when it is loaded.
  window.HTMLCanvasElement.prototype.getContext = () => ({ fillRect() {} });
}
