import Plus from 'lucide-react-native/icons/plus';
import { View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { getSocialPlatformInfo } from '#/profile/socialPlatforms';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { Icon } from '#/ui/icons/Icon';
import { NetworkSign } from '#/ui/icons/NetworkSign';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { ClearableInput, Section } from './fields';
import type { LinkForm } from './socialLinks';

interface Props {
  links: LinkForm;
  wrongLinks: string[];
  onAddNew: () => void;
  onSocialLinkChange: (platform: string, text: string) => void;
}

/** A row for the link to each chosen platform. */
export function SocialPlatformManager({ links, wrongLinks, onAddNew, onSocialLinkChange }: Props) {
  const { t } = useTranslation();
  const error = t('Invalid link. Please check the URL and ensure it matches the supported platform.');
  const platforms = links.selected.flatMap((id) => getSocialPlatformInfo(id) ?? []);
  return (
    <Section
      label={t('Find Me Elsewhere')}
      aside={
        <WexlyButton
          type="secondary"
          text={t('Add New')}
          icon={<Icon icon={Plus} size={s(16)} />}
          onPress={onAddNew}
          style={styles.add}
          textStyle={styles.addText}
        />
      }
    >
      {platforms.map(({ id, name, placeholder }) => (
        <View key={id} style={styles.row}>
          <View style={styles.sign}>
            <NetworkSign network={id} size={32} />
          </View>
          <View style={styles.link}>
            <ClearableInput
              value={links.texts[id] ?? ''}
              onChange={(text) => onSocialLinkChange(id, text)}
              aria-label={name}
              placeholder={placeholder}
              inputMode="url"
              autoCapitalize="none"
              autoCorrect={false}
              errorText={wrongLinks.includes(id) ? error : undefined}
            />
          </View>
        </View>
      ))}
    </Section>
  );
}

const styles = ScaledSheet.create({
  add: { height: 30, gap: 4 },
  addText: textStyles.small,
  row: { flexDirection: 'row', gap: 10 },
  sign: { height: 44, justifyContent: 'center' },
  link: { flex: 1 },
});
