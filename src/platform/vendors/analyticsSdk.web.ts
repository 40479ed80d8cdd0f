import type { AnalyticsSdk } from './analyticsSdk';

/** The vendor counts phones only. */
export const analyticsSdk: AnalyticsSdk | undefined = undefined;

export const onABTestPropertyChanged = (_callback: (change: unknown) => void): null => null;
