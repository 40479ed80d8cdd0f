/** What a file is uploaded for. */
export const UploadScene = {
  UserAvatar: 'user_avatar',
  UserBackground: 'user_background',
  FeedbackImage: 'feedback_image',
  FeedbackVideo: 'feedback_video',
  ReportImage: 'report_image',
  CharacterAvatar: 'character_avatar',
  CharacterImagePrompt: 'character_image_prompt',
  CharacterGreetingVideo: 'character_greeting_video',
  Uploads: 'uploads',
  ChatBackground: 'chat_background',
  CharacterImage: 'character_image',
  SystemMessage: 'system_message',
  UserMessage: 'user_message',
  RoleCard: 'role_card',
  StoryImage: 'story_image',
  StoryUserImage: 'story_user_image',
  Activity: 'activity',
} as const;

/**
 * The union of the object's values, such as `'user_avatar'`. It shares the object's name, so one
 * import serves as value and type.
 */
export type UploadScene = (typeof UploadScene)[keyof typeof UploadScene];

interface UploadRule {
  /**
   * The largest size still accepted, in bytes; only a greater one is refused.
   */
  maxBytes: number;
  /** How accepted content types begin. */
  types: string[];
  /** Where the service is told to attach the file to the user. */
  confirmPath?: string;
}

/**
 * 1,048,576 bytes, so a limit of 10 MiB is 10,485,760.
 */
const MiB = 1024 * 1024;
/**
 * The slash belongs to the prefix: `image/png` matches by its beginning. These arrays are shared
 * by many rules, so changing one in place would change each scene that uses it.
 */
const image = ['image/'];
const video = ['video/'];
const imageOrVideo = [...image, ...video];

/**
 * `Record` makes the compiler ask for a rule whenever a scene is added. A `confirmPath` is what
 * lets `confirmUpload` accept a scene; here `user_avatar` and `user_background` have one.
 */
export const uploadRules: Record<UploadScene, UploadRule> = {
  user_avatar: { maxBytes: 20 * MiB, types: image, confirmPath: '/user/upload_avatar' },
  user_background: { maxBytes: 20 * MiB, types: image, confirmPath: '/user/upload_background' },
  feedback_image: { maxBytes: 10 * MiB, types: image },
  feedback_video: { maxBytes: 100 * MiB, types: video },
  report_image: { maxBytes: 10 * MiB, types: image },
  character_avatar: { maxBytes: 20 * MiB, types: image },
  character_image_prompt: { maxBytes: 20 * MiB, types: image },
  character_greeting_video: { maxBytes: 100 * MiB, types: video },
  uploads: { maxBytes: 10 * MiB, types: image },
  chat_background: { maxBytes: 10 * MiB, types: image },
  character_image: { maxBytes: 20 * MiB, types: imageOrVideo },
  system_message: { maxBytes: 10 * MiB, types: image },
  user_message: { maxBytes: 10 * MiB, types: image },
  role_card: { maxBytes: 10 * MiB, types: imageOrVideo },
  story_image: { maxBytes: 20 * MiB, types: imageOrVideo },
  story_user_image: { maxBytes: 20 * MiB, types: imageOrVideo },
  activity: { maxBytes: 20 * MiB, types: imageOrVideo },
};
