/** A browser's keyboard comes with a touch on the field alone. */
export function showKeyboard(): void {}
