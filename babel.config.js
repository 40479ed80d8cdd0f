module.exports = (api) => {
  const isWeb = api.caller((caller) => caller?.platform === 'web');
  return {
    presets: [['babel-preset-expo', isWeb && { worklets: false, reanimated: false }].filter(Boolean)],
    // In a browser animations run beside everything else: no copy of their code has to travel as text.
    plugins: isWeb ? [['react-native-worklets/plugin', { omitNativeOnlyData: true }]] : [],
    // The bundler splits the app at import(); tests load the file at once.
    env: { test: { plugins: ['@babel/plugin-transform-dynamic-import'] } },
  };
};
