/*
 * Draws the drawer in which sorting, gender and tags are chosen for a character search. The
 * choices live in picks, a draft beside the caller's searchFilterState: each pill puts a new
 * object into the draft, and Apply hands it over through onSelect and setSearchFilterState. Reset
 * is the exception, as it writes to the draft and to the caller's state at once, but without
 * onSelect. When the drawer asks to be closed, dismiss tells the caller through onClose.
 */
import { Pressable, Text, View } from 'react-native';
import { useConfigList } from '#/account/useConfigList';
import { FilterPill, TagPill } from '#/home/FilterPill';
import { toggle, usePicks } from '#/home/usePicks';
import { useTranslation } from '#/i18n/useTranslation';
import { SearchFilterList, SexList } from '#/net/appConstants';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { Awaited } from '#/ui/loading/Awaited';
import { WexlyDrawer } from '#/ui/overlays/WexlyDrawer';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { defaultFilter, type SearchFilter } from './searchSources';

interface Props {
  open: boolean;
  setOpen: (open: boolean) => void;
  searchFilterState: SearchFilter;
  setSearchFilterState: (filter: SearchFilter) => void;
  /** Asks for the picks. */
  onSelect: (filter: SearchFilter) => void;
  /** The picks were thrown away. */
  onClose?: () => void;
}

/** Sorts and narrows the characters that a search finds. Only "Apply" makes the picks count. */
export function FilterDrawer({
  open,
  setOpen,
  searchFilterState,
  setSearchFilterState,
  onSelect,
  onClose,
}: Props) {
  const { t } = useTranslation();
  // What useConfigList returns besides the list and isAwaited is passed on to Awaited, which
  // stands above the pills while the tags are awaited.
  const { list: tags, isAwaited, ...load } = useConfigList('tags');
  const [picks, setPicks] = usePicks(open, searchFilterState);

  // Puts back sorting and gender as well as the tags, though it sits in the line of the tags'
  // title. The caller's state changes without a search, so hits already shown stay until Apply is
  // pressed, even if the drawer is dismissed after this.
  const reset = () => {
    setPicks(defaultFilter);
    setSearchFilterState(defaultFilter);
  };

  // The picks go to onSelect as an argument, so the search doesn't have to wait until
  // setSearchFilterState has taken effect in a later render. onClose isn't called here, since it
  // stands for picks that were thrown away.
  const apply = () => {
    setOpen(false);
    onSelect(picks);
    setSearchFilterState(picks);
  };

  const dismiss = () => {
    onClose?.();
    setOpen(false);
  };

  return (
    <WexlyDrawer
      open={open}
      onClose={dismiss}
      title={t('Sort & Filter')}
      fullScreen={false}
      height={630}
      blur
      backgroundGradient
      safeArea={false}
      safeAreaBottom
      contentStyle={styles.content}
      footer={
        <View style={styles.footer}>
          <WexlyButton block text={t('Apply')} onPress={apply} />
        </View>
      }
    >
      <OnePill
        values={SearchFilterList}
        picked={picks.sorting}
        onPick={(sorting) => setPicks({ ...picks, sorting })}
      />
      <Text role="heading" style={styles.title}>
        {t('Gender')}
      </Text>
      <OnePill values={SexList} picked={picks.gender} onPick={(gender) => setPicks({ ...picks, gender })} />
      <View style={styles.tagsTitle}>
        <Text role="heading" style={styles.title}>
          {t('Tags')}
        </Text>
        <Text style={styles.faint}>|</Text>
        <Pressable role="button" onPress={reset} hitSlop={12}>
          <Text style={picks.tag_id.length > 0 ? styles.title : styles.faint}>{t('Reset')}</Text>
        </Pressable>
      </View>
      {isAwaited && <Awaited {...load} />}
      <View style={styles.group}>
        {tags.map((tag) => (
          <TagPill
            key={tag.id}
            tag={tag}
            picked={picks.tag_id.includes(tag.id)}
            onPress={() => setPicks({ ...picks, tag_id: toggle(picks.tag_id, tag.id) })}
          />
        ))}
      </View>
    </WexlyDrawer>
  );
}

/**
 * Value is inferred from the list, so onPick gives back the same union of strings that
 * picks.sorting or picks.gender holds, without a cast.
 */
interface OnePillProps<Value> {
  values: readonly Value[];
  picked: Value;
  onPick: (value: Value) => void;
}

/** One of the values is always picked. They read the same in every language. */
const OnePill = <Value extends string>({ values, picked, onPick }: OnePillProps<Value>) => (
  <View role="radiogroup" style={styles.group}>
    {values.map((value) => (
      <FilterPill
        key={value}
        role="radio"
        label={value}
        picked={value === picked}
        onPress={() => onPick(value)}
      />
    ))}
  </View>
);

const styles = ScaledSheet.create({
  content: { padding: 10, paddingTop: 2 },
  group: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 6, rowGap: 12, marginTop: 9, marginBottom: 15 },
  title: textStyles.label,
  tagsTitle: { flexDirection: 'row', gap: 6 },
  faint: { color: '#999', fontSize: 15 },
  footer: { padding: 10 },
});
