import { recordsOf } from '#/lib/shapes';
import { BASE_API_URL } from '#/net/http';
import { authRead } from '#/net/reads';
import { requireData } from '#/net/requireData';

/** Seconds or milliseconds since 1970, as a number or as text. */
export type ActivityTimestamp = string | number;

/** Texts by language code ("pt-br") or language name ("Portuguese"). */
export type LocalizedText = Record<string, string>;

export interface Background {
  url?: string;
  urls?: string[];
}

/** The older form of a banner, of an event's page and of the button on it. Its times are date texts. */
interface LegacySection {
  app_jump_url?: string;
  description?: string;
  start_time?: string;
  end_time?: string;
  background_url_list?: Background[];
}

export interface V2Banner {
  primary_text?: LocalizedText;
  secondary_text?: LocalizedText;
  title?: string;
  header_image?: string;
  background_image?: string;
  hero_image_url?: string;
  heroImage?: string;
  background_url?: string;
  backgroundUrl?: string;
  background_url_list?: Background[];
  display_start_time?: ActivityTimestamp;
  display_end_time?: ActivityTimestamp;
  event_start_time?: ActivityTimestamp;
  event_end_time?: ActivityTimestamp;
  button?: {
    text?: LocalizedText;
    style?: { background_color?: string; background_image?: string };
    jump_target?: { app_jump_url?: string };
  };
}

export interface LandingComponent extends Background {
  image_url?: string;
  imageUrl?: string;
  background_url?: string;
  backgroundUrl?: string;
  images?: string[];
  image?: { image_url?: string };
}

/** A campaign. Its banner stands in the home feed; any field may be missing. */
export interface ActivityInfo {
  activity_id?: string;
  banner?: LegacySection;
  info?: LegacySection;
  float_button?: LegacySection;
  options?: {
    schema_version?: number | string;
    v2?: {
      banner?: V2Banner;
      landing?: {
        background_images?: string[];
        components?: LandingComponent[];
        blocks?: LandingComponent[];
      };
    };
  };
}

export interface ActivityList {
  list?: ActivityInfo[];
}

/** Everything that shows activities reads one entry of the request cache, under this key. */
export const getActivityListUrl = `${BASE_API_URL}/activity/list_multilang`;

export const toActivityList = (data: ActivityList | null): ActivityList => ({ list: recordsOf(data?.list) });

export const getActivityList = async () =>
  toActivityList(
    requireData(await authRead<ActivityList>('/activity/list_multilang', {}), 'No activity list data'),
  );
