import type { Locator } from '@playwright/test';
import { expect } from './fixtures';

/** Holds something until what that brings is there, as people do: a busy page takes longer to notice. */
export async function holdUntil(held: Locator, comes: Locator): Promise<void> {
  const { mouse } = held.page();
  await held.hover();
  await mouse.down();
  await expect(comes).toBeVisible();
  await mouse.up();
}

/** Drags from the middle of something, once it stands still. */
export async function drag(dragged: Locator, byX: number, byY: number): Promise<void> {
  const { mouse } = dragged.page();
  await dragged.hover();
  const { x, y, width, height } = (await dragged.boundingBox())!;
  await mouse.down();
  await mouse.move(x + width / 2 + byX, y + height / 2 + byY, { steps: 10 });
  await mouse.up();
}
