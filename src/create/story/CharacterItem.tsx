import { Image } from 'expo-image';
import Lock from 'lucide-react-native/icons/lock';
import Plus from 'lucide-react-native/icons/plus';
import { StyleSheet, Text, View } from 'react-native';
import { formStyles } from '#/create/pieces/formStyles';
import { RoundButton } from '#/create/pieces/RoundButton';
import type { OwnCharacter } from '#/create/types';
import { useTranslation } from '#/i18n/useTranslation';
import { transformImage } from '#/media/transformImage';
import { Icon } from '#/ui/icons/Icon';
import { hexToRgba } from '#/ui/theme/colorMath';
import { colors } from '#/ui/theme/colors';
import { textStyles } from '#/ui/theme/textStyles';

interface Props {
  character: OwnCharacter;
  isPicked: boolean;
  onAdd: () => void;
}

/** A character that may join the cast. */
export function CharacterItem({ character, isPicked, onAdd }: Props) {
  const { t } = useTranslation();
  const { nickname, image_url, img_primary_color: color, is_public, nsfw } = character;
  return (
    <View
      style={[formStyles.row, styles.bar, { backgroundColor: color ? hexToRgba(color, 0.6) : colors.shade }]}
    >
      <Image
        source={{ uri: transformImage(image_url) }}
        recyclingKey={image_url}
        contentPosition="top"
        style={styles.picture}
        alt=""
      />
      <View style={[formStyles.row, formStyles.fill]}>
        <Text numberOfLines={1} style={styles.name}>
          {nickname}
        </Text>
        {is_public === false && (
          <View style={styles.mark}>
            <Icon icon={Lock} size={10} />
            <Text style={styles.markText}>{t('Private')}</Text>
          </View>
        )}
        {nsfw && <Text style={[styles.mark, styles.markText]}>18+</Text>}
      </View>
      <RoundButton
        icon={Plus}
        label={`${t('Add')} ${nickname}`}
        size={44}
        onPress={onAdd}
        style={[styles.add, isPicked && styles.spent]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { height: 64, marginHorizontal: 16, marginBottom: 8, paddingHorizontal: 9, borderRadius: 32 },
  picture: { width: 48, height: 48, borderRadius: 24, backgroundColor: colors.surface },
  name: { ...textStyles.label, flexShrink: 1 },
  mark: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 3,
    paddingHorizontal: 6,
    paddingVertical: 2,
    borderRadius: 9,
    backgroundColor: colors.shade,
  },
  markText: { fontSize: 10, color: colors.text },
  add: { backgroundColor: colors.surfaceHigh },
  spent: { opacity: 0.3 },
});
