import { ReviewStage } from '#/create/ReviewStage';

/** The state of the service's review for content that involves minors. */
export enum MinorReviewStatus {
  Rejected = 'rejected',
  Pending = 'pending',
  FinalRejected = 'final_rejected',
  Success = 'success',
}

export interface Reviewed {
  review_stage?: string;
  minor_review_status?: string;
  is_public?: boolean;
}

const { Rejected, Pending, FinalRejected } = MinorReviewStatus;

const isRejected = ({ minor_review_status: status }: Reviewed) =>
  status === Rejected || status === FinalRejected;

/** Held back from chatting and sharing. */
export const isFlagged = (work: Reviewed): boolean =>
  isRejected(work) || work.minor_review_status === Pending;

export const canShare = (work: Reviewed): boolean =>
  !!work.is_public && work.review_stage === ReviewStage.Pass && !isFlagged(work);

export function reviewBadgeOf(work: Reviewed): 'rejected' | 'pending' | undefined {
  if (isRejected(work) || work.review_stage === ReviewStage.Failed) return 'rejected';
  if (isFlagged(work) || work.review_stage === ReviewStage.UnReviewed) return 'pending';
}

export function noticeOf({ minor_review_status: status, is_public }: Reviewed) {
  if (status === Pending) return is_public ? 'manualReviewing' : 'privateManualReviewing';
  return status === FinalRejected ? 'finalRejected' : 'botRejected';
}
