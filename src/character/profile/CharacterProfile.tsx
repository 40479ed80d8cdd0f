import { useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';
import { ShareCharacter } from '#/character/ShareCharacter';
import { recordsOf } from '#/lib/shapes';
import { isInHtml } from '#/net/characterKinds';
import type { CharacterInfo } from '#/net/types';
import { Awaited } from '#/ui/loading/Awaited';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { seedMember } from './loadProfile';
import { Cast } from './sections/Cast';
import { Counters, MarkButtons } from './sections/Counters';
import { CreatorPanel } from './sections/CreatorPanel';
import { Heading } from './sections/Heading';
import { HotComments } from './sections/HotComments';
import { Memories } from './sections/Memories';
import { Texts } from './sections/Texts';
import { useProfileLoad } from './useProfileLoad';
import { useRecord } from './useRecord';
import type { ShownProfile } from './useShownProfile';

interface Props {
  profile: ShownProfile;
  /** It stands in the chat's drawer, and that is open. */
  open?: boolean;
}

/** The public profile of a character or story. Its host draws the picture behind it, and scrolls it. */
export function CharacterProfile(props: Props) {
  const [attempt, setAttempt] = useState(0);
  // Nothing of one profile may stay under the name of the next, and a new attempt asks for every section again.
  return (
    <Profile key={`${props.profile.id} ${attempt}`} {...props} onRetry={() => setAttempt(attempt + 1)} />
  );
}

function Profile({ profile, open = false, onRetry }: Props & { onRetry: () => void }) {
  const { id, isStory } = profile;
  const load = useProfileLoad(id, isStory);
  const { nickname, imageUrl, faceUrl, contentType } = useRecord(
    id,
    'nickname',
    'imageUrl',
    'faceUrl',
    'contentType',
  );
  const isHtml = isInHtml(contentType);

  const canShare = !!load.character?.is_public;
  const tellHost = useEffectEvent(profile.setCanShare);
  useEffect(() => tellHost(canShare), [canShare]);

  function openMember(member: CharacterInfo) {
    seedMember(member.character_id!, member);
    profile.visit(member.character_id!);
  }

  if (load.status !== 'ready' && !nickname) {
    return (
      <View style={styles.unknown}>
        <Awaited hasFailed={load.status === 'error'} error={load.error} retry={onRetry} />
      </View>
    );
  }

  const cast = <Cast members={load.cast} onOpen={openMember} />;
  return (
    <View style={styles.column}>
      <Heading id={id} isStory={isStory} ownTags={recordsOf(load.character?.tags)} />
      <View style={styles.row}>
        {isStory && <CreatorPanel id={id} isStory />}
        <Counters id={id} />
        {!isStory && <MarkButtons id={id} />}
      </View>
      {!isStory && <CreatorPanel id={id} isStory={false} />}
      {!isStory && cast}
      <HotComments id={id} isStory={isStory} open={open} />
      {!isHtml && <Memories id={id} />}
      {isStory && cast}
      <Texts id={id} isStory={isStory} isHtml={isHtml} load={load} />
      <ShareCharacter
        visible={profile.isShareOpen}
        onClose={() => profile.setShareOpen(false)}
        character_id={id}
        image_url={imageUrl ?? ''}
        nickname={nickname ?? ''}
        face_url={faceUrl ?? ''}
        isStory={isStory}
        contentType={contentType}
      />
    </View>
  );
}

const styles = ScaledSheet.create({
  column: { gap: 8, paddingTop: 200, paddingHorizontal: 12, paddingBottom: 24 },
  unknown: { paddingTop: 160 },
  row: { flexDirection: 'row', gap: 8 },
});
