import { useEffect, useState } from 'react';
import { useStore } from 'zustand';

import { useTranslation } from '@/locales/i18n';
import { copyText } from '@/platform/clipboard/clipboard';
import { useAudio } from '@/services/audio/useAudio';
import { useToast } from '@/stores/toastStore';
import { containsThaiScript } from '@/ui/thai/glyphRules';

import { shownKeyPoints, type TranslateSide } from './translateRules';
import { createTranslateStore, isTooLong } from './translateStore';

/** What the parts of the translate tab draw, and the actions that they offer. */
export type Translate = ReturnType<typeof useTranslate>;

/** Everything that the translate tab shows and does. Its state lives and ends with the tab. */
export function useTranslate() {
  const { t } = useTranslation();
  const toast = useToast();
  const { play, playingText } = useAudio();
  const [store] = useState(createTranslateStore);
  const state = useStore(store);
  const [popupWord, setPopupWord] = useState<string | null>(null);
  const [openMenu, setOpenMenu] = useState<TranslateSide | null>(null);
  /** The anchor that a menu keeps while it closes. */
  const [lastMenuSide, setLastMenuSide] = useState<TranslateSide>('from');

  useEffect(() => store.getState().leave, [store]);

  const { translation, sourceText, words } = state;
  return {
    ...state,
    trimmedInput: sourceText.trim(),
    isTooLong: isTooLong(sourceText),
    isThaiTarget: state.to === 'th',
    isPlaying: translation !== '' && playingText === translation,
    keyPoints: shownKeyPoints(state.explanation),
    sentenceIpa: (words ?? []).flatMap((word) => word.ipa || []).join(' '),
    thaiWords: (words ?? []).filter((word) => containsThaiScript(word.thai)),

    clear: () => state.editSource(''),
    play() {
      if (translation) void play(translation);
    },
    async copy() {
      if (!translation) return;
      const copied = await copyText(translation).then(
        () => true,
        () => false,
      );
      if (copied) toast.show(t('copySuccess'), 'success');
    },

    popupWord,
    openWord: setPopupWord,
    closeWord: () => setPopupWord(null),

    openMenu,
    lastMenuSide,
    openLanguageMenu(side: TranslateSide) {
      setOpenMenu(side);
      setLastMenuSide(side);
    },
    closeLanguageMenu: () => setOpenMenu(null),
  };
}
