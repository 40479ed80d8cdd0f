import type { ReactNode } from 'react';
import { useStore } from 'zustand';
import { TitleNote } from '#/create/pieces/CreateFormItem';
import { PublicSwitch, TextField, type TextFieldProps } from '#/create/pieces/TextField';
import { usePageStore } from '#/create/useCreatePage';
import { useTranslation } from '#/i18n/useTranslation';
import { useFields } from '#/lib/useFields';
import { isHtml } from './formRules';
import { IntroVideoBox } from './IntroVideoBox';

/** Description, opening and background; the children stand under the last. */
export function LongTextFields({ children }: { children?: ReactNode }) {
  const { t } = useTranslation();
  const store = usePageStore();
  const inHtml = useStore(store, isHtml);
  const { showPersonality, setShowPersonality } = useFields(store, 'showPersonality', 'setShowPersonality');
  return (
    <>
      <LongTextField
        field="tagline"
        title={t('Description')}
        titleExtra={<TitleNote text={t('Publicly seen')} />}
        required
        limit={100_000}
        height="growing"
        placeholder={t(
          inHtml
            ? 'Wrap your HTML using<html-box> </html-box>for JS support and better rendering.'
            : 'Description of your character, story, or both. This will be displayed on the card and at the top of the chat page.',
        )}
      />
      <LongTextField
        field="greeting"
        title={t('Opening')}
        required
        isOpening
        limit={20_000}
        height="growing"
        placeholder={t(
          inHtml
            ? 'Wrap all dialogue in <message></message> and all narration/actions in <narration></narration>.'
            : 'Write the opening scenario. Use asterisks for narration and "quotes" for dialogue (e.g., *She enters*. "Hello.").',
        )}
      >
        <IntroVideoBox />
      </LongTextField>
      <LongTextField
        field="personality"
        title={t('Backstory')}
        titleExtra={<PublicSwitch value={showPersonality} onChange={setShowPersonality} />}
        limit={1_000_000}
        height={140}
        placeholder={t(
          "Define your characters' appearance, personality, and background. You can also add custom prompts, stories, rules, or upload a script/novel. These details will guide how they act and respond.",
        )}
      >
        {children}
      </LongTextField>
    </>
  );
}

interface FieldProps extends Omit<TextFieldProps, 'value' | 'onChange'> {
  field: 'tagline' | 'greeting' | 'personality';
}

/** These may be as long as novels: a keystroke draws nothing but its own row. */
function LongTextField({ field, ...row }: FieldProps) {
  const store = usePageStore();
  const value = useStore(store, (form) => form[field]);
  return <TextField {...row} value={value} onChange={(text) => store.setState({ [field]: text })} />;
}
