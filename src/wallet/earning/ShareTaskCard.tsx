import { MissionCard } from './MissionCard';

const SHARES_A_DAY = 3;

interface Props {
  title: string;
  description: string;
  buttonText: string;
  gemsAmount: number;
  /** Shares that were rewarded today. */
  completed?: number;
  onPress: () => void;
}

export default function ShareTaskCard({ completed = 0, ...card }: Props) {
  return (
    <MissionCard
      {...card}
      titleEnd={` (${completed}/${SHARES_A_DAY})`}
      disabled={completed >= SHARES_A_DAY}
    />
  );
}
