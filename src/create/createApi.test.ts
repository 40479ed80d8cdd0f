import { getAuthToken, hasJwtNotExpired } from '#/net/authToken';
import { directClient } from '#/net/http';
import { uploadFile } from '#/net/uploadFile';
import { uploadCharacterGIF } from './createApi';

jest.mock('#/net/authToken');
jest.mock('#/platform/files/files');
jest.mock('#/net/uploadFile');

const reply = (data: string) => jest.spyOn(directClient, 'post').mockResolvedValue({ data });

beforeEach(() => {
  jest.mocked(getAuthToken).mockResolvedValue('token');
  jest.mocked(hasJwtNotExpired).mockReturnValue(true);
});

test('a GIF goes in a form, anything else by a presigned address under a scene of the creation', async () => {
  reply('{"code":0,"data":{"key":"form"}}');
  jest.mocked(uploadFile).mockResolvedValue({ objectKey: 'presigned' } as never);
  expect((await uploadCharacterGIF('file:///a.GIF?x=1')).key).toBe('form');
  expect((await uploadCharacterGIF('file:///a.gif.mp4', 'profile')).key).toBe('presigned');
  expect(uploadFile).toHaveBeenCalledWith(expect.objectContaining({ scene: 'character_image' }));
});

test.each([
  ['<html>Bad gateway', '服务器返回了非JSON响应: <html>Bad gateway'],
  ['{"code":2,"msg":"Too large"}', 'Too large'],
])('the reply %s to a form is a failure', async (text, message) => {
  reply(text);
  await expect(uploadCharacterGIF('file:///a.gif')).rejects.toThrow(message);
});
