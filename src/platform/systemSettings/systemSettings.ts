import { Linking } from 'react-native';

import type { OpenAppSettings } from './types';

export const openAppSettings = (() => Linking.openSettings()) as OpenAppSettings;
