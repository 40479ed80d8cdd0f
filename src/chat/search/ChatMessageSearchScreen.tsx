import { LegendList } from '@legendapp/list/react-native';
import SearchX from 'lucide-react-native/icons/search-x';
import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useStore } from 'zustand';
import { AboveKeyboard } from '#/chat/page/AboveKeyboard';
import { wordsOf } from '#/chat/text/wordsOf';
import { findHits } from '#/chat/view/words/findHits';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { useChatStore } from '#/chatdata/state/useChatStore';
import type { ChatSearchHit } from '#/chatdata/types';
import { useTranslation } from '#/i18n/useTranslation';
import { useDebouncedCallback } from '#/lib/useDebouncedCallback';
import type { ChatStackParamList, StackScreenProps } from '#/navigation/routeTypes';
import { isInHtml } from '#/net/characterKinds';
import { useUserStore } from '#/stores/useUserStore';
import { SearchBar } from '#/ui/controls/SearchBar';
import { Icon } from '#/ui/icons/Icon';
import { EmptyState } from '#/ui/loading/EmptyState';
import { Loading } from '#/ui/loading/Loading';
import { Unreachable } from '#/ui/loading/Unreachable';
import { maskTextWithPlatform } from '#/ui/text/maskText';
import { AppBackground } from '#/ui/theme/AppBackground';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { buildSnippet, formatSearchTime } from './snippets';
import { useMessageSearch } from './useMessageSearch';

type Props = StackScreenProps<ChatStackParamList, 'ChatMessageSearch'>;

const DEBOUNCE_MS = 250;

/** Finds messages of the chat that lies below, and goes back to one of them. */
export function ChatMessageSearchScreen({ route, navigation }: Props) {
  const { t } = useTranslation();
  const { characterId } = route.params;
  const profile = useStore(getChatPreloadCache(characterId));
  const isStory = route.params.isStory ?? profile.isStory;
  const ownName = useUserStore((state) => state.nickname) || t('You');
  const partnerName = maskTextWithPlatform(profile.nickname ?? '');

  const [typed, setTyped] = useState('');
  const [query, setQuery] = useState('');
  const searchSoon = useDebouncedCallback(setQuery, DEBOUNCE_MS);
  const isRich = isInHtml(profile.contentType);
  const { hits, total, state, retry } = useMessageSearch({ chatKey: characterId, isStory }, isRich, query);

  function jumpTo({ sequence }: ChatSearchHit) {
    useChatStore.getState().setDrawerOpen(false);
    const focus = { searchFocusSequence: String(sequence), searchFocusQuery: typed.trim() || query };
    navigation.popTo(
      'ChatDetailPage',
      { characterId, isStory, ...focus, jumpFromSearch: true },
      { merge: true },
    );
  }

  return (
    <AboveKeyboard>
      <AppBackground>
        <SearchBar
          searchQuery={typed}
          onQueryChange={(text) => {
            setTyped(text);
            searchSoon(text.trim());
          }}
          placeholder={t('Enter keywords to search chat')}
        />
        {!!query && state !== 'failed' && (
          <View style={styles.summary}>
            <Text style={textStyles.secondary}>{`${t('Message')} ${total}`}</Text>
            {state === 'searching' && <Loading size={16} />}
          </View>
        )}
        {state === 'failed' ? (
          <Unreachable onRetry={retry} style={styles.empty} />
        ) : hits.length === 0 && state === 'done' ? (
          <EmptyState
            picture={<Icon icon={SearchX} size={72} color={colors.outline} />}
            text={t('Sorry, no new chat records found')}
            style={styles.empty}
          />
        ) : (
          <LegendList
            key={query}
            data={hits}
            keyExtractor={({ sequence }) => String(sequence)}
            renderItem={({ item }) => (
              <Hit
                hit={item}
                query={query}
                characterName={profile.nickname ?? ''}
                sender={item.sender_type === 'user' ? ownName : partnerName}
                onPress={() => jumpTo(item)}
              />
            )}
            extraData={typed}
            recycleItems
            estimatedItemSize={80}
            ItemSeparatorComponent={Hairline}
            keyboardDismissMode="on-drag"
            style={styles.list}
          />
        )}
      </AppBackground>
    </AboveKeyboard>
  );
}

interface HitProps {
  hit: ChatSearchHit;
  query: string;
  characterName: string;
  sender: string;
  onPress: () => void;
}

function Hit({ hit, query, characterName, sender, onPress }: HitProps) {
  const { language } = useTranslation();
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [styles.hit, pressed && styles.pressed]}
    >
      <View style={styles.heading}>
        <Text numberOfLines={1} style={styles.sender}>
          {sender}
        </Text>
        <Text style={styles.time}>{formatSearchTime(hit.timestamp, language)}</Text>
      </View>
      <Text numberOfLines={2} style={styles.snippet}>
        {renderHighlightedText(buildSnippet(wordsOf(hit.content, characterName), query), query)}
      </Text>
    </Pressable>
  );
}

const renderHighlightedText = (snippet: string, query: string) =>
  findHits(snippet, query).map((part, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: the parts of a text never change places
    <Text key={index} style={index % 2 === 1 && styles.marked}>
      {part}
    </Text>
  ));

const Hairline = () => <View style={[styles.line, { height: StyleSheet.hairlineWidth }]} />;

const styles = ScaledSheet.create({
  summary: { height: 32, flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 16 },
  list: { flex: 1 },
  empty: { marginTop: 120 },
  hit: { gap: 6, paddingHorizontal: 16, paddingVertical: 12 },
  pressed: { opacity: 0.72 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  sender: { ...textStyles.label, flex: 1 },
  time: textStyles.caption,
  snippet: { ...textStyles.secondary, lineHeight: 20 },
  marked: { color: '#F3A231' },
  line: { marginHorizontal: 16, backgroundColor: colors.divider },
});
