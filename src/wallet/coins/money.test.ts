import { exchangeAmountOf, formatCents, formatDollars } from './money';
import { getPaymentAccountDisplay } from './withdrawal/payoutAccount';
import {
  formatAmountInputValue,
  formatEditableAmount,
  sanitizeAmountInput,
  weighAmount,
} from './withdrawal/withdrawAmount';

test('an exchange takes digits within the balance, and nothing else', () => {
  const texts = ['', '0', '-3', '1.5', '12.0', 'abc', '1e1', '0x1', ' 1', '13', '12'];
  expect(texts.filter((text) => exchangeAmountOf(text, 12.9))).toEqual(['12']);
});

test('sums are written as dollars', () => {
  expect([10_000, 10_001, 270, 100.25, 250_000].map(formatCents)).toEqual([
    '$100',
    '$100.01',
    '$2.70',
    '$1.00',
    '$2,500',
  ]);
  expect([5, 97.3098].map(formatDollars)).toEqual(['$5.00', '$97.3098']);
});

test.each([
  ['1234', '1,234'],
  ['12.345', '12.34'],
  ['.', '0.'],
  ['007.1.2', '7.12'],
  ['1,234,567.5', '1,234,567.5'],
  ['1,234,', '1,234.'],
  ['abc', ''],
])('typing %j shows %j', (typed, shown) => {
  expect(formatEditableAmount(sanitizeAmountInput(typed))).toBe(shown);
});

test.each([
  ['100', 'paypal', { coins: 40_000, fee: 2.7, net: 97.3, isInRange: true }],
  ['100.01', 'paypal card', { coins: 40_004, fee: 2.7002, net: 97.3098 }],
  ['100', 'wire', { fee: 5, net: 95 }],
  ['100', 'cheque', { fee: 0, net: 100 }],
  ['', 'wire', { isBelowMinimum: false, isInRange: false }],
  ['99.99', 'wire', { isBelowMinimum: true, isInRange: false }],
  ['1000', 'wire', { isInRange: true }],
  ['1000.01', 'wire', { isAboveMaximum: true, isOverBalance: false, isInRange: false }],
  ['1500', 'wire', { isAboveMaximum: true, isOverBalance: true }],
])('a withdrawal of %j by %s', (text, method, expected) => {
  expect(weighAmount(text, 480_000, method)).toMatchObject(expected);
});

test('"All" leaves less than a cent of any balance, and never takes too much', () => {
  const leftOf = (balance: number) =>
    balance - weighAmount(formatAmountInputValue(balance), balance, '').coins;
  const balances = Array.from({ length: 20_000 }, (_, index) => 40_000 + index * 7);
  expect(balances.filter((balance) => leftOf(balance) !== balance % 4)).toEqual([]);
});

test.each([
  [{ payment_method_info: { email: 'a@b.c', iban: 'DE00 1111 2222 3333' } }, 'DE00 **** **** 3333'],
  [{ payment_method_info: { account_number: '123456' } }, '1234 56'],
  [{ payment_method_info: { accountNumber: ' ', accountLast4: '9 8765' } }, '**** 8765'],
  [
    { payment_method_info: {}, paymentMethod: { paymentMethodInformation: { paypalEmail: 'ab@c.d' } } },
    'a***@c.d',
  ],
  [{ payment_method_info: { number: 7, bank: ' Harbour ' } }, 'Harbour'],
  [{ email: 'robin@c.d', payee_id: '7' }, 'ro***@c.d'],
  [{ payee_id: '7' }, '7'],
])('the account %j reads %j', (detail, shown) => {
  expect(getPaymentAccountDisplay(detail)).toBe(shown);
});
