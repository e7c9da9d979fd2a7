export { WebViewLayout as default } from '@/shell/webView/WebViewLayout';
