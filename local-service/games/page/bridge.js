// A game's end of the bridge: all that it knows of the app are these messages.
const protocol = 'wexly-bridge-v1';
/** A stream that ends without "done" says nothing more. */
const SILENCE_MS = 15_000;

const waiting = new Map();
let lastId = 0;

const post = (message) => parent.postMessage({ protocol, ...message }, '*');

export const ready = new Promise((resolve) => {
  addEventListener('message', ({ source, data }) => {
    if (source !== parent || data?.protocol !== protocol) return;
    if (data.type === 'wexly:init:ack') resolve();
    else waiting.get(data.requestId)?.(data);
  });
  post({ type: 'wexly:init' });
});

/** Gives the result; nothing once `signal` has stopped it. */
export function ask(method, params = {}, { onEvent, signal } = {}) {
  const requestId = ++lastId;
  return new Promise((resolve, reject) => {
    let timer;
    function end(settle, value) {
      clearTimeout(timer);
      waiting.delete(requestId);
      settle(value);
    }
    function abort(settle, value) {
      post({ type: 'wexly:abort', requestId });
      end(settle, value);
    }
    function watch() {
      clearTimeout(timer);
      timer = setTimeout(() => abort(reject, new Error('The answer never came.')), SILENCE_MS);
    }
    waiting.set(requestId, ({ type, payload, error }) => {
      if (type === 'wexly:error') return end(reject, new Error(error.message));
      if (type === 'wexly:response') return end(resolve, payload.result);
      watch();
      onEvent?.(payload.event);
    });
    signal?.addEventListener('abort', () => abort(resolve));
    watch();
    post({ type: 'wexly:request', requestId, method, params });
  });
}
