// The bundler compiles components by itself. Tests have to meet the same code.
const compiledComponents = { exclude: /\.test\.tsx?$/, plugins: ['babel-plugin-react-compiler'] };

module.exports = (api) => ({
  presets: ['babel-preset-expo'],
  overrides: api.env('test') ? [compiledComponents] : [],
});
