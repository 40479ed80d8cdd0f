import { directClient } from './http';

/** A request that the test moves along by hand. */
class Line extends EventTarget {
  static open: Line;
  status = 0;
  responseText = '';
  upload = new EventTarget();
  onloadend?: () => void;
  abort = jest.fn();
  setRequestHeader() {}
  getAllResponseHeaders = () => '';
  open() {
    Line.open = this;
  }
  send() {}
}

const { XMLHttpRequest } = globalThis;
beforeEach(() => {
  jest.useFakeTimers();
  globalThis.XMLHttpRequest = Line as never;
});
afterEach(() => {
  jest.useRealTimers();
  globalThis.XMLHttpRequest = XMLHttpRequest;
});

test('a form takes as long as it moves, and ends once it stands still', async () => {
  const ended = jest.fn();
  directClient.post('https://service/form', new FormData()).catch(ended);
  await jest.advanceTimersByTimeAsync(0);
  for (let loaded = 1; loaded <= 10; loaded++) {
    await jest.advanceTimersByTimeAsync(60_000);
    Line.open.upload.dispatchEvent(new ProgressEvent('progress', { loaded, total: 10 }));
  }
  expect(ended).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(600_000);
  expect(ended).toHaveBeenCalledTimes(1);
  expect(Line.open.abort).toHaveBeenCalled();
});
