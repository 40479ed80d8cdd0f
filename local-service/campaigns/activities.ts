import type { ActivityInfo, V2Banner } from '#/campaigns/activityApi';
import { DAY_MS, now } from '../clock';
import { BALL_END, BALL_START } from './seasons';

const windowOf = (start: number, end: number) => ({
  start_time: new Date(start).toISOString(),
  end_time: new Date(end).toISOString(),
});

/** The banners. But for the ball's, their windows lie around today. */
export function activitiesAt(origin: string): ActivityInfo[] {
  const today = Math.floor(now() / DAY_MS) * DAY_MS;
  const days = (from: number, to: number) => windowOf(today + from * DAY_MS, today + to * DAY_MS);
  const poster = (name: string) => `${origin}/media/posters/${name}.png`;
  const portraits = (...ids: string[]) => ids.map((id) => `${origin}/media/pictures/${id}.png`);

  const v2 = (
    id: string,
    times: ReturnType<typeof days>,
    target: string,
    banner: V2Banner,
    pictures?: string[],
  ): ActivityInfo => ({
    activity_id: id,
    banner: { ...times, app_jump_url: target },
    info: times,
    options: { schema_version: 2, v2: { banner, landing: { background_images: pictures } } },
  });

  return [
    v2('may_ball', windowOf(BALL_START, BALL_END), '/may-ball', {
      background_image: poster('ball'),
      primary_text: { English: 'The May Ball', de: 'Der Maiball' },
      secondary_text: { English: 'One last dance', de: 'Ein letzter Tanz' },
    }),
    v2(
      'letters',
      days(-2, 6),
      `${origin}/dynamic-activity`,
      {
        background_image: poster('letters'),
        primary_text: { English: 'A Week of Letters', de: 'Eine Woche voller Briefe', ja: '手紙の一週間' },
        secondary_text: {
          English: 'Write to somebody new',
          de: 'Schreib jemand Neuem',
          ja: '新しい誰かに手紙を',
        },
        button: {
          text: { English: 'Join in', de: 'Mitmachen', ja: '参加する' },
          style: { background_color: '#9C4844' },
        },
      },
      portraits('1303', '1801'),
    ),
    {
      activity_id: 'lanterns',
      banner: {
        ...days(-1, 3),
        description: 'Lantern Nights',
        app_jump_url: `${origin}/dynamic-activity`,
        background_url_list: [{ url: poster('lanterns') }],
      },
      info: { ...days(-1, 3), background_url_list: [{ urls: portraits('1101', '1102') }] },
      float_button: { app_jump_url: 'mailto:lanterns@wexly.test' },
    },
    v2('gems', days(-5, 12), '/profile/user-balance', {
      background_image: poster('gems'),
      primary_text: { English: 'Gems for Every Day' },
      secondary_text: { English: 'Check in and collect' },
    }),
    v2('outside', days(-3, 20), 'https://example.com/', {
      background_image: poster('outside'),
      primary_text: { English: 'Beyond Wexly' },
      secondary_text: { English: 'A page out on the web' },
    }),
    v2('over', days(-20, -10), `${origin}/dynamic-activity`, { title: 'Winter Tales' }),
  ];
}
