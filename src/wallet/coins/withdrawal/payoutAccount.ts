/** How a payout account is told apart and shown. */
import { isRecord } from '#/lib/shapes';
import type { AccountFields, TipaltiUserDetail } from '#/wallet/coins/payoutApi';

export const getPaymentMethodType = (detail?: TipaltiUserDetail): string =>
  (detail?.payment_method_type || detail?.paymentMethod?.paymentMethodType || '').toLowerCase();

export const isPaypalPaymentMethod = (type: string): boolean => /paypal/i.test(type);

export const isBankPaymentMethod = (type: string): boolean => /bank|wire|ach|card/i.test(type);

function maskEmail(text: string): string {
  const [name = '', domain] = text.split('@');
  return domain ? `${name.slice(0, name.length > 2 ? 2 : 1)}***@${domain}` : text;
}

const withoutBlanks = (text: string) => text.replace(/\s/g, '');

function maskAccountValue(text: string): string {
  const value = withoutBlanks(text);
  const masked =
    value.length > 8 ? value.slice(0, 4) + '*'.repeat(value.length - 8) + value.slice(-4) : value;
  return masked.replace(/.{4}(?=.)/g, '$& ');
}

const maskAccountLastFour = (text: string) => `**** ${withoutBlanks(text).slice(-4)}`;

/** The fields that can name an account, the best first, and how each is shown. */
const namings: [fields: string[], show: (text: string) => string][] = [
  [['accountNumber', 'account_number', 'iban'], maskAccountValue],
  [['maskedAccountNumber', 'masked_account_number'], String],
  [['accountLast4', 'account_last4'], maskAccountLastFour],
  [['eWalletAccount', 'paypalEmail', 'paypal_email', 'email'], maskEmail],
  [['beneficiaryName', 'beneficiary_name', 'accountName', 'account_name'], String],
];

const firstText = (values: unknown[]) =>
  values.find((value): value is string => typeof value === 'string' && !!value.trim())?.trim();

export function getPaymentAccountDisplayFromInfo(info: AccountFields | undefined): string {
  if (!isRecord(info)) return '';
  for (const [fields, show] of namings) {
    const text = firstText(fields.map((field) => info[field]));
    if (text) return show(text);
  }
  return firstText(Object.values(info)) ?? '';
}

export const getPaymentAccountDisplay = (detail: TipaltiUserDetail): string =>
  getPaymentAccountDisplayFromInfo(detail.payment_method_info) ||
  getPaymentAccountDisplayFromInfo(detail.paymentMethod?.paymentMethodInformation) ||
  maskEmail(firstText([detail.email]) ?? '') ||
  detail.payee_id ||
  '';
