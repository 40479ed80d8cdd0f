/** Only installations on a phone come from advertisements. */
export async function initializeMarketingSdk(_trackingAllowed: boolean): Promise<void> {}

export const getSocialAnonymousId = async (): Promise<string | null> => null;

export const getAttributionDeviceId = async (): Promise<string | null> => null;
