import useSWR from 'swr';
import { replaceCharGreetingPlaceHolders } from '#/chat/text/replaceCharGreetingPlaceHolders';
import { useTranslation } from '#/i18n/useTranslation';
import { getConversationStyle } from './chatSettingApi';

/** The ways of writing to choose from. With a name or two, their intros speak of these. */
export function useConversationStyle(charName = '', userName = '') {
  const { language } = useTranslation();
  const {
    data = [],
    error,
    isLoading,
    mutate,
  } = useSWR(['/character/get_conversation_style', { language }], () => getConversationStyle(language), {
    revalidateOnFocus: false,
  });
  const conversationStyleData =
    charName || userName
      ? data.map((style) => ({
          ...style,
          intro: replaceCharGreetingPlaceHolders(style.intro ?? '', charName, userName),
        }))
      : data;
  return { conversationStyleData, isLoading, hasFailed: !!error, retry: () => mutate() };
}
