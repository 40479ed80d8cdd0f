import { authPost } from '#/net/authClient';
import { authRead } from '#/net/reads';
import { requireData } from '#/net/requireData';

export type AccountFields = Record<string, unknown>;

/** A creator's account with the service that pays coins out. */
export interface TipaltiUserDetail {
  payee_id?: string;
  /** "NotRegistered" until there is one. */
  status_text?: string;
  is_payable?: boolean;
  email?: string;
  payment_method_type?: string;
  payment_method_info?: AccountFields;
  paymentMethod?: { paymentMethodType?: string; paymentMethodInformation?: AccountFields };
}

export interface Withdrawal {
  commission_id?: string;
  coin_amount?: number;
  status: string;
  /** Epoch seconds or milliseconds. */
  created_at?: number;
  error_message?: string;
  payment_method?: string;
  payment_method_info?: AccountFields;
  /** Both in cents. */
  net_amount?: number;
  fee_amount?: number;
}

export const tipaltiRegister = async (email?: string | null) =>
  requireData(
    await authPost('/subscription/tipalti/payee/register', email ? { email } : undefined),
    'Tipalti registration failed',
  );

export const TIPALTI_USER_DETAIL_KEY = '/subscription/tipalti/payee/my_detail';

export const tipaltiUserDetail = async () =>
  requireData(
    await authRead<TipaltiUserDetail>(TIPALTI_USER_DETAIL_KEY),
    'Failed to get Tipalti user detail',
  );

/** Where the creator fills in how to be paid. */
export const getTipaltiIframeUrl = async () =>
  requireData(
    await authRead<{ setup_url?: string }>('/subscription/tipalti/payee/supplier_hub_url'),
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
    await authRead<{ commission?: Withdrawal }>(getWithdrawDetailKey, request),
    'Failed to get Tipalti withdrawal detail',
  );
