// The bundler compiles components by itself. Tests have to meet the same code.
const compiledComponents = { exclude: /\.test\.tsx?$/, plugins: ['babel-plugin-react-compiler'] };
const namedNativeParts = { test: /node_modules\/expo-router\//, plugins: ['./scripts/namedNativeParts'] };

module.exports = (api) => {
  const forBrowsers = api.caller((caller) => caller?.platform === 'web');
  return {
    presets: ['babel-preset-expo'],
    overrides: [...(api.env('test') ? [compiledComponents] : []), ...(forBrowsers ? [namedNativeParts] : [])],
  };
};
