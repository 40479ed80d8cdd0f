import { NavigationContainer } from '@react-navigation/native';
import { render } from '@testing-library/react';
import type { ReactElement } from 'react';
import { toChattedItems } from '#/chatdata/chatApi';
import type { ChattedItem } from '#/chatdata/types';
import { ChatItem } from '#/chatlist/ChatItem';
import { ChatListItemComponent } from '#/chatlist/ChatListItemComponent';
import { spoil } from '#/lib/spoil';
import { toForYouEntries } from '#/net/records';
import type { CharacterEntry, ForYouEntry, StoryInfo } from '#/net/types';
import { FeedCard } from './FeedCard';

const work = {
  nsfw: true,
  is_translated: true,
  lang: 'en',
  image_url: '/a.png',
  face_url: '/a.png',
  animated_image_url: '/a.gif',
  img_primary_color: '#fff',
  tag_ids: ['1'],
  tags: [
    {
      tag_id: '1',
      desc: 'Sea',
      alias: 'Sea',
      icon_type: 'emoji' as const,
      icon_value: '🌊',
      text_color: 'red',
      watermark_url: '/sea.png',
    },
  ],
  creator_id: '9',
};

const character: CharacterEntry = {
  character: {
    ...work,
    character_id: '1',
    nickname: 'Ada',
    gender: 'female',
    greeting: 'Hi',
    introduction: '{{char}} sails',
    voice_param: { voice_id: '1', voices: ['2'], weights: [1] },
    character_type: 2,
    content_type: 1,
    badges: ['event_winner'],
  },
  creator: { user_id: '9', nickname: 'Eve' },
  stats: { total_messages: 12 },
  greeting_video: { video_url: '/a.mp4' },
};

const story: StoryInfo = {
  ...work,
  story_id: '2',
  title: 'Tide',
  summary: 'Far out',
  creator_nickname: 'Eve',
  total_messages: 12,
};

const chat: ChattedItem = {
  ...work,
  item_id: '1',
  item_type: 'character',
  chat_mode: '',
  item_name: 'Ada',
  introduction: 'Hi',
  greeting: 'Hi',
  last_message_content: 'Good night',
  latest_time: 1_767_225_600,
  message_num: 3,
  is_pinned: true,
  is_push_message: true,
  current_streak_days: 2,
  character_type: 2,
  content_type: 2,
};

const nothing = async () => {};

const drawFeed = (entries: ForYouEntry[]) =>
  toForYouEntries(entries).map((item) => (
    <FeedCard
      key="card"
      item={item}
      series="For You"
      filter={{ gender: '', selectedTags: [] }}
      onCoverSettled={nothing}
    />
  ));

const drawChats = (items: ChattedItem[]) =>
  toChattedItems(items).flatMap((item) => [
    <ChatItem key="tile" item={item} onPress={nothing} onLongPress={nothing} />,
    <ChatListItemComponent
      key="row"
      item={item}
      draftText=""
      now={0}
      mutate={nothing}
      onSwipeOpen={nothing}
      setSelectedItem={nothing}
      setDeleteModalShow={nothing}
    />,
  ]);

/** What goes wrong with each spoilt copy. */
const findFailures = <T,>(records: T, draw: (odd: T) => ReactElement[]) =>
  spoil(records).flatMap(({ part, odd }) => {
    try {
      const { container, unmount } = render(<NavigationContainer>{draw(odd)}</NavigationContainer>);
      const text = container.textContent ?? '';
      unmount();
      return /NaN|Invalid Date|undefined|\[object/.test(text) ? [`${part}: ${text}`] : [];
    } catch (error) {
      return [`${part}: ${error}`];
    }
  });

test('whatever a card or a chat holds of another kind, it is drawn or left out', () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  expect(findFailures([{ type: 'character', data: character }], drawFeed)).toEqual([]);
  expect(findFailures([{ type: 'story', data: story }], drawFeed)).toEqual([]);
  expect(findFailures([chat], drawChats)).toEqual([]);
});
