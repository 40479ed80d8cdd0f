// No page is loaded. A test speaks for one with `fireEvent(view, 'message', …)`.
jest.mock('react-native-webview', () => {
  const { createElement, useImperativeHandle } = require('react');
  const nativeObject = require('../support/nativeObject');
  function WebView({ ref, ...props }) {
    useImperativeHandle(
      ref,
      () => nativeObject('injectJavaScript postMessage reload goBack stopLoading'),
      [],
    );
    return createElement('WebView', props);
  }
  return { __esModule: true, default: WebView, WebView };
});
