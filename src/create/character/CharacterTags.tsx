import { useEffect } from 'react';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { TagsField } from '#/create/pieces/TagsField';
import { toggleTag } from '#/create/pieces/tagLimit';
import { useCreateParams, usePageStore } from '#/create/useCreatePage';
import { useTranslation } from '#/i18n/useTranslation';
import { useFields } from '#/lib/useFields';
import { getCreateCharacterSelectableTags } from '#/ui/text/tagDisplay';

/** The tags. One that a link brings is added once; the user may take it out again. */
export function CharacterTags() {
  const { t } = useTranslation();
  const { isEdit, preselect_tag: label } = useCreateParams();
  const store = usePageStore();
  const { tags, setTags } = useFields(store, 'tags', 'setTags');
  const preselectedId = useConfigPersistStore((config) =>
    label && !isEdit
      ? getCreateCharacterSelectableTags(config.tags).find(
          ({ tag }) => tag === label || tag === label.replace(/\s/g, ''),
        )?.id
      : undefined,
  );

  useEffect(() => {
    const chosen = store.getState().tags;
    if (!preselectedId || chosen.includes(preselectedId)) return;
    store.setState({
      tags: toggleTag(chosen, preselectedId, useConfigPersistStore.getState().tagMap) ?? chosen,
    });
  }, [store, preselectedId]);

  return (
    <TagsField ids={tags} onChange={setTags} placeholder={t('Choose relevant tags for your creation')} />
  );
}
