/*
 * Frames a page with the app background and a header whose right-hand button opens the guide.
 */
import BookOpen from 'lucide-react-native/icons/book-open';
import type { ReactNode } from 'react';
import { useCreateGuide } from '#/create/useCreateGuide';
import { useTranslation } from '#/i18n/useTranslation';
import { IconButton } from '#/ui/controls/IconButton';
import { WexlyHeader } from '#/ui/controls/WexlyHeader';
import { AppBackground } from '#/ui/theme/AppBackground';

/** A page whose header leads to the creators' guide. */
export function GuidedPage({ title, children }: { title: string; children: ReactNode }) {
  const { t } = useTranslation();
  const { handleGuidePress } = useCreateGuide();
  // The children follow the header directly, with no scrolling or padding added around them, so a
  // page has to bring its own.
  return (
    <AppBackground>
      <WexlyHeader
        title={title}
        rightButton={<IconButton icon={BookOpen} label={t('Guide')} size={30} onPress={handleGuidePress} />}
      />
      {children}
    </AppBackground>
  );
}
