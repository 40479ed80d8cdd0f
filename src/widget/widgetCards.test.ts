import { toWidgetCards } from './widgetCards';

const item = (id: number, item_type = 'character') =>
  ({
    item_type,
    item_id: String(id),
    item_name: `Name ${id}`,
    face_url: '',
    image_url: `full ${id}`,
  }) as never;
const chatted = [item(0, 'story'), ...Array.from({ length: 19 }, (_, i) => item(i + 1)), item(2)];
const applied = { nickname: 'Ada', face_url: 'face', image_url: 'full' };

test('the character on the widget stands first, then ten others once each', () => {
  const cards = toWidgetCards('3', applied, chatted);
  expect(cards.map((card) => card.id).join()).toBe('3,1,2,4,5,6,7,8,9,10,11');
  expect(cards.slice(0, 2)).toEqual([
    { id: '3', name: 'Ada', picture: 'face' },
    { id: '1', name: 'Name 1', picture: 'full 1' },
  ]);
});

test('a character whose record cannot be had is left out altogether', () => {
  expect(toWidgetCards('3', undefined, chatted).map((card) => card.id)).not.toContain('3');
});
