import { now } from '../clock';
import { type Endpoints, forAnyone, forUser, invalid } from '../endpoint';

/** A client's clock may be this many seconds ahead before its events are refused. */
const TOLERANCE = 60;

/** Takes a report that names this id. Nothing here reads it again. */
const reportOf = (id: string) =>
  forUser(({ body }) => {
    if (!body[id]) throw invalid(`Missing ${id}`);
  });

export const trackingEndpoints: Endpoints = {
  '/notification/record_view': reportOf('message_id'),
  '/subscription/appfly/set_id': reportOf('appsflyer_id'),
  '/subscription/facebook/set_anon': reportOf('anon_id'),
  '/recommend_report/tracking/server_time': forAnyone(() => ({ server_time: now() / 1000 })),
  '/recommend_report/tracking/report_batch': forUser(({ body }) => {
    const latest = now() / 1000 + TOLERANCE;
    const valid =
      Array.isArray(body.events) &&
      body.events.every(
        (event: Record<string, unknown>) =>
          event.event_id && event.item_id && event.item_type && Number(event.event_time) <= latest,
      );
    if (!valid) throw invalid('Invalid events');
    return null;
  }),
};
