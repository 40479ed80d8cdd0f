/**
 * Turns measurements into printed lines, each with its limit and a verdict; a missed limit is only
 * printed, and nothing is thrown. The median sorts a copy and takes the upper of two middle
 * values.
 */
export const median = (values) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)];

/**
 * Judges the ratio, not the value: 12 against a base of 10 is 1.20. Both must be in the same unit.
 */
export function report(what, value, base, unit, limit, baseName = "a bare app's") {
  const ratio = value / base;
  const verdict = ratio <= limit ? 'good' : 'TOO MUCH';
  console.log(
    `${what}: ${value.toFixed(0)} ${unit}, ${ratio.toFixed(2)} × ${baseName} ${base.toFixed(0)} (at most ${limit}): ${verdict}`,
  );
}

/** Of 100 frames, 95 must come within 25 ms; beside those of something `plain`, at most 2 fewer than there. */
export function reportFrames(what, times, plain, plainName = 'a page without scripts') {
  // Rounded before it is judged: 949 of 1,000 frames count as 95.
  const inTime = (all) => Math.round((100 * all.filter((time) => time <= 25).length) / all.length);
  const least = plain ? inTime(plain) - 2 : 95;
  const beside = plain ? `, ${inTime(plain)} on ${plainName}` : '';
  const verdict = inTime(times) >= least ? 'good' : 'TOO FEW';
  console.log(`${what}: ${inTime(times)} of 100 frames in time${beside} (at least ${least}): ${verdict}`);
}

export function reportCount(what, count, limit) {
  console.log(`${what}: ${count} (at most ${limit}): ${count <= limit ? 'good' : 'TOO MANY'}`);
}
