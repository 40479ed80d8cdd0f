const { transformIgnorePatterns } = require('jest-expo/web/jest-preset');

/** Packages that come as ES modules only, which Jest must translate. */
const esModules = ['@noble'];

module.exports = {
  preset: 'jest-expo/web',
  roots: ['<rootDir>/src', '<rootDir>/local-service'],
  setupFiles: ['<rootDir>/jest.setup.js'],
  moduleNameMapper: {
    '^react-native$': 'react-native-web',
    '^#/(.*)$': '<rootDir>/src/$1',
  },
  transformIgnorePatterns: transformIgnorePatterns.map((pattern) =>
    pattern.replace('(?!(', `(?!(${esModules.join('|')}|`),
  ),
};
