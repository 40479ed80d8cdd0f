import { canShare, isFlagged, reviewBadgeOf } from './review';

test.each([
  ['pass', 'success', undefined, false, true],
  ['un_reviewed', '', 'pending', false, false],
  ['failed', '', 'rejected', false, false],
  ['pass', 'pending', 'pending', true, false],
  ['failed', 'pending', 'rejected', true, false],
  ['pass', 'final_rejected', 'rejected', true, false],
])('%p and %p: badge %p, flagged %p, shared %p', (review_stage, minor_review_status, ...expected) => {
  const work = { review_stage, minor_review_status, is_public: true };
  expect([reviewBadgeOf(work), isFlagged(work), canShare(work)]).toEqual(expected);
});
