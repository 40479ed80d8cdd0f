test("React's scheduler works on after its message was lost while the page was put aside", async () => {
  let isAside = true;
  window.MessageChannel = class {
    port1 = { onmessage: () => {} };
    port2 = { postMessage: () => isAside || setTimeout(() => this.port1.onmessage()) };
  } as unknown as typeof MessageChannel;
  await import('./lostWakeUps');
  // @ts-expect-error It comes without types.
  const { unstable_NormalPriority, unstable_scheduleCallback } = await import('scheduler');

  const worked = new Promise<void>((resolve) =>
    unstable_scheduleCallback(unstable_NormalPriority, () => resolve()),
  );
  isAside = false;
  window.dispatchEvent(Object.assign(new Event('pageshow'), { persisted: true }));
  await worked;
});
