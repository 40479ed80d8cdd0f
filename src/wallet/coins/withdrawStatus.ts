export type WithdrawState = 'approved' | 'rejected' | 'pending';

const statuses: Record<WithdrawState, string[]> = {
  approved: ['paid', 'success'],
  rejected: ['failed', 'cancelled', 'reject', 'rejected'],
  pending: ['pending', 'submitting', 'submitted', 'processing'],
};

/** Nothing for a status that we don't know. */
export function normalizeWithdrawStatus(status: string | undefined): WithdrawState | undefined {
  const word = String(status).trim().toLowerCase();
  return (Object.keys(statuses) as WithdrawState[]).find((state) => statuses[state].includes(word));
}
