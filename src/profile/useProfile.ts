import useSWR from 'swr';
import useSWRInfinite from 'swr/infinite';
import { useShallow } from 'zustand/shallow';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { ReviewStage } from '#/create/ReviewStage';
import { useTranslation } from '#/i18n/useTranslation';
import { logFailure } from '#/net/logFailure';
import { getPublicUserInfo, getPublicUserInfoKey } from '#/net/userApi';
import { useUserStore } from '#/stores/useUserStore';
import { joinCreatedPages } from './createdItems';
import {
  CREATED_TYPES,
  getCreatorCharacterList,
  getCreatorCharacterListKey,
  getCreatorCharacterListV2,
  getCreatorCharacterListV2Key,
  getFollowerInfo,
  getFollowerInfoKey,
  getPublicFollowerInfo,
  getSelfCharacterList,
  getSelfCharacterListKey,
  handleFollowUserApi,
} from './profileApi';

/** Nobody asks for a second page. */
const LIST_SIZE = 200;

/**
 * A user's profile; without an id, the signed-in user's. Its lists stay while they are read again in another
 * language: a screen that can come to show somebody else is keyed by `userId`.
 */
export function useProfile(creatorId?: string | null) {
  const ownId = useUserStore((state) => state.userId) ?? '';
  const userId = creatorId || ownId;
  const isSelf = userId === ownId;

  const own = useUserStore(
    useShallow(({ nickname, avatarUrl, backgroundImgUrl, bio, displayUrl }) => ({
      nickname,
      avatarUrl,
      backgroundImgUrl,
      bio,
      displayUrls: displayUrl,
    })),
  );
  const { data: other, mutate: reloadOther } = useSWR(!isSelf && [getPublicUserInfoKey, userId], () =>
    getPublicUserInfo(userId),
  );
  const isDeleted = other?.is_deleted ?? false;

  // Asked for also when nobody is signed in: that brings up the login screen.
  const countedId = isSelf ? ownId : other?.user_id;
  const stats = useSWR(countedId !== undefined && getFollowerInfoKey(countedId), () =>
    (isSelf ? getFollowerInfo : getPublicFollowerInfo)({ user_id: userId }),
  );
  const lists = useCreations(isSelf ? null : userId, ownId);

  async function handleFollowUser(user_id?: string | null) {
    if (!user_id) return;
    if (isDeleted) return console.warn('Unable to follow deleted user');
    await handleFollowUserApi(user_id, !other?.is_followed).catch((error) =>
      logFailure('Failed to follow user:', error),
    );
    await Promise.all([reloadOther(), stats.mutate()]);
  }

  return {
    isSelf,
    userId,
    ...(isSelf
      ? own
      : {
          nickname: other?.nickname,
          avatarUrl: other?.avatar_url,
          backgroundImgUrl: other?.background_img_url,
          bio: other?.bio,
          displayUrls: other?.display_urls,
        }),
    isDeleted,
    isFollow: other?.is_followed ?? false,
    /** Following is a toggle: until it is known how things stand, nobody should press it. */
    canFollow: !!other && !isDeleted,
    followerInfo: stats.data,
    followerInfoMutate: stats.mutate,
    ...lists,
    /** Asks for the user, the counters and the lists again. */
    reload: () => Promise.all([reloadOther(), stats.mutate(), lists.refreshList()]),
    handleFollowUser,
  };
}

const nothing = () => null;

/** What another user made, or else the signed-in one. */
function useCreations(creator_id: string | null, ownId: string) {
  const language_code = useTranslation().language;
  const nsfw = useConfigPersistStore((state) => state.nsfw);
  const size = LIST_SIZE;

  const ownCharacters = useSWRInfinite(
    !creator_id && ownId
      ? getSelfCharacterListKey({ size, review_stage: ReviewStage.All, language_code }, ownId)
      : nothing,
    ({ req }) => getSelfCharacterList(req),
    { keepPreviousData: true, onError: (error) => logFailure('Error fetching character data:', error) },
  );
  const theirCharacters = useSWRInfinite(
    creator_id ? getCreatorCharacterListKey({ creator_id, size, nsfw }, ownId) : nothing,
    ({ req }) => getCreatorCharacterList(req),
    { keepPreviousData: true },
  );
  const theirItems = useSWRInfinite(
    creator_id
      ? getCreatorCharacterListV2Key({ creator_id, size, nsfw, types: CREATED_TYPES, language_code }, ownId)
      : nothing,
    ({ req }) => getCreatorCharacterListV2(req),
    { keepPreviousData: true },
  );

  const { data: pages, error, isLoading } = creator_id ? theirCharacters : ownCharacters;
  const areItemsAwaited = theirItems.isLoading && !theirItems.data && !theirItems.error;
  return {
    characterData: pages?.flatMap((page) => page.characters ?? []) ?? [],
    isLoading: (isLoading && !pages) || areItemsAwaited,
    hasListFailed: !!error && !pages,
    refreshList: () =>
      creator_id ? Promise.all([theirCharacters.mutate(), theirItems.mutate()]) : ownCharacters.mutate(),
    creatorCreatedList: creator_id ? joinCreatedPages(theirItems.data) : [],
  };
}
