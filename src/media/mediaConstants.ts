import { UploadScene } from '#/net/uploadScenes';

/** In bytes. Larger pictures are written anew before they are uploaded. */
export const MAX_UPLOAD_IMG_SIZE = 512_000;

/** Under these a picture for a prompt keeps the scene that it was asked for; others become a character's. */
export const SCENE_LIST: readonly UploadScene[] = [
  UploadScene.CharacterImage,
  UploadScene.StoryUserImage,
  UploadScene.StoryImage,
  UploadScene.RoleCard,
  UploadScene.SystemMessage,
  UploadScene.UserMessage,
  UploadScene.Activity,
];
