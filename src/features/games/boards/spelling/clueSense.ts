/** Goes before a clue's details where the word has several meanings: which of them it names. */
export const clueSense = ({ senseOrdinal, senseCount = 1 }: { senseOrdinal?: number; senseCount?: number }) =>
  senseCount > 1 ? `${senseOrdinal}/${senseCount} · ` : '';
