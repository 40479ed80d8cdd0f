import { useEffect } from 'react';
import { useStore } from 'zustand';
import { RatingField } from '#/create/pieces/RatingField';
import { VisibilityField } from '#/create/pieces/VisibilityField';
import { usePageStore } from '#/create/useCreatePage';
import { useFields } from '#/lib/useFields';
import { hasLimitlessCast } from './formRules';

/** Rating and visibility. */
export function AudienceFields() {
  const store = usePageStore();
  const { rating, setRating, isPublic, setIsPublic } = useFields(
    store,
    'rating',
    'setRating',
    'isPublic',
    'setIsPublic',
  );
  const mustBeLimitless = useStore(store, hasLimitlessCast);
  useEffect(() => {
    if (mustBeLimitless && !rating) setRating(true);
  }, [mustBeLimitless, rating, setRating]);
  return (
    <>
      <RatingField isLimitless={rating} onChange={setRating} mustBeLimitless={mustBeLimitless} />
      <VisibilityField value={isPublic} onChange={setIsPublic} />
    </>
  );
}
