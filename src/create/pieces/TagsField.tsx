import { Image } from 'expo-image';
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useConfigList } from '#/account/useConfigList';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { useTranslation } from '#/i18n/useTranslation';
import type { TagInfo } from '#/stores/types';
import { Awaited } from '#/ui/loading/Awaited';
import { TagDisplayLabel } from '#/ui/text/TagDisplayLabel';
import { getCreateCharacterSelectableTags, resolveTagDisplaysByIds } from '#/ui/text/tagDisplay';
import { colors } from '#/ui/theme/colors';
import { textStyles } from '#/ui/theme/textStyles';
import { showToast } from '#/ui/toasts/showToast';
import { CreateFormItem } from './CreateFormItem';
import { FormDrawer } from './FormDrawer';
import { LinkBox } from './LinkBox';
import { countTags, MAX_TAGS, toggleTag } from './tagLimit';

interface Props {
  ids: string[];
  onChange: (ids: string[]) => void;
  placeholder: string;
}

export function TagsField({ ids, onChange, placeholder }: Props) {
  const { t } = useTranslation();
  const { list: tags, isAwaited, ...load } = useConfigList('tags');
  const tagMap = useConfigPersistStore((state) => state.tagMap);
  const [isOpen, setIsOpen] = useState(false);
  const [pending, setPending] = useState(ids);
  const chosen = resolveTagDisplaysByIds(ids, tags);

  function handleSelectTags() {
    setPending(ids);
    setIsOpen(true);
  }

  function handleSelectTag(id: string) {
    const toggled = toggleTag(pending, id, tagMap);
    if (toggled) setPending(toggled);
    else showToast({ type: 'error', text2: t('You can only select up to 10 tags') });
  }

  return (
    <CreateFormItem title={t('Tags')} titleExtra={`${countTags(ids, tagMap)}/${MAX_TAGS}`}>
      <LinkBox label={t('Tags')} placeholder={placeholder} onPress={handleSelectTags}>
        {chosen.length > 0 &&
          chosen.map((tag) => (
            <TagDisplayLabel
              key={tag.id}
              tag={tag}
              iconSize={16}
              style={styles.chip}
              textStyle={styles.chipText}
            />
          ))}
      </LinkBox>
      <FormDrawer
        open={isOpen}
        title={t('Tags')}
        height={631}
        onClose={() => setIsOpen(false)}
        onConfirm={() => onChange(pending)}
      >
        {isAwaited && <Awaited {...load} />}
        <View style={styles.pills}>
          {getCreateCharacterSelectableTags(tags).map((tag) => (
            <TagPill
              key={tag.id}
              tag={tag}
              isChosen={pending.includes(tag.id)}
              onPress={() => handleSelectTag(tag.id)}
            />
          ))}
        </View>
      </FormDrawer>
    </CreateFormItem>
  );
}

function TagPill({ tag, isChosen, onPress }: { tag: TagInfo; isChosen: boolean; onPress: () => void }) {
  const badge = tag.isEvent
    ? require('#/assets/images/badges/event.png')
    : tag.isNew && require('#/assets/images/badges/new.png');
  return (
    <Pressable
      role="checkbox"
      aria-checked={isChosen}
      onPress={onPress}
      style={[styles.pill, isChosen && styles.chosen]}
    >
      <TagDisplayLabel tag={tag} iconSize={18} textStyle={textStyles.body} showTextColor={!isChosen} />
      {badge && <Image source={badge} contentFit="contain" style={styles.badge} alt="" />}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  chip: { paddingHorizontal: 9, paddingVertical: 5, borderRadius: 14, backgroundColor: colors.surfaceHigh },
  chipText: { fontSize: 12, color: colors.text },
  pills: { flexDirection: 'row', flexWrap: 'wrap', gap: 10, paddingHorizontal: 10, paddingVertical: 12 },
  pill: {
    justifyContent: 'center',
    minHeight: 36,
    paddingHorizontal: 14,
    borderRadius: 18,
    backgroundColor: colors.surfaceRaised,
  },
  chosen: { backgroundColor: colors.accent },
  badge: { position: 'absolute', top: -7, right: -4, width: 34, height: 16 },
});
