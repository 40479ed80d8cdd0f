/** The colours that every screen shares. */
export const colors = {
  base: '#34212A',
  accent: '#9C4844',
  errorText: '#FF5F5F',
} as const;
