/** For fields that people type Thai into: the browser's interface font, and our own letters where it has no Thai. */
export const TEXT_FIELD_FONT: string | undefined = 'System, NotoSansThaiLooped';
