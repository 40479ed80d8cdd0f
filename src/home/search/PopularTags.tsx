/*
 * Loads the popular search terms and offers them through TermSection.
 */
import useSWR from 'swr';
import { useTranslation } from '#/i18n/useTranslation';
import { getPopularTags } from '#/net/catalogueApi';
import { TermSection } from './TermSection';
import { freshTerms } from './termOptions';

/** What everybody searches for. */
export function PopularTags({ setQuery }: { setQuery: (term: string) => void }) {
  const { t } = useTranslation();
  const { data } = useSWR('/search/popular_search_terms', getPopularTags, freshTerms);
  // Until there is data, also after a failed first request, the list is empty and TermSection
  // draws nothing, not even the title.
  const terms = data?.map((entry) => entry.Member) ?? [];
  return <TermSection title={t('Popular Search')} terms={terms} setQuery={setQuery} />;
}
