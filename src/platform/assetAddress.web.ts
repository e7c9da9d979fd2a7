import { Asset } from 'expo-asset';

export function assetAddress(file: number): string {
  return new URL(Asset.fromModule(file).uri, window.location.href).href;
}
