/** Controls of the header, of the chat bar and of the notices show once what they open exists. */
export const availableEntries = {
  profileDrawer: false,
  roleCardDrawer: false,
  interactiveMode: false,
  liveStudio: false,
  miniPhone: false,
  polaroid: false,
  chooseModel: false,
  chatSettings: false,
};
