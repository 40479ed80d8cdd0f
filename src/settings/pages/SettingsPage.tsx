import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { useState } from 'react';
import { Text, View } from 'react-native';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { useUserAction } from '#/account/useUserAction';
import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import type { SettingStackParamList, StackScreenProps } from '#/navigation/routeTypes';
import { isGooglePlay } from '#/net/buildChannel';
import { legalPageUrl, websiteOrigin } from '#/net/website';
import { manifestVersion } from '#/platform/device/appInfo';
import { openInAppBrowser } from '#/platform/links/inAppBrowser';
import { isAndroidWidgetSupported } from '#/platform/widget/widgetModule';
import { guideUrl } from '#/settings/addresses';
import { SettingsLayout } from '#/settings/pieces/SettingsLayout';
import { useUpdate } from '#/settings/update/useUpdate';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { WexlyCell } from '#/ui/controls/WexlyCell';
import { WexlySwitch } from '#/ui/controls/WexlySwitch';
import { Icon } from '#/ui/icons/Icon';
import { WexlyModal } from '#/ui/overlays/WexlyModal';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';

type Page = Exclude<keyof SettingStackParamList, 'BlacklistSearch'>;

export function SettingsPage({ navigation }: StackScreenProps<SettingStackParamList, 'Settings'>) {
  const { t, language } = useTranslation();
  const [showsAccount, setShowsAccount] = useState(false);
  const { isUpdateAvailable } = useUpdate();

  const toPage = (page: Page) => ({ isLink: true, onPress: () => navigation.navigate(page) });
  const toWeb = (url: string) => ({ isLink: true, onPress: () => openInAppBrowser(url) });

  return (
    <SettingsLayout
      title={t('Settings')}
      footer={<LogOut onLeave={() => navigation.navigate('MainTabs', { screen: 'Home' })} />}
    >
      <WexlyCell.Group>
        <WexlyCell title={t('Language')} {...toPage('Language')} testID="settings_language_click" />
        {isAndroidWidgetSupported && <WexlyCell title={t('Add Widget')} {...toPage('Widget')} />}
        <WexlyCell
          title={t('Account & Security')}
          value={<Icon icon={showsAccount ? ChevronDown : ChevronRight} color={colors.textMuted} />}
          onPress={() => setShowsAccount(!showsAccount)}
          testID="settings_account_security_click"
        />
        {showsAccount && !isGooglePlay && (
          <WexlyCell
            title={t('Security')}
            {...toPage('Security')}
            style={styles.indented}
            testID="settings_security_click"
          />
        )}
        {showsAccount && (
          <WexlyCell
            title={t('Blocked')}
            {...toPage('Blacklist')}
            style={styles.indented}
            testID="settings_blocked_click"
          />
        )}
        {showsAccount && (
          <WexlyCell
            title={t('Delete Account')}
            {...toPage('Delete')}
            style={styles.indented}
            testID="settings_delete_account_click"
          />
        )}
        <WexlyCell
          title={t("Beginner's Guide")}
          {...toWeb(guideUrl(language))}
          testID="settings_beginners_guide_click"
        />
        <WexlyCell title={t('Feedback')} {...toPage('Feedback')} testID="settings_feedback_click" />
        {!isGooglePlay && (
          <WexlyCell
            title={t('Community Guidelines')}
            {...toWeb(legalPageUrl('/community-guidelines'))}
            testID="settings_community_guidelines_click"
          />
        )}
        {!isGooglePlay && (
          <WexlyCell
            title={t('Terms of Service')}
            {...toWeb(legalPageUrl('/terms-of-service'))}
            testID="settings_terms_of_service_click"
          />
        )}
        {!isGooglePlay && (
          <WexlyCell
            title={t('Official Website')}
            {...toWeb(`${websiteOrigin}/`)}
            testID="settings_official_website_click"
          />
        )}
        <WexlyCell
          title={t('About Wexly')}
          value={isUpdateAvailable ? <OutdatedVersion /> : `V${manifestVersion}`}
          {...toPage('About')}
          testID="settings_about_wexly_click"
        />
      </WexlyCell.Group>
      {!isGooglePlay && <Limitless />}
    </SettingsLayout>
  );
}

function OutdatedVersion() {
  const { t } = useTranslation();
  return (
    <View style={styles.outdated}>
      <Text numberOfLines={1} style={styles.version}>{`V${manifestVersion}`}</Text>
      <Text numberOfLines={1} style={[styles.version, styles.badge]}>
        {t('New Version')}
      </Text>
    </View>
  );
}

function Limitless() {
  const { t } = useTranslation();
  const nsfw = useConfigPersistStore((state) => state.nsfw);
  const [isAsking, setIsAsking] = useState(false);
  const close = () => setIsAsking(false);

  function turn(isOn: boolean) {
    useConfigPersistStore.getState().setNSFW(isOn);
    close();
  }

  return (
    <>
      <WexlyCell.Group>
        <WexlyCell
          title={t('Limitless')}
          value={
            <WexlySwitch
              value={nsfw}
              onChange={(isOn) => (isOn ? setIsAsking(true) : turn(false))}
              aria-label={t('Limitless')}
              testID="settings_limitless_switch_click"
            />
          }
          testID="settings_limitless_click"
        />
      </WexlyCell.Group>
      <WexlyModal
        open={isAsking}
        title={i18nKey('Turn on Limitless Mode')}
        content={t('Enabling this option will display 18+ characters. Do you wish to proceed?')}
        okBtnText={t('Enable')}
        onConfirm={() => turn(true)}
        onCancel={close}
        onClose={close}
      />
    </>
  );
}

function LogOut({ onLeave }: { onLeave: () => void }) {
  const { t } = useTranslation();
  const { logout } = useUserAction();
  const [isAsking, setIsAsking] = useState(false);
  const close = () => setIsAsking(false);

  function confirm() {
    logout();
    close();
    onLeave();
  }

  return (
    <>
      <WexlyButton
        type="secondary"
        text={t('Log out')}
        onPress={() => setIsAsking(true)}
        style={styles.logOut}
      />
      <WexlyModal
        open={isAsking}
        content={t('Are you sure you want to log out?')}
        okBtnText={t('Confirm')}
        onConfirm={confirm}
        onCancel={close}
        onClose={close}
      />
    </>
  );
}

const styles = ScaledSheet.create({
  indented: { paddingLeft: 34 },
  outdated: {
    flexShrink: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
    alignItems: 'center',
    gap: 6,
  },
  version: { ...textStyles.caption, color: colors.text },
  badge: {
    maxWidth: 100,
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: 10,
    backgroundColor: colors.accent,
  },
  logOut: { borderRadius: 8 },
});
