/** Timers with names. One that is set again takes the place of the one that was running. */
export class Timers<Name extends string = string> {
  private readonly running = new Map<Name, ReturnType<typeof setTimeout>>();

  after(name: Name, ms: number, act: () => void): void {
    this.cancel(name);
    const ring = () => {
      this.running.delete(name);
      act();
    };
    this.running.set(name, setTimeout(ring, ms));
  }

  has(name: Name): boolean {
    return this.running.has(name);
  }

  /** Tells whether it was running. */
  cancel(name: Name): boolean {
    clearTimeout(this.running.get(name));
    return this.running.delete(name);
  }

  cancelAll(): void {
    for (const name of this.running.keys()) this.cancel(name);
  }
}
