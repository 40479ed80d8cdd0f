import { i18nKey } from '#/i18n/i18nKey';
import { UploadPutError } from '#/net/UploadError';
import { failureText } from './toastFailure';

test.each([
  [new Error('Too many pictures'), 'Too many pictures'],
  [new UploadPutError('put_failed', 'role_card', 'Failed to upload file via presigned URL'), 'Upload Failed'],
])('of "%s" people are told "%s"', (error, text) => {
  expect(failureText(error, i18nKey('Upload Failed'))).toBe(text);
});
