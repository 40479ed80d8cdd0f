const units = [
  { size: 1_000_000_000, suffix: 'b' },
  { size: 1_000_000, suffix: 'm' },
  { size: 1_000, suffix: 'k' },
];

/** 12,345 as "12.3k". */
export function formatCompactCount(count: number): string {
  const amount = Math.abs(count);
  const unit = units.find(({ size }) => amount >= size);
  if (!unit) return String(count);
  const value = amount / unit.size;
  const digits = value >= 100 ? String(Math.round(value)) : value.toFixed(1).replace(/\.0$/, '');
  return `${count < 0 ? '-' : ''}${digits}${unit.suffix}`;
}
