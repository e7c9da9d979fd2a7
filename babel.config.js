module.exports = (api) => {
  const isTest = api.env('test');
  return {
    presets: ['babel-preset-expo'],
    overrides: [
      // The bundler compiles components by itself. Tests have to meet the same code.
      ...(isTest ? [{ exclude: /\.test\.tsx?$/, plugins: ['babel-plugin-react-compiler'] }] : []),
    ],
  };
};
