/** A phone's menus open under a finger that holds on. */
export const opensByMenuKey = (_open: () => void): object => ({});
