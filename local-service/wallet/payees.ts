import { randomUUID } from 'node:crypto';
import { allUsers, perUser } from '../accounts/users';
import { addPages, escapeHtml, plainPage, type Visit } from '../server/pages';

/** Creators' accounts with the payout service, and a stand-in for the form on which they set one up. */

export interface PayoutAccount {
  method: 'PayPal' | 'Bank';
  /** An e-mail address or an account number. */
  address: string;
  /** Every withdrawal to it is rejected. */
  isFailing: boolean;
}

export const payeeOf = perUser(() => ({
  isRegistered: false,
  /** Whoever knows it may fill in this user's form. */
  formKey: randomUUID(),
  account: undefined as PayoutAccount | undefined,
}));

export const PAYEE_FORM = '/payout/account';

export const accountFields = ({ method, address }: PayoutAccount) =>
  method === 'PayPal' ? { paypalEmail: address } : { accountNumber: address };

function accountIn({ method, address, failing }: Visit['body']): PayoutAccount | undefined {
  const text = String(address ?? '').trim();
  const fits =
    method === 'PayPal'
      ? /^[^@\s]+@[^@\s]+$/.test(text)
      : method === 'Bank' && /^[A-Z\d ]{6,42}$/i.test(text);
  return fits
    ? { method: method as PayoutAccount['method'], address: text, isFailing: !!failing }
    : undefined;
}

const checked = (is: unknown) => (is ? 'checked' : '');

const form = (notice: string, { method = 'PayPal', address = '', failing }: Visit['body']) => `
  <style>
    label { display: block; margin: 0.8em 0 }
    input { accent-color: #F4A294 }
    [type=text], button { box-sizing: border-box; width: 100%; padding: 0.7em; border: 0; border-radius: 10px; font: inherit; color: white; background: #ffffff1a }
    button { margin-top: 1em; border-radius: 99px; background: #9C4844 }
  </style>
  <p role="status">${notice}</p>
  <form method="post">
    <label><input type="radio" name="method" value="PayPal" ${checked(method === 'PayPal')} /> PayPal</label>
    <label><input type="radio" name="method" value="Bank" ${checked(method === 'Bank')} /> Bank transfer</label>
    <label>E-mail address or account number <input type="text" name="address" value="${escapeHtml(address)}" required /></label>
    <label><input type="checkbox" name="failing" ${checked(failing)} /> Let withdrawals to this account fail</label>
    <button>Save</button>
  </form>`;

function payeeForm({ method, query, body }: Visit): string | Response {
  const payee = allUsers()
    .map(payeeOf)
    .find(({ formKey }) => formKey === query.get('key'));
  if (!payee) return new Response('This address is not valid.', { status: 403 });
  if (method !== 'POST') {
    const values = { ...payee.account, failing: payee.account?.isFailing };
    return plainPage('Payout account', form('No real money moves here: make something up.', values));
  }
  const account = accountIn(body);
  if (!account) return plainPage('Payout account', form('That does not fit the chosen method.', body));
  payee.account = account;
  return plainPage('Payout account', '<p role="status">Saved. You can go back now.</p>');
}

addPages({ [PAYEE_FORM]: payeeForm });
