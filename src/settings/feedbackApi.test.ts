import { authClient } from '#/net/authClient';
import { uploadFile } from '#/net/uploadFile';
import { addUserFeedback, addUserReport } from './feedbackApi';

jest.mock('#/net/uploadFile', () => ({ ...jest.requireActual('#/net/uploadFile'), uploadFile: jest.fn() }));
jest.mock('#/platform/files/files', () => ({ getFileType: async () => 'image/png' }));
const upload = jest.mocked(uploadFile);
const post = jest.spyOn(authClient, 'post');
const sent = () => post.mock.calls[0]![1] as FormData;

beforeEach(() => {
  post.mockReset().mockResolvedValue({ data: { code: 0 } });
  upload.mockReset().mockImplementation(async ({ fileUri }) => ({ objectKey: `key ${fileUri}` }) as never);
});

test('the first eight files of the device go along, and no web address', async () => {
  const files = Array.from({ length: 9 }, (_, index) => `file:///${index}.png`);
  await addUserReport({ type: 'image', content: 'Why', images: ['https://example.test/a.png', ...files] });
  expect(sent().getAll('object_keys')).toEqual(files.slice(0, 8).map((file) => `key ${file}`));
  expect(upload).toHaveBeenCalledTimes(8);
});

test.each([
  ['file:///pictures/cat.webp?size=2', /^cat\.webp$/, undefined],
  ['content://media/images/12', /^image_\d+_0\.jpg$/, undefined],
  ['blob:http://127.0.0.1/5e1f', /^image_\d+_0\.jpg$/, 'image/png'],
])('%s goes up with a name and its type', async (uri, name, contentType) => {
  await addUserReport({ type: 'character', content: 'Why', images: [uri] });
  expect(upload.mock.calls[0]![0]).toMatchObject({ filename: expect.stringMatching(name), contentType });
});

test('known keys take the place of files, and one video goes along', async () => {
  const files = { object_keys: ['old'], images: ['/a.png'], videos: ['/a.mp4', '/b.mp4'] };
  await addUserFeedback({ type: 'suggest', content: ' More ', device_info: '', ...files });
  expect([...(sent() as unknown as Iterable<unknown>)]).toEqual([
    ['type', 'suggest'],
    ['content', ' More '],
    ['object_keys', 'old'],
    ['video_object_keys', 'key /a.mp4'],
  ]);
});

test('nothing is posted when an upload fails', async () => {
  upload.mockRejectedValueOnce(new Error('Too large'));
  await expect(addUserFeedback({ type: 'report', content: 'Why', videos: ['/a.mp4'] })).rejects.toThrow(
    'large',
  );
  expect(post).not.toHaveBeenCalled();
});
