import { useEffect, useState } from 'react';
import { useStore } from 'zustand';
import { useIsCurrentChat } from '#/chat/input/useIsCurrentChat';
import { useChatKey } from '#/chatdata/state/useChatKey';
import { useLinger } from '#/lib/useLinger';
import { useModule } from '#/lib/useModule';
import { ChatGenerateConfirmModals } from './ChatGenerateConfirmModals';
import { getOpenMedia } from './getOpenMedia';
import { trackMediaAction } from './mediaItems';

const loadPreview = () => import('./preview/ChatMediaPreviewShell');
const loadShare = () => import('./ShareModal');
const loadDownload = () => import('./ChatMediaDownloadViewer');

/** Each of them is seen leaving. */
const LEAVING_MS = 300;

/** What is open, and for a moment after that what was. */
function useLeaving<Value>(value: Value | undefined): Value | undefined {
  const [last, setLast] = useState(value);
  if (value && value !== last) setLast(value);
  return useLinger(!!value, LEAVING_MS) ? (value ?? last) : undefined;
}

/** What the pictures and videos of a chat open over it. */
export function ChatOverlays() {
  const chatKey = useChatKey();
  const store = getOpenMedia(chatKey);
  const open = useStore(store);
  useEffect(() => () => store.setState({}, true), [store]);

  const previewed = useLeaving(open.previewed);
  const shared = useLeaving(open.shared);
  const downloaded = useLeaving(open.downloaded);
  const preview = useModule(!!previewed, loadPreview);
  const share = useModule(!!shared, loadShare);
  const download = useModule(!!downloaded, loadDownload);

  if (!useIsCurrentChat(chatKey)) return null;
  return (
    <>
      {previewed && preview && (
        <preview.ChatMediaPreviewShell
          {...previewed}
          chatKey={chatKey}
          visible={!!open.previewed}
          onClose={() => store.setState({ previewed: undefined })}
        />
      )}
      {shared && share && (
        <share.ShareModal
          open={!!open.shared}
          chatMedia={shared}
          characterId={chatKey}
          onShareClick={(share_type) => trackMediaAction(shared, 'share', { share_type })}
          onClose={() => store.setState({ shared: undefined })}
        />
      )}
      {downloaded && download && (
        <download.ChatMediaDownloadViewer
          open={!!open.downloaded}
          media={downloaded}
          onClose={() => store.setState({ downloaded: undefined })}
        />
      )}
      <ChatGenerateConfirmModals />
    </>
  );
}
