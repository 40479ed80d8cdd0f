import { type Endpoints, forUser } from '../endpoint';
import { announceUpload, requireUpload, storedUrl } from './uploads';

export const uploadEndpoints: Endpoints = {
  '/upload/presign': forUser(({ body, user, origin }) => announceUpload(user, body, origin)),
  '/user/upload_avatar': forUser(({ body, user, origin }) => {
    requireUpload(user, body.object_key, 'user_avatar');
    user.record.avatar = body.object_key;
    return { key: body.object_key, url: storedUrl(body.object_key, origin) };
  }),
  '/user/upload_background': forUser(({ body, user, origin }) => {
    requireUpload(user, body.object_key, 'user_background');
    const url = storedUrl(body.object_key, origin);
    user.record.background_img_url = url;
    return { key: body.object_key, url };
  }),
};
