export { WebViewScreen as default } from '@/shell/webView/WebViewScreen';
