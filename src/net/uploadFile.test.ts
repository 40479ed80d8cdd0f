/*
 * Runs the upload flow against mocked file functions and a spied `authClient.post`, so neither
 * disk nor network is needed. `beforeEach` prepares a run that succeeds for `photo`, and the tests
 * then change the request, the reply or a mock to reach one outcome. Besides the result, they look
 * at which mocks were called, because a refusal must also stop the later steps.
 */
import { getFileSize, getFileType, putFile } from '#/platform/files/files';
import { authClient } from './authClient';
import { confirmUpload, type UploadRequest, uploadFile } from './uploadFile';
import type { uploadRules } from './uploadScenes';

jest.mock('#/platform/files/files', () => ({
  getFileSize: jest.fn(),
  getFileType: jest.fn(),
  putFile: jest.fn(),
}));

const presign = {
  upload_url: 'https://store/put',
  object_key: 'key',
  cdn_url: 'https://cdn/key',
  expires_at: 1,
  storage_type: 's3',
};
/**
 * This is 10 × 1024 × 1024, the `maxBytes` of `chat_background`. A file of exactly this size
 * passes, and `LIMIT + 1` is the smallest that is refused.
 */
const LIMIT = 10_485_760;
const photo: UploadRequest = { scene: 'chat_background', fileUri: 'file:///pictures/photo.JPG' };

let reply: unknown;
/**
 * `reply` is read when the call is made, so a test can assign another answer after the spy is in
 * place.
 */
const post = jest
  .spyOn(authClient, 'post')
  .mockImplementation(async () => ({ data: { code: 0, data: reply } }));

// Clearing forgets the recorded calls but keeps the implementations, so `post` goes on answering.
// `reply` and the two mocks are set again because some tests replace them.
beforeEach(() => {
  jest.clearAllMocks();
  reply = presign;
  jest.mocked(getFileSize).mockResolvedValue(LIMIT);
  jest.mocked(putFile).mockResolvedValue(200);
});

test('a file goes to the address that the service gave for it', async () => {
  expect(await uploadFile(photo)).toEqual({
    scene: 'chat_background',
    objectKey: 'key',
    cdnUrl: 'https://cdn/key',
    storageType: 's3',
    expiresAt: 1,
  });
  // The extension is lowered only to look up the type; the filename keeps its capital letters.
  expect(post.mock.calls[0]?.[1]).toEqual({
    scene: 'chat_background',
    filename: 'photo.JPG',
    content_type: 'image/jpeg',
    file_size: LIMIT,
  });
  expect(putFile).toHaveBeenCalledWith(
    expect.objectContaining({ uri: photo.fileUri, url: 'https://store/put', contentType: 'image/jpeg' }),
  );
});

test('a file that a browser picked tells its type itself, and is named after it', async () => {
  jest.mocked(getFileType).mockResolvedValue('image/png');
  await uploadFile({ ...photo, fileUri: 'blob:http://localhost/5f9c' });
  expect(post.mock.calls[0]?.[1]).toMatchObject({
    content_type: 'image/png',
    filename: expect.stringMatching(/^chat_background_\d+\.png$/),
  });
});

test('a size that the caller gives is taken as it is', async () => {
  // Zero shows that the test is for a number, not for a truthy value.
  await uploadFile({ ...photo, fileSize: 0 });
  expect(getFileSize).not.toHaveBeenCalled();
});

test.each<[string, Partial<UploadRequest>, () => void]>([
  ['validate invalid_file_type', { fileUri: 'file:///pictures/photo' }, () => {}],
  ['validate invalid_file_type', { contentType: 'video/mp4' }, () => {}],
  ['validate file_too_large', { fileSize: LIMIT + 1 }, () => {}],
  ['validate invalid_scene', { scene: 'other' as never }, () => {}],
  ['validate invalid_file_uri', { fileUri: 'file://' }, () => {}],
  ['validate file_stat_failed', {}, () => jest.mocked(getFileSize).mockResolvedValue(0)],
  ['presign presign_failed', {}, () => post.mockRejectedValueOnce(new Error('No'))],
  ['presign presign_invalid_response', {}, () => (reply = { ...presign, cdn_url: '' })],
  ['put put_failed', {}, () => jest.mocked(putFile).mockResolvedValue(403)],
])('fails with %s', async (what, request, goWrong) => {
  // The change comes after `beforeEach`, so it wins over the prepared values.
  goWrong();
  const error = await uploadFile({ ...photo, ...request }).catch((reason) => reason);
  expect(`${error.step} ${error.code}`).toBe(what);
  // Local checks end before any request; the later failures have made exactly one.
  expect(post).toHaveBeenCalledTimes(what.startsWith('validate') ? 0 : 1);
  if (error.step === 'put') expect(error.cause.message).toBe('Unexpected PUT status: 403');
  else expect(putFile).not.toHaveBeenCalled();
});

test('only pictures of the user are confirmed, and only with a whole answer', async () => {
  const confirm = (scene: keyof typeof uploadRules) => confirmUpload({ scene, objectKey: 'key' });
  await expect(confirm('chat_background')).rejects.toMatchObject({ code: 'confirm_not_supported' });
  expect(post).not.toHaveBeenCalled();
  await expect(confirm('user_avatar')).rejects.toMatchObject({ code: 'confirm_failed' });
  reply = { key: 'key', url: 'https://cdn/key' };
  expect(await confirm('user_avatar')).toEqual(reply);
});
