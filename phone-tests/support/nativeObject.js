/** A player, recorder or engine that does nothing: it has the values given, and the methods named. */
module.exports = (methods, values = {}) => ({
  ...Object.fromEntries(methods.split(' ').map((name) => [name, jest.fn()])),
  addListener: jest.fn(() => ({ remove() {} })),
  ...values,
});
