import type { Locator } from '@playwright/test';
import { drag } from '../support/pressing';

/** Uncovers a row's actions. */
export const swipe = (row: Locator): Promise<void> => drag(row, -150, 0);
