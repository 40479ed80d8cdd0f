/*
 * Opens the target of a tapped banner and reports the tap. The address is resolved from the
 * activity and the current language, then handed to the ball's web view, the app's own links or
 * the general web page. One payload, built before opening, is shared by the click event and the
 * result event, so the two can be matched. A failure ends in a toast and a 'failed' status, not in
 * an exception for the caller.
 */
import { useLinkTo, useNavigation } from '@react-navigation/native';
import { sendEvent } from '#/analytics/sendEvent';
import type { ActivityInfo } from '#/campaigns/activityApi';
import { isMayBallWebViewUrl, openMayBallWebView } from '#/campaigns/web/mayBallLinks';
import { mayBeHandedSession } from '#/campaigns/web/trustedHosts';
import { i18n } from '#/i18n/i18n';
import type { StackNavigation } from '#/navigation/routeTypes';
import { logFailure } from '#/net/logFailure';
import { showToast } from '#/ui/toasts/showToast';
import {
  type ActivityJumpResolution,
  appendTimestampParam,
  getLegacyPage,
  resolveActivityAppJump,
} from './activityJump';

export const bannerIdOf = ({ activity_id }: ActivityInfo): string => `dynamic_${activity_id}`;

/** What every event about a banner tells. */
export function trackingPayloadOf(activity: ActivityInfo, scene: string) {
  // Resolved anew on each call, so the payload follows a change of language.
  const jump = resolveActivityAppJump(activity, i18n.language);
  const legacy = getLegacyPage(activity);
  return {
    scene,
    type: 'banner',
    banner_id: bannerIdOf(activity),
    activity_id: activity.activity_id,
    schema_version: activity.options?.schema_version ?? '',
    has_v2_config: !!activity.options?.v2,
    target_type: jump.targetType,
    resolved_url_kind: jump.resolvedUrlKind,
    is_dynamic_activity: jump.isDynamicActivity,
    legacy_image_count: legacy.urls.length,
    has_button_bg: !!legacy.buttonBg,
    has_button_link: !!legacy.buttonLink,
  };
}

/** Gives what a tap on a banner does: it opens the ball's page, another web page, or a page of the app. */
export function useOpenBanner(scene: string): (activity: ActivityInfo) => void {
  const navigation = useNavigation<StackNavigation>();
  const linkTo = useLinkTo();

  function open({
    resolvedUrl: address,
    targetType,
  }: ActivityJumpResolution): 'skipped' | 'failed' | 'success' {
    // A banner without a target is 'skipped', which shows no toast; an invalid target is 'failed'
    // and does.
    if (!address) return 'skipped';
    if (targetType === 'invalid') return 'failed';
    const url = appendTimestampParam(address);
    try {
      // The ball's check comes first because its page may be given as a path, which would
      // otherwise go to `linkTo`. It gets the address without the timestamp, as does the check for
      // handing over the session.
      if (openMayBallWebView(navigation, address)) return 'success';
      // It throws for a path that the app doesn't know.
      if (targetType === 'internal') linkTo(url);
      else navigation.navigate('WebViewPage', { url, injectAuthToken: mayBeHandedSession(address) });
      return 'success';
    } catch (error) {
      logFailure('Failed to open activity URL:', error);
      return 'failed';
    }
  }

  return (activity) => {
    const payload = trackingPayloadOf(activity, scene);
    const jump = resolveActivityAppJump(activity, i18n.language);
    const tellPress = () =>
      sendEvent('character_page_click', { scene, type: 'banner', banner: payload.banner_id });
    sendEvent('activity_banner_click', payload);
    // Only of a page of the app it is told before that has opened.
    const leadsIntoApp = jump.targetType === 'internal' && !isMayBallWebViewUrl(jump.resolvedUrl ?? '');
    if (leadsIntoApp) tellPress();
    const open_status = open(jump);
    if (open_status === 'failed') showToast({ type: 'error', text2: i18n.t('Unable to open link') });
    // 'success' means that the navigation call returned without throwing, not that the page has
    // loaded.
    sendEvent('activity_banner_open_result', { ...payload, open_status });
    if (!leadsIntoApp) tellPress();
  };
}
