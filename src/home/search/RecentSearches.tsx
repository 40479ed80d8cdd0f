/*
 * Lists the signed-in user's recent terms and lets them be cleared after a question. The question
 * is a sibling of TermSection rather than a part of it, because that section vanishes once the
 * terms are empty.
 */
import Trash from 'lucide-react-native/icons/trash-2';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import useSWR from 'swr';
import { useTranslation } from '#/i18n/useTranslation';
import { clearRecentHistory, getRecentHistory } from '#/net/catalogueApi';
import { useUserStore } from '#/stores/useUserStore';
import { IconButton } from '#/ui/controls/IconButton';
import { WexlyModal } from '#/ui/overlays/WexlyModal';
import { s } from '#/ui/theme/ScaledSheet';
import { TermSection } from './TermSection';
import { freshTerms } from './termOptions';

/** What the user searched for last, on any device. */
export function RecentSearches({ setQuery }: { setQuery: (term: string) => void }) {
  const { t } = useTranslation();
  const userId = useUserStore((state) => state.userId);
  // Without a userId the key is falsy and SWR sends no request. With one, the id is part of the
  // key, so users don't share a cache entry.
  const { data, mutate } = useSWR(
    userId && { endpoint: '/search/recent_history', userId },
    getRecentHistory,
    freshTerms,
  );
  const [isAsking, setIsAsking] = useState(false);
  const [isClearing, setIsClearing] = useState(false);

  // The order matters: the cached list is emptied after the server has confirmed, and the question
  // closes last. If the request fails, both later steps are skipped, so the terms and the question
  // remain.
  const clear = async () => {
    setIsClearing(true);
    try {
      await clearRecentHistory();
      // The empty list is put straight into the cache; without revalidate: false SWR would fetch
      // the history again.
      await mutate([], { revalidate: false });
      setIsAsking(false);
    } catch {
      // The question stays, and can be answered again.
    }
    // Reached after success and failure alike, since the catch swallows the error.
    setIsClearing(false);
  };

  return (
    <>
      <TermSection
        title={t('Recent Search')}
        action={<IconButton icon={Trash} label={t('Clear')} size={s(20)} onPress={() => setIsAsking(true)} />}
        terms={data ?? []}
        setQuery={setQuery}
      />
      <WexlyModal
        open={isAsking}
        content={t('Are you sure to clear all search records?')}
        contentStyle={styles.question}
        okBtnText={t('Clear')}
        loading={isClearing}
        onCancel={() => setIsAsking(false)}
        onConfirm={clear}
      />
    </>
  );
}

const styles = StyleSheet.create({
  question: { fontSize: 15 },
});
