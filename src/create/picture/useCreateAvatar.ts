/*
 * Generates pictures from the form's prompt, reference picture and style, and gives components the
 * state of that run. The request reads its input from the store and writes its outcome back there,
 * so the hook only subscribes to fields and hands the store to the mutation. Whatever comes back
 * is dropped if the form has been filled anew since the start.
 */
import { generateImgKey, generateImgNew } from '#/create/createApi';
import { watchFilling } from '#/create/stores/formStores';
import type { CreateStore } from '#/create/stores/useCreateStore';
import { usePageStore } from '#/create/useCreatePage';
import { useMutation } from '#/create/useMutation';
import { i18nKey } from '#/i18n/i18nKey';
import { recordsOf } from '#/lib/shapes';
import { useFields } from '#/lib/useFields';
import { showToast } from '#/ui/toasts/showToast';
import { failureText } from '#/ui/toasts/toastFailure';
import { refreshWallet } from '#/wallet/useUserWallet';

/**
 * Sent as generate_num, the number of pictures asked for in one request.
 */
export const GENERATED_PICTURES = 4;
export const GENERATION_GEMS = 20;

/** Pictures and failure both land in the store, where the page of the results finds them. */
async function generate(store: CreateStore): Promise<void> {
  const { aiGenerating, uploadImage, prompt, imgStyleKey } = store.getState();
  // The flag lives in the store, so a second start is ignored even from another component on the
  // same store. It returns before the try, so the wallet isn't refreshed for it.
  if (aiGenerating) return;
  // Taken before the request, so that the answer can be held against the filling it was asked for.
  const isSame = watchFilling(store);
  store.setState({
    pendingAIImage: [],
    aiGeneratedError: '',
    aiGeneratedComplete: false,
    aiGenerating: true,
  });
  try {
    const pictures = await generateImgNew({
      image_prompt: uploadImage,
      image_description: prompt,
      generate_num: GENERATED_PICTURES,
      image_style_type: imgStyleKey ?? undefined,
    });
    // The store now belongs to another filling, so not even aiGenerating may be touched. The
    // finally block still runs.
    if (!isSame()) return;
    store.setState({
      aiGenerating: false,
      aiGeneratedComplete: true,
      ...(Array.isArray(pictures) && { aiGeneratedImages: recordsOf(pictures, 'image_uri', 'image_url') }),
    });
  } catch (error) {
    // A failure of an abandoned run shows no toast. One that does count is kept in the store and
    // shown, but not thrown on, so the trigger doesn't reject because of it.
    if (!isSame()) return;
    const aiGeneratedError = failureText(error, i18nKey('Failed to generate image'));
    store.setState({ aiGenerating: false, aiGeneratedError });
    showToast({ type: 'error', text2: aiGeneratedError });
  } finally {
    // Pictures whose answer was lost are paid for, too.
    refreshWallet();
  }
}

/**
 * While a run is under way the pending list is shown, which generate empties at the start; after
 * it, the first generatedNum results are. With four results and a generatedNum of 2, the first two
 * appear.
 */
export function useCreateAvatar() {
  const store = usePageStore();
  const form = useFields(store, 'aiGenerating', 'pendingAIImage', 'aiGeneratedImages', 'generatedNum');
  const { trigger, isMutating } = useMutation(generateImgKey, generate);
  return {
    triggerGenerateImage: () => trigger(store),
    generatedImage: form.aiGenerating
      ? form.pendingAIImage
      : form.aiGeneratedImages.slice(0, form.generatedNum),
    aiGenerating: form.aiGenerating,
    isMutating,
  };
}
