import type { EventParams } from '#/platform/vendors/analyticsSdk';
import { formatTimestamp } from '#/ui/text/times';
import { queryOf } from './tapTarget';

const REPORT_MS = 600_000;

type SourceType = 'app' | 'widget' | 'push' | 'web' | 'background';

interface Surroundings {
  getUserId(): string | null;
  send(name: string, params: EventParams): void;
  /** The page about earning gems asks whether the app was ever opened from the widget. */
  rememberWidget(): void;
}

/** Tells how long the app is used, and what opened it. One report covers ten minutes at most. */
export function createUsageReports({ getUserId, send, rememberWidget }: Surroundings) {
  let source: { type: SourceType; id: string } = { type: 'app', id: '' };
  let spanStart = Date.now();
  let appState = 'active';
  /** A push keeps its name over one trip to the background. */
  let pushCarried = false;
  let timer: ReturnType<typeof setInterval> | undefined;

  function report(): void {
    const now = Date.now();
    const seconds = Math.floor((now - spanStart) / 1000);
    send('app_usage_session', {
      user_id: getUserId() ?? '',
      source_id: source.id,
      source_type: source.type,
      platform: 'android',
      app_duration: seconds,
      usage_duration: seconds,
      video_duration: 0,
      start_time: formatTimestamp(spanStart),
      end_time: formatTimestamp(now),
    });
    spanStart = now;
  }

  function startTimer(): void {
    stopTimer();
    timer = setInterval(report, REPORT_MS);
  }

  function stopTimer(): void {
    clearInterval(timer);
  }

  /** Begins anew; what was gathered until now is not reported. */
  function restart(): void {
    spanStart = Date.now();
    startTimer();
  }

  function openedByPush(url: string): void {
    source = { type: 'push', id: queryOf(url).get('messageId') ?? '' };
    pushCarried = false;
  }

  function openedByLink(link: string): void {
    if (link.includes('source=widget')) {
      source = { type: 'widget', id: link };
      rememberWidget();
      const forGems = link.includes('anniversary_daily_gem');
      send('widget_open', { open_from: forGems ? 'widget_open_gems' : 'widget_open_chat' });
    } else if (source.type !== 'push') {
      source = { type: 'web', id: link };
    }
  }

  /** What started the app, as far as the platform tells: a tapped notification's link, or any other. */
  async function started(tapped: string | undefined, link: Promise<string | null>): Promise<void> {
    if (tapped?.includes('source=widget')) openedByLink(tapped);
    else if (tapped !== undefined) openedByPush(tapped);
    else {
      const opened = await link.catch(() => null);
      // Something newer may have opened it meanwhile.
      if (opened && source.type === 'app') openedByLink(opened);
    }
  }

  function changeAppState(next: string): void {
    const previous = appState;
    appState = next;
    if (previous === 'background' && next === 'active') {
      restart();
    } else if (next === 'background' && previous !== 'background') {
      stopTimer();
      report();
      if (source.type === 'push' && !pushCarried) pushCarried = true;
      else {
        source = { type: 'background', id: '' };
        pushCarried = false;
      }
    }
  }

  return { startTimer, stopTimer, restart, started, openedByPush, openedByLink, changeAppState };
}
