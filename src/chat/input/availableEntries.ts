/** Controls of the header and of the notices show once what they open exists. */
export const availableEntries = {
  profileDrawer: false,
  chooseModel: false,
  chatSettings: false,
  earnGems: false,
};
