import type { ReactElement } from 'react';
import { Pressable, Text, View } from 'react-native';
import { sendEvent } from '#/analytics/sendEvent';
import { useCreatorLink } from '#/home/useCreatorLink';
import { useTranslation } from '#/i18n/useTranslation';
import type { CreatorHit } from '#/net/types';
import { WexlyAvatar } from '#/ui/icons/WexlyAvatar';
import type { HitList } from '#/ui/scrolling/useHitList';
import { formatCountMaxFourDigits } from '#/ui/text/counts';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { HitListView } from './HitListView';
import { creatorSource } from './searchSources';

interface Props {
  list: HitList<CreatorHit>;
  empty: ReactElement | null;
}

export function CreatorResults({ list, empty }: Props) {
  const handleToProfile = useCreatorLink();
  return (
    <HitListView
      tab="creator"
      list={list}
      onInView={(creator_id) => sendEvent('character_page_exposure', { scene: 'searchCreator', creator_id })}
      getId={creatorSource.getId}
      empty={empty}
      renderHit={(creator, index) => (
        <CreatorRow
          creator={creator}
          onPress={() => {
            sendEvent('character_page_click', { scene: 'searchCreator', creator_id: creator.user_id });
            if (list.sessionId) {
              sendEvent('search_content_click', {
                content_id: creator.user_id,
                session_id: list.sessionId,
                item_position: index + 1,
                search_tab: 'creator',
              });
            }
            handleToProfile(creator.user_id);
          }}
        />
      )}
    />
  );
}

function CreatorRow({ creator, onPress }: { creator: CreatorHit; onPress: () => void }) {
  const { t } = useTranslation();
  const bio = creator.bio?.trim();
  const count = (label: string, value?: number) => (
    <Text style={styles.count}>
      {label}: {formatCountMaxFourDigits(value)}
    </Text>
  );
  return (
    <Pressable role="link" aria-label={creator.nickname} onPress={onPress} style={styles.row}>
      <View style={styles.avatar}>
        <WexlyAvatar
          source={creator.avatar}
          showIcon={false}
          uid={creator.user_id}
          customStyle={styles.avatarBox}
        />
      </View>
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {creator.nickname}
        </Text>
        <View style={styles.counts}>
          {count(t('Followers'), creator.followees_count)}
          {count(t('Interactions'), creator.total_interactions)}
        </View>
        {count(t('Characters'), creator.created_characters_count)}
        {!!bio && (
          <View style={styles.bio}>
            <Text numberOfLines={2} style={styles.bioText}>
              {bio}
            </Text>
          </View>
        )}
      </View>
    </Pressable>
  );
}

const styles = ScaledSheet.create({
  row: { flexDirection: 'row', gap: 8, paddingHorizontal: 12, paddingVertical: 8 },
  avatar: { width: 61, height: 61, alignItems: 'center', justifyContent: 'center' },
  avatarBox: { borderWidth: 0, marginRight: 0 },
  texts: { flex: 1, gap: 8 },
  name: textStyles.label,
  counts: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 19, rowGap: 4 },
  count: { color: colors.textDisabled, fontSize: 12 },
  bio: { padding: 8, borderRadius: 8, backgroundColor: 'rgba(255,255,255,0.04)' },
  bioText: { color: colors.textSoft, fontSize: 12, lineHeight: 18 },
});
