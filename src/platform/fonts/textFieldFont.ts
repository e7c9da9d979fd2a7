/** For fields that people type Thai into. Phones have Thai letters in their own font. */
export const TEXT_FIELD_FONT: string | undefined = undefined;
