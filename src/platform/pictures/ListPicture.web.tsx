import type { ListPictureProps } from './ListPicture';

const FIRST_WAIT_MS = 3000;
const waits = new WeakMap<HTMLImageElement, number>();

/** Hides the browser's sign for a broken picture, and asks again, each time later: it may never come. */
function askAgain(picture: HTMLImageElement, uri: string): void {
  picture.style.visibility = 'hidden';
  const wait = waits.get(picture) ?? FIRST_WAIT_MS;
  waits.set(picture, wait * 2);
  setTimeout(() => {
    if (picture.isConnected) picture.src = uri;
  }, wait);
}

/** The browser's own element: the picture component of the device is drawn three times here before it's seen. */
export const ListPicture = ({ uri, recyclingKey, contentFit, onLoadEnd }: ListPictureProps) => (
  <img
    key={`${recyclingKey} ${uri}`}
    src={uri}
    alt=""
    draggable={false}
    decoding="async"
    onLoad={({ currentTarget }) => {
      currentTarget.style.visibility = '';
      onLoadEnd?.();
    }}
    onError={({ currentTarget }) => {
      askAgain(currentTarget, uri);
      onLoadEnd?.();
    }}
    style={{ position: 'absolute', width: '100%', height: '100%', objectFit: contentFit }}
  />
);
