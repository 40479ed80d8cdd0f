import Search from 'lucide-react-native/icons/search';
import X from 'lucide-react-native/icons/x';
import { useEffect, useEffectEvent, useRef } from 'react';
import { TextInput, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { keepFocus } from '#/platform/keyboard/keepFocus';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { BackButton } from './BackButton';
import { IconButton } from './IconButton';

interface Props {
  searchQuery: string;
  /** Also called with an empty text by the clear button. */
  onQueryChange: (query: string) => void;
  /** Called by the keyboard's search key. */
  onSubmitEditing?: () => void;
  placeholder?: string;
}

/** Long enough for the page's opening transition, which a keyboard that rises meanwhile would disturb. */
const FOCUS_DELAY = 600;

/** The top row of a search page. */
export function SearchBar({ searchQuery, onQueryChange, onSubmitEditing, placeholder }: Props) {
  const { t } = useTranslation();
  const input = useRef<TextInput>(null);

  const isEmpty = searchQuery === '';
  const raiseKeyboard = useEffectEvent(() => {
    // Whoever has tapped a term meanwhile looks at what it found, not at a keyboard.
    if (isEmpty) input.current?.focus();
  });
  useEffect(() => {
    const timer = setTimeout(() => raiseKeyboard(), FOCUS_DELAY);
    return () => clearTimeout(timer);
  }, []);

  return (
    <View style={styles.row}>
      <BackButton size={s(32)} />
      <View style={styles.field}>
        <View style={styles.magnifier}>
          <Icon icon={Search} size={s(18)} color={colors.textMuted} />
        </View>
        <TextInput
          ref={input}
          value={searchQuery}
          onChangeText={onQueryChange}
          onSubmitEditing={onSubmitEditing}
          placeholder={placeholder || t('Search')}
          placeholderTextColor={colors.textDisabled}
          returnKeyType="search"
          style={styles.input}
        />
        {!isEmpty && (
          <View {...keepFocus} style={styles.clear}>
            <IconButton
              icon={X}
              label={t('Clear')}
              size={s(24)}
              color={colors.textSecondary}
              onPress={() => onQueryChange('')}
            />
          </View>
        )}
      </View>
    </View>
  );
}

const styles = ScaledSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', padding: 10 },
  field: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 40,
    paddingHorizontal: 4,
    borderRadius: 20,
    backgroundColor: colors.surface,
  },
  magnifier: { width: 32, height: 32, alignItems: 'center', justifyContent: 'center' },
  clear: { marginHorizontal: 4 },
  input: {
    flex: 1,
    minWidth: 0,
    paddingVertical: 0,
    fontSize: 12,
    color: colors.text,
    textAlignVertical: 'center',
  },
});
