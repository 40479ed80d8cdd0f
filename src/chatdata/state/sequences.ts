/** Sequences can be larger than any number. One that is no whole number has no place in the order. */
export const numberOf = (sequence: string): bigint | undefined =>
  /^\d+$/.test(sequence) ? BigInt(sequence) : undefined;

export function isAfter(sequence: string, other: string): boolean {
  const [one, two] = [numberOf(sequence), numberOf(other)];
  return one !== undefined && two !== undefined && one > two;
}

export const nextSequence = (sequence = '0'): string => String((numberOf(sequence) ?? BigInt(0)) + BigInt(1));
