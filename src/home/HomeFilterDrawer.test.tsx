import { NavigationContainerRefContext } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react';
import type { ComponentProps } from 'react';
import { GuideRegistryKey } from '#/account/guideStatus';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { useGuideStatusStore } from '#/account/useGuideStatusStore';
import { useSessionStore } from '#/account/useSessionStore';
import { TestFrame } from '#/ui/TestFrame';
import { HomeFilterDrawer } from './HomeFilterDrawer';

const setAndSync = jest.spyOn(useGuideStatusStore.getState(), 'setAndSync').mockResolvedValue();

const tag = (id: string, show_badge_dot = false) =>
  ({ id, tag: `The ${id}`, show_badge_dot }) as ReturnType<typeof useConfigPersistStore.getState>['tags'][0];

const pick = (name: string) => fireEvent.click(screen.getByRole('checkbox', { name }));
const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }));
const applied = () => useSessionStore.getState().selectedTags;

let page = 'HomeScreen';
const listeners = new Set<() => void>();
const navigation = {
  getCurrentRoute: () => ({ name: page }),
  addListener: (_: string, changed: () => void) => {
    listeners.add(changed);
    return () => listeners.delete(changed);
  },
} as unknown as ComponentProps<typeof NavigationContainerRefContext>['value'];
const goTo = (name: string) =>
  act(() => {
    page = name;
    for (const changed of listeners) changed();
  });

beforeEach(() => {
  useConfigPersistStore.setState({
    tags: [tag('sea'), tag('moon', true)],
    clickedTagsWithBadge: ['The fair'],
  });
  useSessionStore.setState({
    homeFilterDrawerOpen: true,
    selectedTags: { tags: ['sea'], contentTypes: [1] },
  });
  render(
    <NavigationContainerRefContext value={navigation}>
      <HomeFilterDrawer />
    </NavigationContainerRefContext>,
    { wrapper: TestFrame },
  );
});

test('picks count once the drawer closes, in the order in which they were made', () => {
  pick('The sea');
  pick('The moon');
  pick('The sea');
  pick('HTML(Beta)');
  expect(applied()).toEqual({ tags: ['sea'], contentTypes: [1] });
  press('Close');
  expect(applied()).toEqual({ tags: ['moon', 'sea'], contentTypes: [1, 2] });
  expect(useSessionStore.getState().homeFilterDrawerOpen).toBe(false);
});

test('a reset counts once the drawer closes too', () => {
  press('Reset');
  expect(applied().tags).toEqual(['sea']);
  press('Close');
  expect(applied()).toEqual({ tags: [], contentTypes: [] });
});

test('a dot goes with the first tap, here and on the service', () => {
  expect(screen.getAllByTestId('dot')).toHaveLength(1);
  pick('The moon');
  expect(screen.queryByTestId('dot')).toBeNull();
  expect(setAndSync).toHaveBeenCalledWith(GuideRegistryKey.HOME_CLICKED_TAGS, ['The fair', 'The moon']);
});

test('another page takes it away, and Home brings it back with what was picked', () => {
  pick('The moon');
  goTo('UserProfile');
  expect(screen.queryByRole('dialog')).toBeNull();
  goTo('HomeScreen');
  expect(screen.getByRole('dialog')).toBeTruthy();
  press('Close');
  expect(applied().tags).toEqual(['sea', 'moon']);
});
