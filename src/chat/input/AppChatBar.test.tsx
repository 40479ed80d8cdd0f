import { NavigationContext } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react';
import { BlurView } from 'expo-blur';
import type { ComponentProps } from 'react';
import { useChatPersistStore } from '#/account/useChatPersistStore';
import { getChatDraft, setChatDraft } from '#/chatdata/state/chatDrafts';
import { getMsgCache } from '#/chatdata/state/getMsgCache';
import { useChatStore } from '#/chatdata/state/useChatStore';
import { AppEventEmitter } from '#/platform/AppEventEmitter';
import { TestFrame } from '#/ui/TestFrame';
import { AppChatBar } from './AppChatBar';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useNavigation: () => ({}),
}));
jest.mock('expo-blur', () => ({ BlurView: jest.fn(() => null) }));

const { click, change, select } = fireEvent;

const bar = (props: Partial<ComponentProps<typeof AppChatBar>> = {}) => (
  <AppChatBar characterId="7" embedded onSend={jest.fn()} {...props} />
);
const show = (props?: Parameters<typeof bar>[0]) => render(bar(props), { wrapper: TestFrame });
const field = () => screen.getByPlaceholderText<HTMLTextAreaElement>(/^Text/);
const type = (text: string) => change(field(), { target: { value: text } });
const button = (name: string) => screen.getByRole('button', { name });
const pressSend = () => act(async () => click(button('Send')));

beforeEach(() => {
  jest.useFakeTimers();
  useChatStore.setState(useChatStore.getInitialState());
  setChatDraft('7', '');
});

test('a text goes to the chat as it was typed, once, and leaves the bar and the draft', async () => {
  const onSend = jest.fn();
  show({ onSend });
  type(' Hello ');
  await act(async () => {
    click(button('Send'));
    click(button('Send'));
  });
  expect(onSend.mock.calls).toEqual([[' Hello ']]);
  expect(field().value).toBe('');
  act(() => jest.runAllTimers());
  expect(getChatDraft('7')).toBeUndefined();
});

test.each([
  ['while a reply is written', () => useChatStore.setState({ isSending: true }), undefined, 0],
  [
    'before the text that follows a call',
    () => useChatStore.setState({ isVoiceCallReplyPending: true }),
    undefined,
    0,
  ],
  ['when the chat refuses it', () => {}, () => false, 1],
  ['when handing it over fails', () => {}, () => Promise.reject(new Error('no')), 1],
])('%s the text and its draft stay', async (_, prepare, answer, calls) => {
  jest.spyOn(console, 'warn').mockImplementation();
  const onSend = jest.fn<unknown, []>(answer);
  show({ onSend });
  type('Hello');
  act(prepare);
  await pressSend();
  expect(onSend).toHaveBeenCalledTimes(calls);
  expect(field().value).toBe('Hello');
  act(() => jest.runAllTimers());
  expect(getChatDraft('7')?.text).toBe('Hello');
});

test('a key press draws the field alone', () => {
  show();
  type('H');
  jest.mocked(BlurView).mockClear();
  type('He');
  expect(field().value).toBe('He');
  // It lies behind the field and the buttons.
  expect(BlurView).not.toHaveBeenCalled();
});

test('spaces alone are nothing to send', () => {
  show();
  type('  ');
  expect(screen.queryByRole('button', { name: 'Send' })).toBeNull();
});

test('asterisks go where the cursor is, with the cursor between them', () => {
  show();
  type('Hello you');
  act(() => field().focus());
  field().setSelectionRange(5, 5);
  select(field());
  click(button('Asterisks'));
  expect(field().value).toBe('Hello** you');
  expect(field().selectionStart).toBe(6);
});

test('a long text can be edited on the whole screen, and what is written there is kept', () => {
  setChatDraft('7', 'x'.repeat(120));
  const { unmount } = show();
  act(() => field().focus());
  click(button('Expand'));
  change(screen.getByPlaceholderText('Message ...'), { target: { value: 'Shorter' } });
  expect(field().value).toBe('Shorter');
  unmount();
  expect(getChatDraft('7')?.text).toBe('Shorter');
});

test.each([
  ['typed', 'Hello you'],
  ['sent', ''],
])('what was %s in the same chat above this one counts here, too', (_, above) => {
  let isFocused = true;
  const listeners = new Set<() => void>();
  const page = {
    isFocused: () => isFocused,
    addListener: (_event: string, listener: () => void) => {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
  } as never;
  const turn = () =>
    act(() => {
      isFocused = !isFocused;
      for (const changed of listeners) changed();
    });
  render(<NavigationContext value={page}>{bar()}</NavigationContext>, { wrapper: TestFrame });
  type('Hello ');
  turn();
  expect([getChatDraft('7')?.text, field().value]).toEqual(['Hello', 'Hello ']);
  setChatDraft('7', above);
  turn();
  expect(field().value).toBe(above);
});

test('a text put in from elsewhere reaches only the chat that was in front last', () => {
  const page = (isFocused: boolean) => ({ isFocused: () => isFocused, addListener: () => () => {} }) as never;
  render(
    <>
      <NavigationContext value={page(false)}>{bar({ characterId: '8' })}</NavigationContext>
      <NavigationContext value={page(true)}>{bar()}</NavigationContext>
    </>,
    { wrapper: TestFrame },
  );
  act(() => {
    AppEventEmitter.emit('setInputMessage', { characterId: '7', text: 'A suggestion' });
    // The chat that lies under it was reset, and tells so late.
    AppEventEmitter.emit('setInputMessage', { characterId: '8', text: '' });
  });
  const fields = screen.getAllByPlaceholderText<HTMLTextAreaElement>('Text…');
  expect(fields.map(({ value }) => value)).toEqual(['', 'A suggestion']);
});

test('a text put in from elsewhere can be gone on with, and whoever prefers to talk still does', () => {
  useChatPersistStore.setState({ chatInputMode: 'voice' });
  show();
  expect(screen.queryByPlaceholderText('Text…')).toBeNull();
  act(() => AppEventEmitter.emit('setInputMessage', { characterId: '7', text: 'A suggestion' }));
  expect(field().value).toBe('A suggestion');
  expect(useChatPersistStore.getState().chatInputMode).toBe('voice');
  useChatPersistStore.setState({ chatInputMode: 'text' });
});

test('a press that comes before the first message focuses the field once there is one', () => {
  getMsgCache('7').setState(getMsgCache('7').getInitialState(), true);
  show({ embedded: false });
  click(field().previousElementSibling!);
  act(() => jest.advanceTimersByTime(1000));
  expect(document.activeElement).not.toBe(field());
  act(() =>
    getMsgCache('7')
      .getState()
      .addOrUpdateMessages([
        { sequence: '1', sender_type: 'character', content: 'Hi', content_type: 'text', timestamp: 1 },
      ]),
  );
  expect(document.activeElement).toBe(field());
});
