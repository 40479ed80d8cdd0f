import type { GeneratedImage, ImageStyle, StyleId } from '#/create/types';
import { CharacterType, ContentType } from '#/net/characterKinds';
import type { Gender } from '#/net/types';
import { formFields } from './formStores';
import { castFields, plotFileFields, userRoleFields } from './sharedFields';

/** The fields of the character form with their defaults. Drafts are stored under these very names. */

export const CreateAvatarType = { AI_GENERATE: 'AI Generate', UPLOAD_IMAGE: 'Upload Image' } as const;
export type CreateAvatarType = (typeof CreateAvatarType)[keyof typeof CreateAvatarType];

export interface VoiceEntry {
  id: string;
  weight: number;
}

const pictureSource = {
  imageType: CreateAvatarType.UPLOAD_IMAGE as CreateAvatarType,
  /** The picked picture, which is also the reference of a generation. */
  localImage: '',
  uploadImage: '',
  uploadImageKey: '',
  /** The `localImage` that `uploadImage` was made from. */
  uploadLastImageKey: '',
  localGIFImage: '',
  gifImage: '',
  gifImageKey: '',
};

const generation = {
  prompt: '',
  imgStyleKey: null as StyleId | null,
  /** The styles in the service's order. */
  imageStyleIndex: [] as StyleId[],
  generatedNum: 4,
  aiGeneratedImages: [] as GeneratedImage[],
};

const crops = {
  /** What the crop page starts from. */
  avatarImage: '',
  avatarImageKey: '',
  /** A local copy of it. */
  prefetchImage: '',
  /** The face as shown: a local crop, which the save uploads, or an address. */
  faceUri: '',
  image: '',
  imageKey: '',
  face: '',
  faceKey: '',
};

const character = {
  name: '',
  gender: undefined as Gender | undefined,
  character_type: CharacterType.Single as number,
  /** The description. */
  tagline: '',
  greeting: '',
  /** Limitless. */
  rating: false,
  tags: [] as string[],
  /** The background. */
  personality: '',
  showPersonality: false,
  conversationStyle: 0,
  exampleDialogues: '',
  /** "true" or "false"; empty until it is chosen. */
  isPublic: '',
  contentType: ContentType.Text as number,
  /** The style sheet of an HTML character. */
  optimizationCode: '',
  outputFormatConfig: '',
  primaryColor: '',
};

const voice = { voiceId: '', voices: [] as VoiceEntry[], voiceSpeed: 0.8, voicePitch: 1 };

const greetingVideo = {
  /** As shown: the local file of a video just picked, else the address. */
  greetingVideoUri: '',
  greetingVideoUrl: '',
  greetingVideoKey: '',
};

const noArea = { x: 0, y: 0, width: 0, height: 0 };

/** No page changes these: they only pass from one draft into the next. */
const carried = {
  imageGender: undefined as string | undefined,
  imageStyles: [] as StyleId[],
  upscaleImage: false,
  aiGenerateImage: '',
  faceMimic: false,
  faceWeight: 1,
  styleMimic: false,
  styleWeight: 0.8,
  uploadImageUpscale: false,
  imagePrompt: '',
  avatarLastImageKey: '',
  lastAvatarArea: noArea,
  avatarArea: noArea,
  localAvatar: '',
  lastLocalAvatarBackground: '',
  lastHeadAreaImageKey: '',
  upscaleResultImage: '',
  upscaleResultImageKey: '',
  sortedImageStyles: [] as ImageStyle[],
};

export const draftedCreateFields = {
  ...pictureSource,
  ...generation,
  ...crops,
  ...character,
  ...voice,
  ...greetingVideo,
  ...plotFileFields,
  ...carried,
};

export const draftedStoryFields = { ...userRoleFields, ...castFields };

export type DraftedFields = typeof draftedCreateFields & typeof draftedStoryFields;

/** What is under way. */
export const runningFlags = {
  aiGenerating: false,
  gifUploadLoading: false,
  greetingVideoUploading: false,
  is_plot_file_uploading: false,
  ...formFields,
};

/** What only the pages on screen care about. */
export const passingFields = {
  showUploadAdvance: false,
  pendingAIImage: [] as GeneratedImage[],
  aiGeneratedError: '',
  aiGeneratedComplete: false,
  /** The generated picture that is ticked. */
  selectedKey: '',
  /** What the draft holds that was saved or loaded last. */
  drafted: {} as object,
};
