import type { AnalyticsSdk } from './analyticsSdk';

/** The vendor counts phones only. */
export const analyticsSdk: AnalyticsSdk | undefined = undefined;
