import { addControls } from './control';
import { openAllGates } from './gates';

/**
 * Misbehaviour on request. A test posts a fault to "/control/fault": the next `times` calls of `path`
 * then go wrong in that way.
 */
export interface Fault {
  /** Path below "/api/v1", where "*" is every path; or the whole path of a page. */
  path: string;
  times: number;
  /** Answer this much later. */
  delayMs?: number;
  /** Answer with this HTTP status and no envelope. */
  status?: number;
  /** Answer with this result code and text. */
  code?: number;
  msg?: string;
  data?: unknown;
  /** Hang up without an answer. */
  drop?: boolean;
  /** Carry the call out, a stream to its end, and then hang up without an answer. */
  dropAnswer?: boolean;
  /** Of a stream: break off after so many frames. */
  cutAfter?: number;
  /** Of a stream: close it properly after so many frames, without its end. */
  endAfter?: number;
  /** Of a stream: send this frame as broken JSON. */
  garbleFrame?: number;
}

let faults: Fault[] = [];

export function addFault(fault: Fault): void {
  faults.push({ ...fault, times: fault.times ?? 1 });
}

export function clearFaults(): void {
  faults = [];
}

export function takeFault(path: string, { isApi = true } = {}): Fault | undefined {
  const fault = faults.find((entry) => entry.path === path || (isApi && entry.path === '*'));
  if (!fault) return undefined;
  fault.times -= 1;
  if (fault.times <= 0) faults = faults.filter((entry) => entry !== fault);
  return fault;
}

addControls({
  fault: addFault,
  clear_faults: () => {
    clearFaults();
    openAllGates();
  },
});
