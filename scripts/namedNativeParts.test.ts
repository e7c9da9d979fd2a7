import { transformSync } from '@babel/core';

const compile = (code: string) =>
  transformSync(`const native = require('react-native');\n${code}`, {
    configFile: false,
    plugins: [require.resolve('./namedNativeParts'), 'babel-plugin-react-native-web'],
  })?.code;

test('a file of the router brings the parts that it uses, whatever else has their names', () => {
  const code = compile('const View = 1; use(native.View, native.Platform.OS, native.View);');
  expect(code?.match(/react-native-web[^"']*/g)).toEqual([
    'react-native-web/dist/exports/View',
    'react-native-web/dist/exports/Platform',
  ]);
  expect(code).toContain('const View = 1;\nuse(_View, _Platform.OS, _View);');
});

test.each(['use(native.PlatformColor, native.View);', 'use(native);', 'use(native[name]);'])(
  'what browsers can’t name is left as it was: %s',
  (code) => expect(compile(code)).toContain(code),
);
