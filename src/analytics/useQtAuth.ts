import { useEffect, useRef } from 'react';
import { nativeBuild, nativeVersion } from '#/platform/device/appInfo';
import { deviceInfo } from '#/platform/device/deviceInfo';
import { useUserStore } from '#/stores/useUserStore';
import { profileSignIn, profileSignOff, registerGlobalProperty } from './QtTracking';

/** Tells the analytics service who is signed in: once for each sign-in, and again when the user goes. */
export function useQtAuth(ready: boolean): void {
  const userId = useUserStore((state) => state.userId || null);
  const identified = useRef<string | null>(null);

  useEffect(() => {
    if (!ready || userId === identified.current) return;
    identified.current = userId;
    if (!userId) {
      profileSignOff();
      return;
    }
    const { email, nickname, basicRulesCompleted, createdAt } = useUserStore.getState();
    profileSignIn(userId);
    registerGlobalProperty({
      email,
      username: nickname,
      basic_rules_completed: basicRulesCompleted ?? false,
      platform: 'android',
      device_name: deviceInfo.model,
      os_version: deviceInfo.platformVersion,
      app_version: nativeVersion,
      app_build_number: nativeBuild,
      signup_date: createdAt,
      last_login: new Date().toISOString(),
    });
  }, [ready, userId]);
}
