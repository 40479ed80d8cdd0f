import { ImpactFeedbackStyle, impactAsync } from 'expo-haptics';

/** The taps that a phone may answer touches with. Android gives none for these moments. */
export function hapticsFeedback(): void {}

export function hapticsFeedbackMedium(): void {}

export function hapticsFeedbackLight(): void {}

/** For the few controls that Android does let one feel: pulling, dragging, holding to talk, a greeting's video. */
export function vibrate(strength: 'Light' | 'Medium'): void {
  impactAsync(ImpactFeedbackStyle[strength]).catch(() => {});
}
