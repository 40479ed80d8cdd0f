import { create } from 'zustand';

const RETRY_MS = 3000;

/** Whether a part of the app that somebody waits for can't be fetched. */
export const useIsUnreachable = create(() => false);

/** Somebody waits for the code that is loaded here: without a connection it comes as soon as there is one. */
export async function untilLoaded<Module>(load: () => Promise<Module>): Promise<Module> {
  for (;;) {
    try {
      const module = await load();
      useIsUnreachable.setState(false, true);
      return module;
    } catch (error) {
      console.warn('A part of the app could not be loaded, trying again:', error);
      useIsUnreachable.setState(true, true);
      await new Promise((resolve) => setTimeout(resolve, RETRY_MS));
    }
  }
}
