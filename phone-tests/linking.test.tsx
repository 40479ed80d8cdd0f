import { linking } from '#/app/linking';

test("an address that only a browser shows opens nothing on a phone, whoever's link it is", () => {
  const open = (path: string) => linking.getStateFromPath!(path, linking.config);
  expect(open('chat/detail?characterId=7')).toBeDefined();
  for (const path of ['delete', 'settings', 'font-size', 'mission-list', 'profile']) {
    expect(open(path)).toBeUndefined();
  }
});
