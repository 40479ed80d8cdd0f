import { FINISHED_ACCOUNT, findUserByEmail, type ServiceUser } from './accounts/users';

type Sample = (demo: ServiceUser) => void;

const samples: Sample[] = [];

/** An area's share of what there is at the start: the past of the demo account, and other accounts to try. */
export function addSample(sample: Sample): void {
  samples.push(sample);
}

export function makeSamples(): void {
  for (const sample of samples) sample(findUserByEmail(FINISHED_ACCOUNT)!);
}
