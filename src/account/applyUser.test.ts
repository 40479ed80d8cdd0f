import { applyDefaultInputModeOnce } from './applyUser';
import { useChatPersistStore } from './useChatPersistStore';

test("the first account with an input mode sets the device's, and no later one does", () => {
  const modes = ['', 'voice', 'text'].map((default_input_mode) => {
    applyDefaultInputModeOnce({ user_id: '1', default_input_mode });
    return useChatPersistStore.getState().chatInputMode;
  });
  expect(modes).toEqual(['text', 'voice', 'voice']);
});
