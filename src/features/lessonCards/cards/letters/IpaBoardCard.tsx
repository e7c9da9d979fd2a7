import { useState } from 'react';
import { View } from 'react-native';

import { courseAudioAssetPath, courseV3AudioText } from '@/features/courseContent/assets/audioPaths';
import type { CourseV3CardOf } from '@/features/courseContent/cardTypes';
import { requireEntity } from '@/features/courseContent/contract';
import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { LocaleV3 } from '@/features/courseContent/types';
import { CardProgressCount } from '@/features/lessonKit/blocks/heroBlocks';
import { CardExplanation, SheetDivider } from '@/features/lessonKit/blocks/sheetBlocks';
import type { CourseV3CardProps } from '@/features/lessonKit/cards/cardProps';
import { AudioButton } from '@/features/lessonKit/frame/AudioButton';
import { CardShell } from '@/features/lessonKit/frame/CardShell';
import { ContinueButton } from '@/features/lessonKit/frame/ContinueButton';
import type { LevelColors } from '@/features/lessonKit/frame/levelColors';
import { Text } from '@/ui/text/Text';
import { thaiDisplayForm, thaiSoundLabel } from '@/ui/thai/glyphRules';
import { IpaText } from '@/ui/thai/IpaText';
import { SelectableThaiText } from '@/ui/thai/SelectableThaiText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { VocabImageV3 } from '../words/VocabImage';

type Board = CourseV3CardOf<'ipa_board'>;

/** Letters, vowels or words, one after the other, each with its sound. */
export function IpaBoardCard({ card, locale, levelTheme, onComplete }: CourseV3CardProps<'ipa_board'>) {
  const { title, note, mode, items } = card;
  const [index, setIndex] = useState(0);
  const item = requireEntity(items[index], 'ipa_board items 越界', {
    index: String(index),
    total: String(items.length),
  });
  return (
    <CardShell
      kind="ipa_board"
      locale={locale}
      heroTitle={title[locale]}
      footer={
        <View style={{ gap: 12 }}>
          <View style={{ alignItems: 'center' }}>
            <CardProgressCount>{`${index + 1} / ${items.length}`}</CardProgressCount>
          </View>
          <ContinueButton
            levelTheme={levelTheme}
            onPress={() => (index < items.length - 1 ? setIndex(index + 1) : onComplete())}
          >
            {chromeV3(locale).continue}
          </ContinueButton>
        </View>
      }
    >
      <CardExplanation>{note?.[locale]}</CardExplanation>
      <View aria-live="polite" style={{ gap: 16 }}>
        <BoardItem item={item} mode={mode} locale={locale} levelTheme={levelTheme} />
      </View>
    </CardShell>
  );
}

interface BoardItemProps {
  item: Board['items'][number];
  mode: string;
  locale: LocaleV3;
  levelTheme: LevelColors;
}

function BoardItem({ item, mode, locale, levelTheme }: BoardItemProps) {
  const { surface, isDark } = useAppTheme();
  const { thai, ipa, imageUrl, translations, sound, hint } = item;
  const { accentText } = levelTheme;
  const path =
    mode === 'vowel'
      ? courseAudioAssetPath.vowel(thai, courseV3AudioText.vowel(sound.thai))
      : courseAudioAssetPath.inlinePhrase(sound.thai);
  return (
    <>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 16 }}>
        {!!imageUrl && (
          <VocabImageV3
            src={imageUrl}
            alt={translations?.[locale] ?? thai}
            thai={thai}
            size={112}
            borderRadius={16}
          />
        )}
        <View style={{ flex: 1 }}>
          <SelectableThaiText
            text={thaiDisplayForm(thai)}
            fontSize={48}
            color={surface.text}
            weight={isDark ? 'regular' : 'medium'}
            textAlign="left"
            numberOfLines={1}
          />
          <IpaText fontSize={20} weight="500" textAlign="left" color={accentText}>
            {ipa}
          </IpaText>
        </View>
      </View>
      <SheetDivider />
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 16 }}>
        <View style={{ flex: 1 }}>
          <SelectableThaiText
            text={thaiSoundLabel(thai, sound.thai)}
            fontSize={24}
            color={surface.text}
            textAlign="left"
            numberOfLines={1}
          />
          <IpaText fontSize={16} textAlign="left" color={accentText}>
            {sound.ipa}
          </IpaText>
        </View>
        <AudioButton
          // Another sound plays by itself again.
          key={sound.thai}
          autoPlay
          path={path}
          levelTheme={levelTheme}
          locale={locale}
          label={`${sound.thai} ${chromeV3(locale).playAudio}`}
        />
      </View>
      {!!hint?.[locale] && (
        <Text style={{ fontSize: 14, lineHeight: 20, color: surface.mutedText }}>{hint[locale]}</Text>
      )}
    </>
  );
}
