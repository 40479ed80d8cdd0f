import { NavigationContext } from '@react-navigation/native';
import { act, fireEvent, render } from '@testing-library/react';
import { type ComponentProps, Suspense, use } from 'react';
import { ModalWindow } from './overlays/ModalWindow';
import { useBackHandler } from './useBackHandler';

interface PanelProps {
  name: string;
  isOpen?: boolean;
  covers?: 'page' | 'app';
}

const closed: string[] = [];

function Panel({ name, isOpen = true, covers }: PanelProps) {
  useBackHandler(isOpen, () => closed.push(name), covers);
  return null;
}

function pressBack(keyCode = 27): string[] {
  fireEvent.keyDown(document, { key: 'Escape', keyCode });
  fireEvent.keyUp(document, { key: 'Escape' });
  return closed.splice(0);
}

test('in a window the back button closes first what is open in it', () => {
  const app = (isOpen: boolean) => (
    <ModalWindow open animationType="none" onRequestClose={() => closed.push('window')}>
      <Panel name="sheet" isOpen={isOpen} />
    </ModalWindow>
  );
  const { rerender } = render(app(true));
  expect(pressBack()).toEqual(['sheet']);
  rerender(app(false));
  expect(pressBack()).toEqual(['window']);
});

test('Escape that takes back a word being composed closes no window', () => {
  render(<ModalWindow open animationType="none" onRequestClose={() => closed.push('window')} />);
  expect(pressBack(229)).toEqual([]);
  expect(pressBack()).toEqual(['window']);
});

test('a window that fades out leaves the button to what lies in front by now', () => {
  const app = (isOpen: boolean) => (
    <>
      <ModalWindow open={isOpen} onRequestClose={() => closed.push('window')} />
      <Panel name="notice" isOpen={!isOpen} />
    </>
  );
  const { rerender } = render(app(true));
  fireEvent.animationEnd(document.querySelector('[aria-modal]')!.closest('body > * > *')!);
  rerender(app(false));
  expect(pressBack()).toEqual(['notice']);
});

test('a panel leaves the button to others while its page is covered, and then stands where it stood', () => {
  let isFocused = true;
  const listeners = new Set<() => void>();
  const navigation = {
    isFocused: () => isFocused,
    addListener: (_: string, changed: () => void) => {
      listeners.add(changed);
      return () => listeners.delete(changed);
    },
  } as unknown as ComponentProps<typeof NavigationContext>['value'];
  const focus = (isInFront: boolean) =>
    act(() => {
      isFocused = isInFront;
      for (const changed of listeners) changed();
    });
  const page = (isAsking: boolean) => (
    <NavigationContext value={navigation}>
      <Panel name="tools" />
      <Panel name="question" isOpen={isAsking} covers="app" />
    </NavigationContext>
  );
  const { rerender } = render(page(false));
  focus(false);
  expect(pressBack()).toEqual([]);
  rerender(page(true));
  focus(true);
  expect(pressBack()).toEqual(['question']);
});

const never = new Promise<void>(() => {});
function Waiting() {
  use(never);
  return null;
}

test('what covers the app leaves the button to others while its page is frozen, and then stands where it stood', async () => {
  const page = (isFrozen: boolean, isAsking = true) => (
    <Suspense>
      <Panel name="question" isOpen={isAsking} covers="app" />
      <Panel name="sheet" covers="app" />
      {isFrozen && <Waiting />}
    </Suspense>
  );
  const { rerender } = render(page(false, false));
  rerender(page(false));
  await act(async () => rerender(page(true)));
  expect(pressBack()).toEqual([]);
  await act(async () => rerender(page(false)));
  expect(pressBack()).toEqual(['question']);
});
