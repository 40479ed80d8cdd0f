/** The largest memory that is told apart, in K of 1024 tokens. */
export const MAX_MEMORY_K = 1000;

/** 0 for a size that the service didn't name. */
export const clampMemoryK = (k: number): number => Math.min(k || 0, MAX_MEMORY_K);

/** A memory size in K as people read it: "32K", at most "1M". */
export function formatMemoryLimitDisplay(k: number): string {
  const shown = clampMemoryK(k);
  return shown >= MAX_MEMORY_K ? '1M' : `${Math.ceil(shown)}K`;
}
