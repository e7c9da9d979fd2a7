import { useState } from 'react';
import { View } from 'react-native';

import { courseAudioAssetPath } from '@/features/courseContent/assets/audioPaths';
import type { ThaiReading } from '@/features/courseContent/cardTypes';
import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import { SectionLabel, SheetDivider } from '@/features/lessonKit/blocks/sheetBlocks';
import type { CourseV3CardProps } from '@/features/lessonKit/cards/cardProps';
import { AudioButton } from '@/features/lessonKit/frame/AudioButton';
import { CardShell } from '@/features/lessonKit/frame/CardShell';
import { HeroSentence } from '@/features/lessonKit/frame/HeroSentence';
import type { LevelColors } from '@/features/lessonKit/frame/levelColors';
import { chosenProps } from '@/platform/chosen/chosenProps';
import { BareButton } from '@/ui/buttons/BareButton';
import { Text } from '@/ui/text/Text';
import { IpaText } from '@/ui/thai/IpaText';
import { SelectableThaiText } from '@/ui/thai/SelectableThaiText';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { FinishButton } from '../FinishButton';
import { fillPattern, resolveSlotWords, type SlotWord } from './patternSlots';
import { SpokenExample } from './SpokenExample';

/** A sentence whose words can be exchanged. */
export function PatternCard(props: CourseV3CardProps<'pattern'>) {
  const { card, vocabIndex, locale, levelTheme } = props;
  const { surface } = useAppTheme();
  const texts = chromeV3(locale);
  const slots = card.slots.map((slot) => resolveSlotWords(slot, vocabIndex, locale));
  const [chosenKeys, setChosenKeys] = useState(() => slots.map((words) => words[0]?.key ?? ''));
  const choose = (slot: number, key: string) =>
    setChosenKeys(chosenKeys.map((chosen, index) => (index === slot ? key : chosen)));
  const preview = fillPattern(slots, chosenKeys);
  const [first, ...others] = card.examples;
  return (
    <CardShell
      kind="pattern"
      locale={locale}
      hero={
        first && (
          <HeroSentence
            thai={first.thai}
            ipa={first.ipa}
            translation={first.translations[locale]}
            audio={
              <AudioButton
                size="lg"
                path={courseAudioAssetPath.inlinePhrase(first.thai)}
                locale={locale}
                label={texts.playPhraseAudio}
              />
            }
          />
        )
      }
      footer={<FinishButton {...props} />}
    >
      <Text style={{ fontSize: 18, fontWeight: '600', color: surface.text }}>{card.template[locale]}</Text>
      {slots.map(
        (words, slot) =>
          words.length > 0 && (
            <View key={slot} style={{ gap: 8 }}>
              <SectionLabel>{texts.replaceSlot(slot + 1)}</SectionLabel>
              <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8 }}>
                {words.map((word, option) => (
                  <SlotOption
                    key={option}
                    testID={`course-v3-pattern-${slot}-${option}`}
                    word={word}
                    isChosen={word.key === chosenKeys[slot]}
                    levelTheme={levelTheme}
                    onPress={() => choose(slot, word.key)}
                  />
                ))}
              </View>
            </View>
          ),
      )}
      {slots.length >= 2 && preview.thai !== '' && <Preview {...preview} levelTheme={levelTheme} />}
      {others.length > 0 && (
        <>
          <SheetDivider />
          <SectionLabel>{texts.example}</SectionLabel>
          {others.map((example, index) => (
            <SpokenExample
              key={index}
              example={example}
              locale={locale}
              levelTheme={levelTheme}
              thaiSize={24}
            />
          ))}
        </>
      )}
    </CardShell>
  );
}

interface SlotOptionProps {
  word: SlotWord;
  isChosen: boolean;
  levelTheme: LevelColors;
  onPress: () => void;
  testID: string;
}

export function SlotOption({ word, isChosen, levelTheme, onPress, testID }: SlotOptionProps) {
  const { surface, isDark } = useAppTheme();
  return (
    <BareButton
      testID={testID}
      {...chosenProps(isChosen)}
      onPress={onPress}
      style={({ pressed }) => ({
        alignItems: 'center',
        paddingHorizontal: 14,
        paddingVertical: 8,
        borderRadius: 16,
        borderWidth: 1.5,
        borderColor: isChosen ? surface.text : 'transparent',
        backgroundColor: pressed ? surface.pressedBackground : surface.appBackground,
      })}
    >
      <ThaiRNText style={{ fontSize: 20, fontWeight: isDark ? '400' : '500', color: surface.text }}>
        {word.thai}
      </ThaiRNText>
      <IpaText fontSize={12} color={levelTheme.accentText}>
        {word.ipa}
      </IpaText>
      <Text style={{ fontSize: 14, color: surface.mutedText }}>{word.translation}</Text>
    </BareButton>
  );
}

function Preview({ thai, ipa, levelTheme }: ThaiReading & { levelTheme: LevelColors }) {
  const { surface, isDark } = useAppTheme();
  return (
    <>
      <SheetDivider />
      <View testID="pattern-preview">
        <SelectableThaiText
          text={thai}
          fontSize={24}
          color={surface.text}
          weight={isDark ? 'regular' : 'medium'}
          textAlign="left"
          numberOfLines={0}
        />
        <IpaText textAlign="left" color={levelTheme.accentText}>
          {ipa}
        </IpaText>
      </View>
    </>
  );
}
