import { Alert } from 'react-native';

export interface AlertButton {
  text: string;
  style?: 'default' | 'cancel' | 'destructive';
  onPress?: () => void;
}

/** Nobody reads so fast. */
const UNREAD_MS = 400;

/**
 * The system's own alert. Without buttons it offers "OK". The app hears of no touch in it: the second tap of a double
 * tap on what asked may answer, and then it is asked once more.
 */
export function showAlert(title: string, message?: string, buttons: AlertButton[] = [{ text: 'OK' }]): void {
  const shownAt = Date.now();
  const answerable = buttons.map(({ onPress, ...button }) => ({
    ...button,
    onPress() {
      if (Date.now() - shownAt < UNREAD_MS) showAlert(title, message, buttons);
      else onPress?.();
    },
  }));
  Alert.alert(title, message, answerable);
}
