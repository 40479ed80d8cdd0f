const { transformIgnorePatterns } = require('jest-expo/web/jest-preset');

/** Packages that come as ES modules only, which Jest must translate. */
const esModules = ['@noble'];

module.exports = {
  preset: 'jest-expo/web',
  roots: ['<rootDir>/src', '<rootDir>/local-service'],
  setupFiles: ['<rootDir>/jest.setup.js'],
  // The machine may have other things to do.
  testTimeout: 60_000,
  moduleNameMapper: {
    '^react-native$': 'react-native-web',
    '^#/(.*)$': '<rootDir>/src/$1',
    // The package names its ES modules first, which Jest does not read.
    '^lucide-react-native/icons/(.*)$': '<rootDir>/node_modules/lucide-react-native/dist/cjs/icons/$1.js',
  },
  transformIgnorePatterns: transformIgnorePatterns.map((pattern) =>
    pattern.replace('(?!(', `(?!(${esModules.join('|')}|`),
  ),
};
