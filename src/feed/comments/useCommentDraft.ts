import { useRef, useState } from 'react';
import { i18n } from '#/i18n/i18n';
import { i18nKey } from '#/i18n/i18nKey';
import { useOneAtATime } from '#/lib/useOneAtATime';
import { cropPicture } from '#/media/cropper/cropPicture';
import { noneYet } from '#/net/requireData';
import { addOnce } from '#/net/sendOnce';
import { pickPicture } from '#/platform/files/mediaPicker';
import { useUserStore } from '#/stores/useUserStore';
import { showToast } from '#/ui/toasts/showToast';
import { toastFailure } from '#/ui/toasts/toastFailure';
import {
  type CommentItem,
  type CommentTarget,
  getCommentList,
  type NewComment,
  publishComment,
} from './commentApi';
import { threadIdOf } from './createCommentBoard';
import { isCommentRateLimitError, mayPost, notePost, postingKey } from './postingLimit';

const LIST_SIZE = 100;

const refuse = (text2: string) => void showToast({ type: 'error', text2 });
const refuseTooMany = () => refuse(i18n.t('Too many requests. Please try again later.'));

async function choosePicture(): Promise<string | undefined> {
  const picked = await pickPicture();
  return picked && cropPicture(picked.uri, 'free');
}

/**
 * The user's own comments with this text. A new one stands at one end of its thread, or at the other: services differ
 * in where time begins.
 */
async function listLike({ target_type, target_id, root_id, content }: NewComment): Promise<CommentItem[]> {
  const { userId } = useUserStore.getState();
  const getPage = (page: number) =>
    getCommentList({ target_type, target_id, root_id, page, size: LIST_SIZE, sort_by: 'time' });
  const first = await getPage(1);
  const lastPage = Math.ceil(first.char_comment_count / LIST_SIZE);
  // Replies count too, so this page may lie beyond the end.
  const last = !root_id && lastPage > 1 ? await getPage(lastPage).catch(noneYet) : undefined;
  return [...first.list, ...(last?.list ?? [])].filter(
    (comment) => comment.user.user_id === userId && comment.content === content,
  );
}

const postOnce = (comment: NewComment) =>
  addOnce({
    name: `comment ${JSON.stringify(comment)}`,
    call: () => publishComment(comment),
    list: (): Promise<{ comment_id: string }[]> => listLike(comment),
    idOf: ({ comment_id }) => comment_id,
  });

/** What the user is writing, and the sending of it. */
export function useCommentDraft(target: CommentTarget) {
  const [text, setText] = useState('');
  const [picture, setPicture] = useState<string>();
  const [isPicking, pickOnce] = useOneAtATime();
  const isSending = useRef(false);

  function pick(onPicked: () => void) {
    if (picture) return refuse(i18n.t('Only one image allowed. Please remove the current image first'));
    pickOnce(async () => {
      const chosen = await choosePicture().catch(() => undefined);
      if (!chosen) return;
      setPicture(chosen);
      onPicked();
    });
  }

  /** Gives the id of the new comment; none when it was not posted. */
  async function send(replyTo?: CommentItem): Promise<string | undefined> {
    const content = text.trim();
    const key = postingKey(useUserStore.getState().userId, target);
    if (!content) return refuse(i18n.t('Please enter comment content'));
    if (isSending.current) return refuse(i18n.t('Posting too frequently'));
    if (!mayPost(key, content)) return refuseTooMany();

    isSending.current = true;
    const posted = await postOnce({
      ...target,
      content,
      root_id: replyTo && threadIdOf(replyTo),
      parent_id: replyTo?.comment_id,
      image: picture ? { uri: picture, type: 'image/jpeg', name: 'comment_image.jpg' } : undefined,
    }).catch((error) => {
      if (isCommentRateLimitError(error)) refuseTooMany();
      else toastFailure(error, i18nKey('Comment failed, please try again'));
    });
    isSending.current = false;
    if (!posted) return undefined;

    notePost(key, content);
    showToast({ type: 'success', text2: i18n.t('Comment posted successfully') });
    // What was typed or picked meanwhile stays.
    setText((now) => (now.startsWith(text) ? now.slice(text.length).trimStart() : now));
    setPicture((now) => (now === picture ? undefined : now));
    return posted.comment_id;
  }

  return { text, setText, picture, removePicture: () => setPicture(undefined), isPicking, pick, send };
}
