// Only for browsers. React's scheduler wakes itself by a message, and sends no other until that has come. Firefox drops
// what is under way when it puts a page aside, and whoever came back would find the scheduler asleep for good. One
// message too many does nothing.
const { MessageChannel } = window;

window.MessageChannel = class extends MessageChannel {
  constructor() {
    super();
    // The scheduler takes the first one. Nobody else's messages are our affair.
    window.MessageChannel = MessageChannel;
    window.addEventListener('pageshow', ({ persisted }) => {
      if (persisted) this.port2.postMessage(null);
    });
  }
};
