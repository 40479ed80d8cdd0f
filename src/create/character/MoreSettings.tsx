import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import { Pressable, StyleSheet, Text } from 'react-native';
import { useStore } from 'zustand';
import { TextField } from '#/create/pieces/TextField';
import { usePageStore } from '#/create/useCreatePage';
import { useTranslation } from '#/i18n/useTranslation';
import { useFields } from '#/lib/useFields';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';
import { textStyles } from '#/ui/theme/textStyles';
import { ConversationStyleField } from './ConversationStyleField';
import { isHtml } from './formRules';
import { useTokenCount } from './useTokenCount';

export function MoreSettings({ isOpen, onToggle }: { isOpen: boolean; onToggle: () => void }) {
  const { t } = useTranslation();
  const store = usePageStore();
  const inHtml = useStore(store, isHtml);
  const form = useFields(
    store,
    'conversationStyle',
    'setConversationStyle',
    'exampleDialogues',
    'setExampleDialogues',
  );
  return (
    <>
      <Pressable role="button" aria-expanded={isOpen} onPress={onToggle} style={styles.toggle}>
        <Text style={textStyles.secondary}>{t('More Settings')}</Text>
        <Icon icon={isOpen ? ChevronUp : ChevronDown} size={16} color={colors.textSecondary} />
      </Pressable>
      {isOpen && (
        <>
          {inHtml && <HtmlSettings />}
          <ConversationStyleField value={form.conversationStyle} onChange={form.setConversationStyle} />
          <TextField
            title={t('Example Dialogues')}
            limit={20_000}
            height={101}
            placeholder={t('Example Dialogue', { char: '{{char}}', user: '{{user}}' })}
            value={form.exampleDialogues}
            onChange={form.setExampleDialogues}
          />
        </>
      )}
    </>
  );
}

function HtmlSettings() {
  const { t } = useTranslation();
  const form = useFields(
    usePageStore(),
    'optimizationCode',
    'setOptimizationCode',
    'outputFormatConfig',
    'setOutputFormatConfig',
  );
  const tokens = useTokenCount(form.outputFormatConfig);
  return (
    <>
      <TextField
        title={t('Layout Customize')}
        limit={50_000}
        height="growing"
        placeholder={t(
          'Write your global CSS code here to customize your chat layout:\n<style> Insert CSS code here </style>',
        )}
        value={form.optimizationCode}
        onChange={form.setOptimizationCode}
      />
      <TextField
        title={t('Output Setting')}
        titleRight={`${t('Token')}: ${tokens}`}
        height="growing"
        placeholder={t(
          "Customize the character's output style (HTML/CSS) and narrative settings. Options include narrative pacing, dialogue-to-narration ratio, plot intensity, etc.",
        )}
        value={form.outputFormatConfig}
        onChange={form.setOutputFormatConfig}
      />
    </>
  );
}

const styles = StyleSheet.create({
  toggle: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    paddingVertical: 8,
    marginBottom: 12,
  },
});
