import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react';
import { PageStack } from './PageStack';

let isBroken = true;

function Second() {
  if (isBroken) throw new Error('Broken');
  return 'Mended';
}

const First = () => 'First';

test('a page that fails can be left or opened anew', () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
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
