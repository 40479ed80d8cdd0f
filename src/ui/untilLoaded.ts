const RETRY_MS = 3000;

/** Somebody waits for the code that is loaded here: without a connection it comes as soon as there is one. */
export async function untilLoaded<Module>(load: () => Promise<Module>): Promise<Module> {
  for (;;) {
    try {
      return await load();
    } catch (error) {
      console.warn('A part of the app could not be loaded, trying again:', error);
      await new Promise((resolve) => setTimeout(resolve, RETRY_MS));
    }
  }
}
