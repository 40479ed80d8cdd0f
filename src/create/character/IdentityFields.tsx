import { ChoiceField } from '#/create/pieces/ChoiceField';
import { TextField } from '#/create/pieces/TextField';
import { useCreateParams, usePageStore } from '#/create/useCreatePage';
import { useTranslation } from '#/i18n/useTranslation';
import { useFields } from '#/lib/useFields';
import { CharacterType, ContentType, isInHtml, isMulti } from '#/net/characterKinds';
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
      ...(isMulti(character_type) && { contentType: ContentType.Text }),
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
            disabled: isEdit || isInHtml(form.contentType),
          },
        ]}
        value={form.character_type}
        onChange={handleSelectCharacterType}
      />
      {!isMulti(form.character_type) && (
        <ChoiceField<number>
          label={t('Format')}
          choices={[
            {
              value: ContentType.Text,
              label: t('Text'),
              disabled: isInHtml(form.originData?.contentType),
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
