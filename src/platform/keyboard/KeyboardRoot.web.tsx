/** A browser needs none. */
export { Fragment as KeyboardRoot } from 'react';
