import { useChatPersistStore } from '#/account/useChatPersistStore';
import { chatMediaGenFreeImage, chatMediaGenImage } from '#/chat/api/chatMediaApi';
import { getMsgCache } from '#/chat/state/getMsgCache';
import { normalizeHistoryMessages } from '#/chat/state/normalizeHistoryMessages';
import { ApiResponseError } from '#/net/apiResponse';
import { useToastStore } from '#/ui/toasts/showToast';
import { regenerateForFree } from './generateMedia';

jest.mock('#/chat/api/chatMediaApi');
jest.mock('#/wallet/useUserWallet');
jest.mock('#/wallet/useCheckGemsBeforeAction', () => ({ checkGemsBeforeAction: () => true }));

const picture = (name: string) => ({ sequence: 3, image_url: name, material_id: name });
const refusal = (code: number) => () =>
  Promise.reject(new ApiResponseError('No', { data: { code } } as never));

test.each([
  ['succeeds', async () => picture('free'), ['free'], 'Image regenerated successfully'],
  ['has run out', refusal(9), ['old', 'paid'], 'Image regenerated successfully'],
  ['is not allowed', refusal(7), ['old'], 'NSFW content cannot be generated. You were not charged.'],
  ['fails', refusal(3), ['old'], 'Regeneration failed. You were not charged.'],
])('a free regeneration that %s', async (chatKey, answer, pictures, notice) => {
  useChatPersistStore.setState({ showFirstGenerateImageConfirmModal: false });
  jest.mocked(chatMediaGenFreeImage).mockImplementation(answer);
  jest.mocked(chatMediaGenImage).mockResolvedValue(picture('paid'));
  const store = getMsgCache(chatKey);
  const image_media_items = [{ sequence: 2, url: 'old', material_id: 'old' }];
  store.getState().addOrUpdateMessages(
    normalizeHistoryMessages([
      {
        sequence: 1,
        sender_type: 'character',
        content: 'Hi',
        content_type: 'text',
        timestamp: 1,
        image_media_items,
      },
    ]),
  );

  await regenerateForFree({ chatKey, isStory: false }, 'old', () => {});
  expect(store.getState().messages['1-append-image']?.mediaItems?.map(({ url }) => url)).toEqual(pictures);
  expect(useToastStore.getState().toast?.text2).toBe(notice);
});
