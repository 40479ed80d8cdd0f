import { UploadScene } from '../../src/net/uploadScenes';
import { perUser, type ServiceUser } from '../accounts/users';
import { type Endpoints, forUser, invalid } from '../endpoint';
import { mayRead, memories } from '../memories/memories';
import { addControls, userAt } from '../server/control';
import { valuesOf } from '../server/parseBody';
import { findFile, requireUpload } from '../uploads/uploads';

/** A report or a feedback, as it has arrived. */
export interface Filed {
  type: string;
  content: string;
  /** The content types of what is attached. */
  files: string[];
  plot_id?: string;
  device_info?: string;
}

const REPORT_TYPES = ['character', 'story', 'message', 'chat_media', 'plot', 'image'];
const FEEDBACK_TYPES = ['billing_gems', 'report', 'suggest', 'question', 'creator'];
const MAX_PICTURES = 8;

const filedBy = perUser(() => ({ reports: [] as Filed[], feedback: [] as Filed[] }));

function checked({ type, content }: Record<string, unknown>, types: string[]) {
  if (typeof type !== 'string' || !types.includes(type)) throw invalid('Unknown type');
  if (typeof content !== 'string' || !content.trim()) throw invalid('The text is empty');
  return { type, content };
}

function attached(user: ServiceUser, field: unknown, scene: UploadScene, most: number): string[] {
  const keys = valuesOf(field);
  if (keys.length > most) throw invalid('Too many files');
  for (const key of keys) requireUpload(user, key, scene);
  return keys.map((key) => findFile(key)!.type);
}

export const reportEndpoints: Endpoints = {
  '/user/reports': forUser(({ body, user }) => {
    const files = attached(user, body.object_keys, UploadScene.ReportImage, MAX_PICTURES);
    filedBy(user).reports.push({ ...checked(body, REPORT_TYPES), files });
  }),
  '/plot/report': forUser(({ body: { plot_id, reason }, user }) => {
    const memory = memories.get(String(plot_id));
    if (!memory || !mayRead(memory, user)) throw invalid('Memory does not exist');
    filedBy(user).reports.push({
      ...checked({ type: 'plot', content: reason }, REPORT_TYPES),
      files: [],
      plot_id,
    });
  }),
  '/user/feedback': forUser(({ body, user }) => {
    const files = [
      ...attached(user, body.object_keys, UploadScene.FeedbackImage, MAX_PICTURES),
      ...attached(user, body.video_object_keys, UploadScene.FeedbackVideo, 1),
    ];
    filedBy(user).feedback.push({ ...checked(body, FEEDBACK_TYPES), files, device_info: body.device_info });
  }),
};

addControls({
  reports: ({ email }) => filedBy(userAt(email)).reports,
  feedback: ({ email }) => filedBy(userAt(email)).feedback,
});
