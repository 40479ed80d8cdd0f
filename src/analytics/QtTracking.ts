/*
 * Gives the app one set of functions for the analytics module, which may be absent: calls then do
 * nothing, and questions get a fallback or the caller's default. Plain events go straight through,
 * while events of web pages are parsed and wrapped first. Questions about the device and the
 * global properties run through `ask`, which turns failures into fallbacks. A/B lookups run
 * through `lookUp`, which picks the module's method from the kind of lookup and the type of the
 * default value.
 */
import { getDownloadChannel } from '#/net/buildChannel';
import { buildValues } from '#/platform/device/appInfo';
import { analyticsSdk, type EventParams, onABTestPropertyChanged } from '#/platform/vendors/analyticsSdk';
import { sendEvent } from './sendEvent';

const { analyticsKey, analyticsEndpoint } = buildValues;

/** What the analytics service calls each channel. */
const channelLabels = { GooglePlay: 'Android', RuStore: 'RuStore', APK: 'APK' };

/** Starts the service, once in the life of the process. */
export function initializeQt(): void {
  // The label is found by the channel's name, so a channel that `getDownloadChannel` can return
  // needs an entry in `channelLabels`; without one the label would be undefined.
  const channel = channelLabels[getDownloadChannel()];
  // The same endpoint serves as both the primary and the secondary domain.
  setTrackDomain(analyticsEndpoint, analyticsEndpoint);
  init(analyticsKey, channel);
  preInit(analyticsKey, channel);
}

/** Sets up the service's A/B tests; belongs before the start of the service. */
export function initializeABTests(): void {
  initABTest(`${analyticsEndpoint}/abtest_results?appkey=${analyticsKey}`, 600_000);
  setABTestLogEnabled(true);
}

const init = (appKey: string, channel: string) => analyticsSdk?.initWithAppkey(appKey, channel);
/**
 * `preInit` is optional on the module itself, hence the second `?.`; a module that lacks it is
 * passed over silently.
 */
const preInit = (appKey: string, channel: string) => analyticsSdk?.preInit?.(appKey, channel);
const setTrackDomain = (primary: string, secondary: string) =>
  analyticsSdk?.setTrackDomain(primary, secondary);

export const onPageStart = (pageName: string) => analyticsSdk?.onPageStart(pageName);
export const uploadPageProperties = (pageName: string, properties: EventParams) =>
  analyticsSdk?.uploadPageProperties(pageName, properties);
export const onPageEnd = (pageName: string) => analyticsSdk?.onPageEnd(pageName);

/** Passes on an event of a web page, given as its JSON text. */
export function sendEventForH5(text: string): void {
  // The text "null" is valid JSON, so the parsed value can be null and is read with `?.` below.
  let params: { sdkArgs?: { id?: string } } | null;
  try {
    params = JSON.parse(text);
  } catch (error) {
    console.warn('An event of a web page is not valid:', error);
    return;
  }
  // Only the id `$$_page_start` makes a page view. Any other id, or none, goes out as an ordinary
  // event.
  const methodName = params?.sdkArgs?.id === '$$_page_start' ? 'sendPV' : 'sendEvent';
  // The parsed event is nested under `params` and turned into text again, so the module receives a
  // single string. The current time in milliseconds, as text, becomes its `sid`.
  analyticsSdk?.onEventForH5(
    JSON.stringify({ params, methodName, sid: String(Date.now()), className: 'Umeng4Aplus' }),
  );
}

export const registerGlobalProperty = (properties: EventParams) =>
  analyticsSdk?.registerGlobalProperties(properties);

/**
 * An empty provider counts as none and takes the plain sign-in.
 */
export function profileSignIn(userId: string, provider?: string): void {
  if (provider) analyticsSdk?.profileSignInWithProvider(userId, provider);
  else analyticsSdk?.profileSignIn(userId);
}

export const profileSignOff = () => analyticsSdk?.profileSignOff();

/** The module's answer, or `fallback` when it fails or there is none. */
async function ask<T>(question: Promise<T> | undefined, fallback: T): Promise<T> {
  // The `await` must stand inside the `try`: returning the bare promise would let a rejection slip
  // past the `catch`.
  try {
    // Awaiting undefined gives undefined, so a missing module and an empty answer both end in the
    // fallback. Because of `??`, answers such as 0, false or an empty string are kept.
    return (await question) ?? fallback;
  } catch (error) {
    console.warn('The analytics module does not answer:', error);
    return fallback;
  }
}

/**
 * A missing module is passed over in silence, whereas a module without this method gets a warning.
 * The other A/B functions draw the same distinction.
 */
export function initABTest(address: string, updateInterval = 0): void {
  if (!analyticsSdk) return;
  if (!analyticsSdk.initABTest) {
    console.warn('ABTest init is not available on this platform');
    return;
  }
  analyticsSdk.initABTest(address, updateInterval);
  console.log('Qt initABTest with:', address, updateInterval);
}

export function setABTestLogEnabled(enabled: boolean): void {
  if (!analyticsSdk) return;
  if (!analyticsSdk.setABTestLogEnabled) {
    console.warn('ABTest log control is not available on this platform');
    return;
  }
  analyticsSdk.setABTestLogEnabled(enabled);
  console.log('Qt setABTestLogEnabled:', enabled);
}

