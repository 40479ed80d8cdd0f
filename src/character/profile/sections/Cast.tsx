import Lock from 'lucide-react-native/icons/lock';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import type { CharacterInfo } from '#/net/types';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { Cover } from './Cover';
import { Panel, panelStyles } from './Panel';

interface Props {
  members?: CharacterInfo[];
  onOpen: (member: CharacterInfo) => void;
}

export function Cast({ members, onOpen }: Props) {
  const { t } = useTranslation();
  if (!members?.length) return null;
  return (
    <Panel title={t('Character List')}>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={panelStyles.row}>
        {members.map((member) => (
          <Pressable
            key={member.character_id}
            role="button"
            disabled={!member.is_public}
            onPress={() => onOpen(member)}
            style={styles.member}
          >
            <View style={styles.cover}>
              <Cover of={member} style={StyleSheet.absoluteFill} />
              {!member.is_public && (
                <View style={[StyleSheet.absoluteFill, styles.lock]}>
                  <Icon icon={Lock} />
                </View>
              )}
            </View>
            <Text numberOfLines={1} style={panelStyles.note}>
              {member.nickname}
            </Text>
          </Pressable>
        ))}
      </ScrollView>
    </Panel>
  );
}

const styles = ScaledSheet.create({
  member: { width: 88, gap: 6 },
  cover: { height: 120, borderRadius: 8, overflow: 'hidden' },
  lock: { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.scrim },
});
