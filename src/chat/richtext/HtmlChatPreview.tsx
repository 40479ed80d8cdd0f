import { PackagedPage } from './host/PackagedPage';
import type { PreviewData } from './protocol';
import { PageWaiting } from './screen/ChatWaiting';

const loadPage = () => import('./generated/previewPage');

/** How the chat with a character would begin. It fills its parent, and brings its own way back. */
export function HtmlChatPreview({ onBack, ...preview }: PreviewData & { onBack: () => void }) {
  return (
    <PackagedPage
      load={loadPage}
      title={preview.characterName}
      data={preview}
      cover={(retry) => <PageWaiting retry={retry} />}
      onMessage={({ type, action }) => {
        if (type === 'WEXLY_DOM_ACTION' && action === 'onBack') onBack();
      }}
    />
  );
}
