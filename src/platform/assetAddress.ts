import { Asset } from 'expo-asset';

/** Of a file among the app's own, as `require` gives it: a file of the phone, or an address of the network. */
export function assetAddress(file: number): string {
  return Asset.fromModule(file).uri;
}
