import type { ListPictureProps } from './ListPicture';

const FIRST_WAIT_MS = 3000;
const waits = new WeakMap<HTMLImageElement, number>();

/** Each time later, as it may never come, and at once when the network is back. */
function askAgain(picture: HTMLImageElement, uri: string): void {
  const wait = waits.get(picture) ?? FIRST_WAIT_MS;
  waits.set(picture, wait * 2);
  const ask = (isBack?: Event) => {
    clearTimeout(timer);
    removeEventListener('online', ask);
    if (isBack) waits.delete(picture);
    if (picture.isConnected) picture.src = uri;
  };
  const timer = setTimeout(ask, wait);
  addEventListener('online', ask);
}

/** The browser's own element: the picture component of the device is drawn three times here before it's seen. */
export const ListPicture = ({ uri, recyclingKey, contentFit, onLoadEnd }: ListPictureProps) => (
  <img
    key={`${recyclingKey} ${uri}`}
    src={uri}
    alt=""
    draggable={false}
    decoding="async"
    onLoad={() => onLoadEnd?.()}
    onError={({ currentTarget }) => {
      askAgain(currentTarget, uri);
      onLoadEnd?.();
    }}
    style={{ position: 'absolute', width: '100%', height: '100%', objectFit: contentFit }}
  />
);
