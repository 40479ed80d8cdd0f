/** Entries of the message menus show once what they open exists. */
export const availableActions = {
  shareMessages: false,
  longVideo: false,
};
