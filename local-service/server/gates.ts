import { addControls } from './control';

/** Lets a test decide when a call goes on, so that what it sees meanwhile doesn't depend on anybody's speed. */
export interface GateRequest {
  /** Path below "/api/v1", or of a file of the built app, which waits only at its arrival. */
  path: string;
  /**
   * Where calls wait: before anything is done (the default, and before any fault), when the work is done and only
   * the answer is missing, or after so many frames of a stream.
   */
  at?: Place;
  /** Only the next so many calls wait; without it, all. */
  times?: number;
}

type Place = 'arrival' | 'answer' | number;

function signal() {
  let give = () => {};
  const given = new Promise<void>((resolve) => {
    give = resolve;
  });
  return { give, given };
}

type Signal = ReturnType<typeof signal>;

const gates = new Map<number, Required<GateRequest> & { reached: Signal; opened: Signal }>();
let lastId = 0;

/** Gives the gate's id. */
export function closeGate({ path, at = 'arrival', times = Infinity }: GateRequest): number {
  lastId += 1;
  gates.set(lastId, { path, at, times, reached: signal(), opened: signal() });
  return lastId;
}

/** Settles once a call waits at the gate. */
export const gateReached = (id: number) => gates.get(id)?.reached.given;

export function openGate(id: number): void {
  gates.get(id)?.reached.give();
  gates.get(id)?.opened.give();
  gates.delete(id);
}

export function openAllGates(): void {
  for (const id of gates.keys()) openGate(id);
}

export async function passGate(path: string, at: Place): Promise<void> {
  const gate = [...gates.values()].find((entry) => entry.path === path && entry.at === at && entry.times > 0);
  if (!gate) return;
  gate.times -= 1;
  gate.reached.give();
  await gate.opened.given;
}

addControls({
  close_gate: closeGate,
  gate_reached: ({ id }) => gateReached(id),
  open_gate: ({ id }) => openGate(id),
});
