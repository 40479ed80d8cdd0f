/*
 * Checks the upload of a picked picture against a real create store with uploadPicture mocked, and
 * the rules for moving pictures on plain values. The steps of the first test build on each other
 * through the shared store, so their order matters.
 */
import { getCreateStore } from '#/create/stores/useCreateStore';
import { findObjection } from './movingPicture';
import { noPickedPicture, uploadPickedPicture } from './pickedPicture';
import { uploadPicture } from './pictureUploads';

jest.mock('./pictureUploads', () => ({ uploadPicture: jest.fn() }));

const store = getCreateStore(false);

test('a picked picture goes up once, anew when its key is gone, and not into a form that dropped it', async () => {
  jest.mocked(uploadPicture).mockResolvedValue({ key: 'k', url: 'u' });
  store.setState({ localImage: 'blob:a' });
  // Both calls start with the same localImage and so share a turn; the later one finds the key
  // that the first has stored.
  await Promise.all([uploadPickedPicture(store), uploadPickedPicture(store)]);
  await uploadPickedPicture(store);
  expect(uploadPicture).toHaveBeenCalledTimes(1);

  // Without the key, the unchanged localImage is no longer enough to skip the upload.
  store.setState({ uploadImageKey: '' });
  const upload = uploadPickedPicture(store);
  // The form drops the picture while the second upload is under way, so its answer must be neither
  // returned nor stored.
  store.setState(noPickedPicture);
  expect(await upload).toBeUndefined();
  expect(uploadPicture).toHaveBeenCalledTimes(2);
  expect(store.getState().uploadImage).toBe('');
});

// 20 * 1024 * 1024 is 20,971,520 bytes, which still passes; one byte more is refused.
test.each([
  [{ uri: 'blob:a', mimeType: 'video/mp4', fileSize: 20_971_520 }, undefined],
  [{ uri: 'file:///a.MP4', fileSize: 20_971_521 }, 'Video size exceeds 20MB limit'],
  [{ uri: 'file:///a.png', mimeType: 'image/webp' }, undefined],
  [{ uri: 'blob:a', mimeType: 'image/png' }, 'Only GIF, WebP or MP4 can be selected'],
])('%j as a moving picture meets the objection %s', async (file, objection) => {
  expect(await findObjection(file)).toBe(objection);
});
