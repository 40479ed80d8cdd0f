import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react';
import { clearWithFailedPage } from '#/stores/userData';
import { PageStack } from './PageStack';

let isBroken = true;

function Second() {
  if (isBroken) throw new Error('Broken');
  return 'Mended';
}

const First = () => 'First';

beforeEach(() => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
});

test('a page that fails can be left or opened anew', () => {
  const navigation = createNavigationContainerRef<{ First: undefined; Second: undefined }>();
  render(
    <NavigationContainer ref={navigation}>
      <PageStack pages={{ First: () => First, Second: () => Second }} />
    </NavigationContainer>,
  );
  act(() => navigation.navigate('Second'));
  screen.getByText('Something went wrong');
  isBroken = false;
  fireEvent.click(screen.getByRole('button', { name: 'Retry' }));
  screen.getByText('Mended');

  isBroken = true;
  act(() => navigation.goBack());
  act(() => navigation.navigate('Second'));
  fireEvent.click(screen.getByRole('button', { name: 'Back' }));
  expect(navigation.getCurrentRoute()?.name).toBe('First');
});

let keptAnswer: string | undefined = 'odd';
clearWithFailedPage(() => {
  keptAnswer = undefined;
});

function Kept() {
  if (keptAnswer) throw new Error('Odd');
  return 'Fetched anew';
}

test('a page that fails on a kept answer tries again without it', () => {
  render(
    <NavigationContainer>
      <PageStack pages={{ Kept: () => Kept }} />
    </NavigationContainer>,
  );
  screen.getByText('Fetched anew');
});
