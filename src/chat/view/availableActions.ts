/** Controls of messages that show once what they open exists. */
export const availableActions = {
  /** The reasons for disliking a reply. */
  feedbackForm: false,
};
