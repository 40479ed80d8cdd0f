import { ChoiceField } from '#/create/pieces/ChoiceField';
import { TextField } from '#/create/pieces/TextField';
import { CharacterType, ContentType } from '#/create/stores/characterFields';
import { useCreateParams, usePageStore } from '#/create/useCreatePage';
import { useTranslation } from '#/i18n/useTranslation';
import { useFields } from '#/lib/useFields';
import type { Gender } from '#/net/types';

/** Name, type, format and gender. */
export function IdentityFields() {
  const { t } = useTranslation();
  const isEdit = !!useCreateParams().isEdit;
  const store = usePageStore();
  const form = useFields(store, 'name', 'character_type', 'contentType', 'gender', 'originData');

  function handleSelectCharacterType(character_type: number) {
    store.setState({
      character_type,
      ...(character_type === CharacterType.Multi && { contentType: ContentType.Text }),
    });
  }

  return (
    <>
      <TextField
        title={t('Name')}
        required
        limit={50}
        placeholder={t('A title or character name.')}
        value={form.name}
        onChange={(name) => store.setState({ name })}
      />
      <ChoiceField<number>
        label={t('Type')}
        choices={[
          { value: CharacterType.Single, label: t('Character'), disabled: isEdit },
          {
            value: CharacterType.Multi,
            label: t('Multi-character'),
            disabled: isEdit || form.contentType === ContentType.Html,
          },
        ]}
        value={form.character_type}
        onChange={handleSelectCharacterType}
      />
      {form.character_type !== CharacterType.Multi && (
        <ChoiceField<number>
          label={t('Format')}
          choices={[
            {
              value: ContentType.Text,
              label: t('Text'),
              disabled: form.originData?.contentType === ContentType.Html,
            },
            { value: ContentType.Html, label: t('HTML'), note: t('(Beta)') },
          ]}
          value={form.contentType}
          onChange={(contentType) => store.setState({ contentType })}
        />
      )}
      <ChoiceField<Gender>
        label={t('Main Character Gender')}
        choices={[
          { value: 'male', label: t('Male') },
          { value: 'female', label: t('Female') },
          { value: 'other', label: t('Non-binary') },
        ]}
        value={form.gender}
        onChange={(gender) => store.setState({ gender })}
      />
    </>
  );
}
