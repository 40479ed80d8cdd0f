import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react';
import { useChatBackgroundStore } from '#/chat/settings/background/useChatBackgroundStore';
import type { ChatStackParamList } from '#/navigation/routeTypes';
import { OverlayProvider } from '#/ui/overlays/Overlay';
import { BackgroundSettingPage } from './BackgroundSettingPage';

jest.mock('#/chat/settings/background/backgroundApi', () => ({
  getChatBackgroundPaper: () => new Promise(() => {}),
}));

const Stack = createNativeStackNavigator<ChatStackParamList>();
const choice = (name: string) => screen.getByRole('radio', { name, hidden: true });

test('a choice stays when the service answers late, and gives way to what "My Moments" has set', () => {
  const makeBackground = (url: string) =>
    act(() => useChatBackgroundStore.getState().setBackgroundPaper('7', { mode: 'moment', url }));
  render(
    <NavigationContainer>
      <Stack.Navigator>
        <Stack.Screen
          name="BackgroundSetting"
          component={BackgroundSettingPage}
          initialParams={{ characterId: '7' }}
        />
        <Stack.Screen name="Moments">{() => null}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>,
    { wrapper: OverlayProvider },
  );
  fireEvent.click(choice('Theme Color'));
  makeBackground('/late');
  expect(choice('Theme Color').getAttribute('aria-checked')).toBe('true');
  fireEvent.click(screen.getByRole('button', { name: 'My Moments' }));
  makeBackground('/new');
  expect(choice('My Moments').getAttribute('aria-checked')).toBe('true');
});
