/** Controls of the header, of the chat bar and of the notices show once what they open exists. */
export const availableEntries = {
  liveStudio: true,
  chooseModel: true,
  chatSettings: true,
};
