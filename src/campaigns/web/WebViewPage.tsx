import { useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { useAskedAnew } from '#/lib/useAskedAnew';
import type { RootStackParamList, StackScreenProps } from '#/navigation/routeTypes';
import { getAuthToken } from '#/net/authToken';
import { openAddress } from '#/platform/links/otherApps';
import { webOriginOf } from '#/platform/webView/addresses';
import type { WebViewHandle, WebViewRight } from '#/platform/webView/types';
import { WebView } from '#/platform/webView/WebView';
import { WexlyHeader } from '#/ui/controls/WexlyHeader';
import { AppBackground } from '#/ui/theme/AppBackground';
import { backToLandingScript, linkInterceptor, otherOriginsScript, sessionScript } from './pageScripts';
import { mayBeHandedSession } from './trustedHosts';
import { useLinkBridge } from './useLinkBridge';

const RIGHTS: WebViewRight[] = ['storage', 'cookies', 'forms'];

/** These would run code or read the device, whoever opened them. */
const DANGEROUS_SCHEMES = ['javascript', 'data', 'blob', 'file', 'content'];

/** A page of the web inside the app. The service's own pages can be given the user's session. */
export function WebViewPage({ route }: StackScreenProps<RootStackParamList, 'WebViewPage'>) {
  const { t } = useTranslation();
  const { url, title, injectAuthToken, interceptMayBallChatLinks: intercepts } = route.params;
  const origin = webOriginOf(url);
  const isOurs = mayBeHandedSession(url);
  const token = useToken(isOurs && !!injectAuthToken);
  const view = useRef<WebViewHandle>(null);
  const bridge = useLinkBridge(() => {
    view.current?.stopLoading();
    view.current?.runScript(backToLandingScript(url));
  });
  const identity = `${url} ${bridge.visit}`;
  const [loaded, setLoaded] = useState<string>();

  function shouldLoad(address: string): boolean {
    if (intercepts && bridge.takeLink(address)) return false;
    if (address === 'about:blank' || webOriginOf(address)) return true;
    const scheme = /^([a-z][a-z\d+.-]*):/i.exec(address)?.[1]?.toLowerCase();
    if (scheme && !DANGEROUS_SCHEMES.includes(scheme)) {
      openAddress(address).catch(() => console.error('Failed to open external url:', address));
    }
    return false;
  }

  return (
    <AppBackground>
      <WexlyHeader title={title} />
      <View style={styles.area}>
        {origin && token !== undefined && (
          <WebView
            key={identity}
            ref={view}
            source={{ uri: url }}
            title={title || t('Web page')}
            rights={isOurs ? [...RIGHTS, 'appOrigin'] : RIGHTS}
            handOver={isOurs ? sessionScript(token) : undefined}
            startScript={`${otherOriginsScript(origin)}\n${intercepts ? linkInterceptor : ''}`}
            onShouldLoad={shouldLoad}
            onMessage={({ data }) => intercepts && bridge.takeMessage(data)}
            onLoadEnd={() => setLoaded(identity)}
          />
        )}
        {origin && loaded !== identity && (
          <ActivityIndicator aria-label={t('Loading')} color="white" style={styles.veil} />
        )}
      </View>
    </AppBackground>
  );
}

/** Null without one; missing while it is read, and no page may load before that. */
function useToken(isWanted: boolean): string | null | undefined {
  const { data: token } = useAskedAnew(isWanted && 'session', getAuthToken);
  return isWanted ? token : null;
}

const styles = StyleSheet.create({
  area: { flex: 1, overflow: 'hidden' },
  veil: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.18)' },
});
