/** The amount of a withdrawal: as it is typed, and what it comes to. */
import { COINS_PER_CENT, formatDollars } from '#/wallet/coins/money';
import { isBankPaymentMethod, isPaypalPaymentMethod } from './payoutAccount';

const FEWEST_CENTS = 100_00;
const MOST_CENTS = 1000_00;
const PAYPAL_CENTS = 70;
const PAYPAL_PERCENT = 2;
const BANK_CENTS = 500;

/** Digits and one point with at most two more. A point at the end stays, so that typing can go on. */
export function sanitizeAmountInput(text: string): string {
  // A comma at the end has just been typed, on a keyboard without a point; the others part thousands.
  const pointed = text.replace(/,$/, '.');
  const [digits = '', ...decimals] = pointed.replace(/[^\d.]/g, '').split('.');
  const whole = digits.replace(/^0+(?=\d)/, '');
  return decimals.length > 0 ? `${whole || '0'}.${decimals.join('').slice(0, 2)}` : whole;
}

export const formatEditableAmount = (text: string): string =>
  text.replace(/^\d+/, (whole) => whole.replace(/\B(?=(\d{3})+$)/g, ','));

/** All the whole cents that so many coins make, as a text for the field. */
export const formatAmountInputValue = (coins: number): string =>
  String(Math.floor(coins / COINS_PER_CENT) / 100);

/** In hundredths of a cent. */
function getServiceFee(cents: number, method: string): number {
  if (isPaypalPaymentMethod(method)) return PAYPAL_CENTS * 100 + cents * PAYPAL_PERCENT;
  return isBankPaymentMethod(method) ? BANK_CENTS * 100 : 0;
}

export function getServiceFeeDescription(method: string): string {
  if (isPaypalPaymentMethod(method)) return `(${formatDollars(PAYPAL_CENTS / 100)} + ${PAYPAL_PERCENT}%)`;
  return isBankPaymentMethod(method) ? `(${formatDollars(BANK_CENTS / 100)})` : '';
}

/** What a cleaned text means to somebody with so many coins. Fee and net are dollars. */
export function weighAmount(text: string, balance: number, method: string) {
  const cents = Math.round(Number(text) * 100);
  const coins = cents * COINS_PER_CENT;
  const fee = getServiceFee(cents, method);
  const isAboveMaximum = cents > MOST_CENTS;
  const isOverBalance = coins > balance;
  return {
    coins,
    fee: fee / 10_000,
    net: Math.max(cents * 100 - fee, 0) / 10_000,
    isBelowMinimum: cents > 0 && cents < FEWEST_CENTS,
    isAboveMaximum,
    isOverBalance,
    isInRange: cents >= FEWEST_CENTS && !isAboveMaximum && !isOverBalance,
  };
}
