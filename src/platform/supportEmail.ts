import { isCnRegion } from './appRegion';
import { readSettings } from './settings/settings';

/** Where this edition's users write to. */
export function getSupportEmail(): string {
  return (
    readSettings().supportEmail ??
    (isCnRegion() ? 'support-cn@velmarion.example' : 'support@velmarion.example')
  );
}
