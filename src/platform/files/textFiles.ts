import { Directory } from 'expo-file-system';

const CANCELLED = ['ERR_PICKER_CANCELLED', 'ERR_USER_DISMISSED'];

/** Writes a new file into a folder that the user picks. Gives false when the user picked none. */
export async function saveTextFile(name: string, text: string): Promise<boolean> {
  try {
    const folder = await Directory.pickDirectoryAsync();
    folder.createFile(name, 'text/plain').write(text);
    return true;
  } catch (error) {
    if (CANCELLED.includes((error as { code?: string }).code ?? '')) return false;
    throw error;
  }
}
