import '../global.css';
import { registerFeatures } from '@/features/register';
import { RootLayout } from '@/shell/RootLayout';

registerFeatures();

export { ErrorBoundary } from 'expo-router';
export default RootLayout;
