/**
 * The taps that a phone may answer touches with. Android gives none for these moments; where a control does
 * vibrate, it asks the platform itself.
 */
export function hapticsFeedback(): void {}

export function hapticsFeedbackMedium(): void {}

export function hapticsFeedbackLight(): void {}
