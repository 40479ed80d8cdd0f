import { recordsOf } from '#/lib/shapes';
import { authPost } from '#/net/authClient';
import { BASE_API_URL } from '#/net/http';
import { requireData } from '#/net/requireData';

/** Seconds or milliseconds since 1970, as a number or as text. */
export type ActivityTimestamp = string | number;

/** A campaign. Its banner stands in the home feed; any field may be missing. */
export interface ActivityInfo {
  activity_id?: string;
  banner?: {
    /** Date texts. */
    start_time?: string;
    end_time?: string;
  };
  options?: {
    v2?: {
      banner?: {
        display_start_time?: ActivityTimestamp;
        display_end_time?: ActivityTimestamp;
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
    requireData(await authPost<ActivityList>('/activity/list_multilang', {}), 'No activity list data'),
  );
