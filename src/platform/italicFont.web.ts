import { Roboto_400Regular_Italic } from '@expo-google-fonts/roboto/400Regular_Italic';
import { loadAsync } from 'expo-font';

export const ITALIC_FONT = 'RobotoItalic';

// Fetched with the first page that draws conversations; until then the browser leans its own letters over.
loadAsync({ [ITALIC_FONT]: Roboto_400Regular_Italic }).catch((error) =>
  console.warn('The italic font could not be loaded:', error),
);
