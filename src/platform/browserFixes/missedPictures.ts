import { Image, type ImageProps } from 'expo-image';
import { cloneElement, type ReactElement } from 'react';

// On a phone, a picture that can't be had leaves its place empty, and one that was missed without a network comes with
// it. A browser puts its own sign there, and the component gives the picture up.
for (const outcome of ['error', 'load']) {
  document.addEventListener(
    outcome,
    ({ target }) => {
      if (target instanceof HTMLImageElement) target.style.visibility = outcome === 'error' ? 'hidden' : '';
    },
    true,
  );
}

const { render } = Image.prototype;
const tries = new WeakMap<Image, number>();

Image.prototype.render = function () {
  const tryAgain = () => {
    tries.set(this, (tries.get(this) ?? 0) + 1);
    this.forceUpdate();
  };
  return cloneElement(render.call(this) as ReactElement<ImageProps>, {
    key: tries.get(this),
    onError: (event) => {
      addEventListener('online', tryAgain, { once: true });
      this.props.onError?.(event);
    },
  });
};
