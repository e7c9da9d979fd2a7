import { Redirect } from 'expo-router';

export const UnauthorizedRedirect = () => <Redirect href="/(auth)/login" />;
