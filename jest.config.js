const expo = require('jest-expo/jest-preset');

const { ensureHantTables } = require('./scripts/hantTables');

ensureHantTables();

module.exports = {
  // Checks run side by side: a busy machine is no fault of a test.
  testTimeout: 60_000,
  projects: [
    {
      ...expo,
      displayName: 'app',
      roots: ['<rootDir>/src'],
      resolver: 'react-native-worklets/jest/resolver.js',
      transform: { ...expo.transform, '\\.mjs$': 'babel-jest' },
      setupFilesAfterEnv: ['<rootDir>/scripts/jest/setupApp.ts'],
      moduleNameMapper: {
        ...expo.moduleNameMapper,
        '^@/(.*)$': '<rootDir>/src/$1',
        '\\.css$': '<rootDir>/scripts/jest/emptyModule.js',
        // As in metro.config.js, so that an import that the bundle lacks fails here too.
        '^better-auth/client/plugins$': '<rootDir>/scripts/leanPackages/betterAuthClientPlugins.js',
        '^react-i18next$': '<rootDir>/scripts/leanPackages/reactI18next.js',
      },
      transformIgnorePatterns: [
        'node_modules/(?!((jest-)?react-native|@react-native(-community)?|expo(nent)?|@expo(nent)?/.*|@expo-google-fonts/.*|react-navigation|standard-navigation|@react-navigation/.*|react-native-svg|uniwind|lucide-react-native|better-auth|@better-auth/.*|@better-fetch/.*|nanostores|@noble/.*|react-i18next|partial-json|opencc-js|mdast-util|micromark|unist-util|decode-named-character-reference|character-entities|devlop|markdown-table|longest-streak|zwitch))',
      ],
    },
    {
      displayName: 'server',
      roots: ['<rootDir>/server', '<rootDir>/scripts'],
      testEnvironment: 'node',
      transform: { '\\.[jt]sx?$': ['babel-jest', { presets: [['babel-preset-expo', { native: false }]] }] },
      transformIgnorePatterns: [
        'node_modules/(?!(better-auth|@better-auth/.*|@better-fetch/.*|nanostores|@noble/.*|hono|@hono/.*|jose|kysely|@libsql/.*|opencc-js))',
      ],
      moduleNameMapper: { '^@/(.*)$': '<rootDir>/src/$1' },
    },
  ],
};
