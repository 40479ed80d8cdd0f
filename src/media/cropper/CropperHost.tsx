import { useModule } from '#/lib/useModule';
import { useCropRequest } from './useCropRequest';

const loadCropper = () => import('./Cropper');

/** Stands once in the app, so that any page can call `cropPicture`. */
export function CropperHost() {
  const { request } = useCropRequest();
  const cropper = useModule(!!request, loadCropper);
  return request && cropper && <cropper.Cropper key={request.uri} {...request} />;
}
