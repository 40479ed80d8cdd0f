/** Coins and dollars. Whatever is sent or compared is a whole number, so that no rounding costs a cent. */

/** 400 coins make a dollar. */
export const COINS_PER_CENT = 4;

/** The coins of an exchange, if the text is a whole number that the balance covers. */
export function exchangeAmountOf(text: string, balance: number): number | undefined {
  const coins = /^\d+$/.test(text) ? Number(text) : 0;
  return coins >= 1 && coins <= balance ? coins : undefined;
}

/** Whole dollars have no decimals; anything else has two. */
export function formatCents(cents: number): string {
  const digits = cents % 100 === 0 ? 0 : 2;
  return `$${(cents / 100).toLocaleString(undefined, { minimumFractionDigits: digits, maximumFractionDigits: 2 })}`;
}

/** With two to four decimals: a coin is a quarter of a cent. Always dollars, whatever the account is paid in. */
export const formatDollars = (dollars: number): string =>
  dollars
    .toLocaleString(undefined, {
      style: 'currency',
      currency: 'USD',
      minimumFractionDigits: 2,
      maximumFractionDigits: 4,
    })
    .replace(/\$\s?US|US\s?\$|USD/, '$');
