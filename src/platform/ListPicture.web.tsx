import type { ListPictureProps } from './ListPicture';

/** The browser's own element: the picture component of the device is drawn three times here before it's seen. */
export const ListPicture = ({ uri, recyclingKey, contentFit, onLoadEnd }: ListPictureProps) => (
  <img
    key={`${recyclingKey} ${uri}`}
    src={uri}
    alt=""
    draggable={false}
    decoding="async"
    onLoad={onLoadEnd}
    onError={onLoadEnd}
    style={{ position: 'absolute', width: '100%', height: '100%', objectFit: contentFit }}
  />
);
