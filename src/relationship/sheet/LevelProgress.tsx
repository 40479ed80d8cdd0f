import { Image } from 'expo-image';
import { LinearGradient } from 'expo-linear-gradient';
import Lock from 'lucide-react-native/icons/lock';
import { useEffect, useRef } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { getLevelImage, stageNames } from '#/relationship/levelLook';
import type { useCharRelationshipStats } from '#/relationship/useCharRelationshipStats';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';

/** How far it is to the next level, and the five stages. */
export function LevelProgress({ stats }: { stats: ReturnType<typeof useCharRelationshipStats> }) {
  const { t } = useTranslation();
  const { level, bigLevel, levelColor, levelImage, relationship_value, next_level_required } = stats;
  const percent = Math.max(Math.min(stats.level_progress ?? 0, 100), 5);

  // Where the names are too long for one view, it begins with the stage that the user is at.
  const stages = useRef<ScrollView>(null);
  const starts = useRef<number[]>([]);
  const own = (bigLevel ?? 1) - 1;
  const showOwn = () => stages.current?.scrollTo({ x: starts.current[own] ?? 0, animated: false });
  useEffect(showOwn, [own]);

  return (
    <>
      <View style={styles.progress}>
        <Image source={levelImage} style={styles.emblem} />
        <Text style={[styles.level, { color: levelColor }]}>LV{level}</Text>
        <View style={styles.bar}>
          <LinearGradient
            colors={[levelColor, 'white']}
            start={{ x: 0, y: 0 }}
            end={{ x: 1, y: 0 }}
            style={[styles.fill, { width: `${percent}%` }]}
          />
        </View>
        <Text style={styles.points}>
          {Math.floor(relationship_value ?? 0)}/{next_level_required ?? 0}
        </Text>
      </View>
      <ScrollView
        ref={stages}
        horizontal
        tabIndex={0}
        showsHorizontalScrollIndicator={false}
        style={styles.stagesFrame}
        contentContainerStyle={styles.stages}
      >
        {stageNames.map((name, index) => {
          const isAhead = bigLevel !== undefined && index >= bigLevel;
          return (
            <View
              key={name}
              onLayout={({ nativeEvent }) => {
                starts.current[index] = nativeEvent.layout.x;
                if (index === own) showOwn();
              }}
              style={styles.stage}
            >
              <Image source={getLevelImage(index + 1)} style={styles.stageEmblem} />
              <View style={styles.stageName}>
                {isAhead && <Icon icon={Lock} size={s(10)} color={colors.textDisabled} />}
                <Text style={[styles.name, isAhead && styles.ahead]}>{t(name)}</Text>
              </View>
            </View>
          );
        })}
      </ScrollView>
    </>
  );
}

const styles = ScaledSheet.create({
  progress: { flexDirection: 'row', alignItems: 'center', gap: 6, marginHorizontal: 20, paddingBottom: 16 },
  emblem: { width: 20, height: 20 },
  level: { fontFamily: 'RobotoBoldItalic', fontSize: 16 },
  bar: { flex: 1, height: 4, marginHorizontal: 4, borderRadius: 2, backgroundColor: colors.surfaceHigh },
  fill: { height: 4, borderRadius: 2 },
  points: textStyles.caption,
  stagesFrame: {
    flexGrow: 0,
    flexShrink: 0,
    marginHorizontal: 20,
    paddingTop: 16,
    borderTopWidth: 0.5,
    borderTopColor: colors.divider,
  },
  stages: { flexGrow: 1, justifyContent: 'space-between', gap: 6 },
  stage: { minWidth: 52, alignItems: 'center', gap: 6 },
  stageEmblem: { width: 32, height: 32 },
  stageName: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  name: { fontSize: 12, color: colors.text, textAlign: 'center' },
  ahead: { color: colors.textDisabled },
});
