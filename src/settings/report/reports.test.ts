import { type Subject, titleOf, toReport } from './reports';

test.each<[Subject, string, string, string, string]>([
  [{}, 'Other', 'Report Character', 'character', 'cid:42 Other spam'],
  [{ isStory: 'true' }, 'Incorrect Rating', 'Report Multi-character', 'story', 'cid:42 Incorrect Rating'],
  [{ type: 'message', message: 'Hi' }, 'Hate Speech', 'Report Message', 'message', 'cid:42 Hate Speech Hi'],
  [
    { type: 'message', message: 'Hi', isStory: 'true' },
    'Hate Speech',
    'Report Message',
    'story',
    'cid:42 Hate Speech',
  ],
  [{ type: 'media', isStory: 'true' }, 'Other', 'Report Image', 'chat_media', 'cid:42 Other spam '],
  [
    { type: 'media', message: 'a.mp4', isVideo: 'true' },
    'Other',
    'Report Video',
    'chat_media',
    'vid:42 Other spam a.mp4',
  ],
  [{ type: 'plot' }, 'Other', 'Report Memory', 'plot', 'spam'],
  [{ type: 'plot' }, 'Hate Speech', 'Report Memory', 'plot', 'Hate Speech'],
])('%j, reported for %s', (subject, reason, title, type, content) => {
  expect(titleOf(subject)).toBe(title);
  expect(toReport({ characterId: '42', ...subject }, reason, ' spam ')).toEqual({ type, content });
});
