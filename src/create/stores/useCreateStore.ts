import { createStore, type StoreApi } from 'zustand';
import type { CreateScene, OwnCharacter, StoryCastEntry } from '#/create/types';
import { fieldSetters } from '#/lib/fieldSetters';
import {
  draftedCreateFields,
  draftedStoryFields,
  passingFields,
  runningFlags,
  type VoiceEntry,
} from './characterFields';
import { fill, formStore, nextFilling } from './formStores';
import { toCastFields } from './sharedFields';
import { transformCharacterData } from './transformCharacterData';

const fields = { ...draftedCreateFields, ...draftedStoryFields, ...runningFlags, ...passingFields };

/** Which stored character is being edited. */
const identity = {
  isEdit: false,
  characterId: '',
  reviewStage: '',
  originData: undefined as ReturnType<typeof transformCharacterData> | undefined,
};

type Fields = typeof fields & typeof identity;

const blank = (): Fields => ({ ...fields, ...identity, ...nextFilling() });

/** What a record says about the form. */
export function fieldsOfCharacter(record: OwnCharacter): Partial<Fields> {
  const originData = transformCharacterData(record);
  const { characterType, ...values } = originData;
  return {
    ...values,
    isEdit: true,
    characterId: record.character_id,
    reviewStage: record.review_stage ?? '',
    originData,
    character_type: characterType,
    localImage: values.image,
    uploadImage: values.image,
    uploadImageKey: values.imageKey,
    avatarImage: values.image,
    avatarImageKey: values.imageKey,
    greetingVideoUri: values.greetingVideoUrl,
  };
}

function makeActions(set: (change: Partial<Fields>) => void, get: () => Fields) {
  const {
    setVoiceId: _setVoiceId,
    setVoices: _setVoices,
    setShowUploadAdvance: setUploadShowAdvance,
    setGifUploadLoading: setGIFUploadLoading,
    setGifImage: setGIFImage,
    setGifImageKey: setGIFImageKey,
    setAiGenerating: setAIGenerating,
    setAiGeneratedImages: setAIGeneratedImages,
    setAiGeneratedError: setAIGeneratedError,
    setAiGeneratedComplete: setAIGeneratedComplete,
    ...setters
  } = fieldSetters<typeof fields>(fields, set);
  return {
    ...setters,
    setUploadShowAdvance,
    setGIFUploadLoading,
    setGIFImage,
    setGIFImageKey,
    setAIGenerating,
    setAIGeneratedImages,
    setAIGeneratedError,
    setAIGeneratedComplete,
    setIdList: (list: StoryCastEntry[]) => set(toCastFields(list)),
    addVoice: (voice: VoiceEntry) => set({ voices: [voice], voiceId: voice.id }),
    removeVoice(id: string) {
      const { voices, voiceId } = get();
      set({ voices: voices.filter((voice) => voice.id !== id), voiceId: voiceId === id ? '' : voiceId });
    },
    initCharStateCreate: () => set(blank()),
    resetForNewCreate: () => set(blank()),
  };
}

export type CreateState = Fields &
  ReturnType<typeof makeActions> & { initCharStateUpdate: (record: OwnCharacter) => void };
export type CreateStore = StoreApi<CreateState>;

const makeStore = (): CreateStore =>
  createStore<CreateState>()((set, get, store) => ({
    ...blank(),
    ...makeActions(set, get),
    initCharStateUpdate: (record) => fill(store, fieldsOfCharacter(record)),
  }));

/** The work on one character, or on the picture of a story or role: one store for each edit flag and scene. */
export const getCreateStore = (isEdit: boolean, scene: CreateScene = 'character_image'): CreateStore =>
  formStore(isEdit, scene, makeStore);

/** As components call it. It subscribes to nothing: read with `useStore(store, selector)`. */
export const useCreateStore = getCreateStore;
