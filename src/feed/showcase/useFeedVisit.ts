import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { startFirstInteractive } from '#/analytics/firstInteractive';
import { sendEvent } from '#/analytics/sendEvent';
import { randomId } from '#/platform/device/random';
import type { ShowcaseFeed } from './createShowcaseFeed';

export type CardEvent =
  'home_card_exposure' | 'home_card_like_click' | 'home_card_comment_click' | 'home_card_share_click';

const cardTypes = { showcase: 'showcase', animated_image: 'gif', static_image: 'single_character' };
const FIRST_BUCKET = 4;

/** Reports the user's stays on the feed, and in each of them every event of a position once. */
function createVisits({ store }: ShowcaseFeed) {
  let visit: { session_id: string; reported: Set<string> } | undefined;

  function report(event: CardEvent, index = store.getState().currentIndex): void {
    const card = store.getState().cards[index];
    if (!visit || !card || visit.reported.has(`${event} ${index}`)) return;
    visit.reported.add(`${event} ${index}`);
    sendEvent(event, {
      session_id: visit.session_id,
      card_id: index + 1,
      card_type: cardTypes[card.media_source_type],
      screen_bucket: index < FIRST_BUCKET ? 1 : 2,
    });
  }

  function start(): void {
    if (visit) return;
    visit = { session_id: randomId(), reported: new Set() };
    startFirstInteractive('screen');
    sendEvent('home_session_start', { session_id: visit.session_id });
    report('home_card_exposure');
  }

  function end(): void {
    if (visit) sendEvent('home_session_end', { session_id: visit.session_id });
    visit = undefined;
  }

  function leaveForChat(): void {
    if (visit) sendEvent('home_input_click', { session_id: visit.session_id, input_type: 'text' });
    end();
  }

  return { report, start, end, leaveForChat };
}

export function useFeedVisit(feed: ShowcaseFeed) {
  const navigation = useNavigation();
  const [visits] = useState(() => createVisits(feed));

  // In the listeners themselves: a tab that has lost the focus is not drawn again.
  useEffect(() => {
    const follow = (appState = 'active') =>
      appState === 'active' && navigation.isFocused() ? visits.start() : visits.end();
    const appStates = AppState.addEventListener('change', follow);
    const removers = [
      navigation.addListener('focus', visits.start),
      navigation.addListener('blur', visits.end),
      feed.store.subscribe(() => visits.report('home_card_exposure')),
    ];
    follow();
    return () => {
      appStates.remove();
      for (const remove of removers) remove();
      visits.end();
    };
  }, [navigation, feed, visits]);

  return visits;
}
