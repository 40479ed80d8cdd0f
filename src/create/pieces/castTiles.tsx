import { Image } from 'expo-image';
import Lock from 'lucide-react-native/icons/lock';
import X from 'lucide-react-native/icons/x';
import type { ComponentProps, ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { transformImage } from '#/media/transformImage';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';
import { textStyles } from '#/ui/theme/textStyles';
import { formStyles } from './formStyles';
import { RoundButton } from './RoundButton';

const SIZE = 68;

export function CastHeading({ count }: { count: number }) {
  const { t } = useTranslation();
  return <Text role="heading" style={formStyles.title}>{`${t('Character List')}（${count}）`}</Text>;
}

/** The cast on a form: its heading, what there is to know, and its tiles. */
export function CastList({
  count,
  notes,
  children,
}: {
  count: number;
  notes: string[];
  children: ReactNode;
}) {
  return (
    <View style={styles.list}>
      <CastHeading count={count} />
      {notes.map((note) => (
        <Text key={note} style={textStyles.caption}>
          {note}
        </Text>
      ))}
      <View style={styles.tiles}>{children}</View>
    </View>
  );
}

interface MemberProps {
  name: string;
  imageUrl: string;
  isLocked?: boolean;
  onRemove?: () => void;
  /** Lies over the picture. */
  children?: ReactNode;
}

export function MemberTile({ name, imageUrl, isLocked, onRemove, children }: MemberProps) {
  const { t } = useTranslation();
  return (
    <View style={styles.tile}>
      <View style={styles.disc}>
        <Image
          source={{ uri: transformImage(imageUrl) }}
          contentPosition="top"
          style={[styles.disc, styles.picture]}
          alt=""
        />
        {isLocked && (
          <View role="img" aria-label={t('Private')} style={[formStyles.veil, styles.disc]}>
            <Icon icon={Lock} size={28} />
          </View>
        )}
        {children}
      </View>
      {onRemove && (
        <RoundButton
          icon={X}
          label={`${t('Remove')} ${name}`}
          size={20}
          onPress={onRemove}
          style={styles.remove}
        />
      )}
      <Text numberOfLines={1} style={styles.name}>
        {name}
      </Text>
    </View>
  );
}

interface AddProps {
  icon: ComponentProps<typeof Icon>['icon'];
  label: string;
  onPress: () => void;
}

export function AddTile({ icon, label, onPress }: AddProps) {
  return (
    <Pressable role="button" onPress={onPress} style={styles.addTile}>
      <View style={[formStyles.dashedBox, styles.disc]}>
        <Icon icon={icon} color={colors.textSecondary} />
      </View>
      <Text numberOfLines={1} style={styles.name}>
        {label}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  list: { gap: 5, paddingBottom: 20 },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: 24, marginTop: 10 },
  tile: { width: SIZE, gap: 6 },
  addTile: { alignItems: 'center', gap: 6 },
  disc: { width: SIZE, height: SIZE, borderRadius: SIZE / 2 },
  picture: { backgroundColor: colors.surface },
  remove: { position: 'absolute', top: 0, right: 0 },
  name: { ...textStyles.caption, color: colors.textSecondary, textAlign: 'center' },
});
