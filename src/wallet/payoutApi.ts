import { authPost } from '#/net/authClient';
import { requireData } from '#/net/requireData';

/** A creator's account with the service that pays coins out. */
export interface Payee {
  payee_id?: string;
  status_text?: string;
  is_payable?: boolean;
}

export const tipaltiRegister = async (email?: string | null) =>
  requireData(
    await authPost('/subscription/tipalti/payee/register', email ? { email } : undefined),
    'Tipalti registration failed',
  );

export const tipaltiUserDetail = async () =>
  requireData(
    await authPost<Payee>('/subscription/tipalti/payee/my_detail'),
    'Failed to get Tipalti user detail',
  );

/** Where the creator fills in how to be paid. */
export const getTipaltiIframeUrl = async () =>
  requireData(
    await authPost<{ setup_url?: string }>('/subscription/tipalti/payee/supplier_hub_url'),
    'Failed to get Tipalti iframe URL',
  );

export const tipaltiWithdraw = async (request: { coin_amount: number }) =>
  requireData(
    await authPost<{ commission_id: string }>('/subscription/tipalti/commission/withdraw', request),
    'Tipalti withdrawal failed',
  );

/** Callers add the reference code. */
export const getWithdrawDetailKey = '/subscription/tipalti/commission/withdraw_detail';

export const getWithdrawDetail = async (request: { reference_code: string }) =>
  requireData(
    await authPost<Record<string, unknown>>(getWithdrawDetailKey, request),
    'Failed to get Tipalti withdrawal detail',
  );