/**
 * Gives back the subscription, which is empty when the listener could not be set up, so callers
 * must allow for that before using it.
 */
export function addABTestPropertyChangedListener(callback: (change: unknown) => void) {
  const subscription = onABTestPropertyChanged(callback);
  if (analyticsSdk && !subscription) console.warn('ABTest listener is not available on this platform');
  return subscription;
}

/**
 * The keys are also the first part of the module's method names, so renaming one changes which
 * method `lookUp` calls. The values are the warnings for platforms without that lookup.
 */
const lookups = {
  fetchABTestFromCache: 'ABTest cache fetch is not available on this platform',
  fetchABTestFromServer: 'ABTest server fetch is not available on this platform',
  fetchABTestFromCacheThenServer: 'ABTest cache-then-server fetch is not available on this platform',
};

/** The module has one variant of each lookup for each type of value. */
const variants = { string: 'String', boolean: 'Bool', number: 'Number', object: 'Object' } as const;

async function lookUp<T>(lookup: keyof typeof lookups, name: string, defaultValue: T, timeout?: number) {
  if (!analyticsSdk) return defaultValue;
  // The String variant is tested on behalf of all four; the call at the end relies on the others
  // being there with it.
  if (!analyticsSdk[`${lookup}String`]) {
    console.warn(lookups[lookup]);
    return defaultValue;
  }
  const type = typeof defaultValue as keyof typeof variants;
  // `typeof` gives "object" for null and for lists too, so both need their own test. Undefined and
  // functions fail the first one, as `variants` has no entry for them.
  if (!variants[type] || defaultValue === null || Array.isArray(defaultValue)) {
    console.warn('ABTest defaultValue must be string/boolean/number/object');
    return defaultValue;
  }
  if (lookup === 'fetchABTestFromServer') {
    console.log(`Fetching ABTest ${type} from server:`, name, defaultValue, timeout);
  }
  // Without a timeout the argument is left out altogether rather than passed as undefined, so a
  // cache lookup calls the module with two arguments.
  const rest = timeout === undefined ? [] : ([timeout] as const);
  // A default of false looked up from the server gives "fetchABTestFromServer" + "Bool". Unlike in
  // `ask`, a rejection is not caught here and reaches the caller.
  return analyticsSdk[`${lookup}${variants[type]}`]!(name, defaultValue, ...rest) as Promise<T>;
}

export const fetchABTestFromCache = <T>(name: string, defaultValue: T): Promise<T> =>
  lookUp('fetchABTestFromCache', name, defaultValue);
export const fetchABTestFromServer = <T>(name: string, defaultValue: T, timeout = 600): Promise<T> =>
  lookUp('fetchABTestFromServer', name, defaultValue, timeout);
export const fetchABTestFromCacheThenServer = <T>(name: string, defaultValue: T, timeout = 600): Promise<T> =>
  lookUp('fetchABTestFromCacheThenServer', name, defaultValue, timeout);

/** Everything that the analytics service can be asked for. */
export const QtTracking = {
  initializeQt,
  initializeABTests,
  init,
  preInit,
  setTrackDomain,
  sendEvent,
  sendEventForH5,
  onPageStart,
  uploadPageProperties,
  onPageEnd,
  enableLog: (enabled: boolean) => analyticsSdk?.enableLog(enabled),
  enableSDK: () => analyticsSdk?.enableSDK(),
  disableSDK: () => analyticsSdk?.disableSDK(),
  // Without a build the module is called with one argument, not with a trailing undefined.
  setAppVersion: (version: string, build?: string) =>
    build === undefined ? analyticsSdk?.setAppVersion(version) : analyticsSdk?.setAppVersion(version, build),
  setCustomDeviceId: (deviceId: string) => analyticsSdk?.setCustomDeviceId(deviceId),
  getDeviceId: () => ask(analyticsSdk?.getDeviceId(), ''),
  registerGlobalProperty,
  unregisterGlobalProperty: (name: string) => analyticsSdk?.unregisterGlobalProperty(name),
  // Null stands for a property that is not set as well as for a failed question; callers can't
  // tell the two apart.
  getGlobalProperty: (name: string) => ask(analyticsSdk?.getGlobalProperty(name), null),
  getGlobalProperties: () => ask(analyticsSdk?.getGlobalProperties(), {}),
  clearGlobalProperties: () => analyticsSdk?.clearGlobalProperties(),
  profileSignIn,
  profileSignOff,
  saveViewProperties: (...values: [unknown, unknown, unknown]) => analyticsSdk?.saveViewProperties(...values),
  saveRootViewProperties: (...values: [unknown, unknown, unknown, unknown]) =>
    analyticsSdk?.saveRootViewProperties(...values),
  onEventAutoCLK: (value: unknown) => analyticsSdk?.onEventAutoCLK(value),
  initABTest,
  setABTestLogEnabled,
  addABTestPropertyChangedListener,
  fetchABTestFromCache,
  fetchABTestFromServer,
  fetchABTestFromCacheThenServer,
};
