import { type ReactNode } from 'react';
import { View } from 'react-native';

import { consonantClassColor } from '@/features/words/scriptColors';
import { useTranslation } from '@/locales/i18n';
import { Picture } from '@/platform/picture/Picture';
import { RoundButton } from '@/ui/buttons/RoundButton';
import { TextLink } from '@/ui/buttons/TextLink';
import { SolidPlayIcon } from '@/ui/numbers/SolidPlayIcon';
import { displayTypography } from '@/ui/text/displayTypography';
import { Text } from '@/ui/text/Text';
import { IpaText } from '@/ui/thai/IpaText';
import { useBasicsMeaning } from '@/ui/thai/script/useBasicsMeaning';
import { alignThaiStart, ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { drillGroupContrast, drillGroupsForLetter } from '../drill/drillGroups';
import { getLetterInfo, type LetterInfo } from '../letterInfo';
import { LetterTile } from './LetterTile';
import { useLetterAudio } from './useLetterAudio';

export type LetterPresentation = 'pane' | 'sheet';

export interface LetterDetailActions {
  onSelectLetter: (letter: string) => void;
  /** Offers no practice without it. */
  onPracticeGroup?: (groupId: string) => void;
}

interface LetterDetailProps extends LetterDetailActions {
  letter: string;
  presentation: LetterPresentation;
}

const PICTURE_SIZE = 120;
const LINE_GAP = 16;
const LINE = { flexDirection: 'row', alignItems: 'center', gap: LINE_GAP } as const;

/** All that there is to know about a consonant. */
export const LetterDetail = (props: LetterDetailProps) => (
  // Another letter begins anew, which ends the sound of the last one.
  <LetterDetailBody key={props.letter} {...props} />
);

function LetterDetailBody({ letter, presentation, ...actions }: LetterDetailProps) {
  const info = getLetterInfo(letter);
  const practice = <PracticeLinks letter={letter} onPracticeGroup={actions.onPracticeGroup} />;
  if (presentation === 'sheet') {
    return (
      <View testID="basics-detail" style={{ gap: LINE_GAP }}>
        <View style={LINE}>
          <SamplePicture info={info} />
          <View style={{ flex: 1, alignItems: 'center' }}>
            <ClassBadge info={info} />
            <BigLetter info={info} />
          </View>
        </View>
        <View style={LINE}>
          <NameBlock info={info} />
          <PlayButton info={info} />
        </View>
        <View>
          <InfoRows info={info} onSelectLetter={actions.onSelectLetter} />
          <View style={{ alignItems: 'center' }}>{practice}</View>
        </View>
      </View>
    );
  }
  return (
    <View testID="basics-detail" style={{ gap: LINE_GAP }}>
      <View style={LINE}>
        <NameBlock info={info} />
        <ClassBadge info={info} />
        <PlayButton info={info} />
      </View>
      <View style={{ ...LINE, alignItems: 'flex-start' }}>
        <View>
          <SamplePicture info={info} />
          {practice}
        </View>
        <BigLetter info={info} />
        <View style={{ flex: 1, minWidth: 0 }}>
          <InfoRows info={info} onSelectLetter={actions.onSelectLetter} />
        </View>
      </View>
    </View>
  );
}

interface InfoProps {
  info: LetterInfo;
}

/** "กอ ไก่" */
const callNameOf = ({ name, sample }: LetterInfo) => (sample ? `${name} ${sample.thai}` : name);

function NameBlock({ info }: InfoProps) {
  const { t } = useTranslation('basics');
  const { surface } = useAppTheme();
  const meaningOf = useBasicsMeaning();
  const { nameIpa, sample } = info;
  return (
    <View style={{ flex: 1, minWidth: 0 }}>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 4 }}>
        <ThaiRNText
          accessibilityRole="header"
          aria-level={2}
          style={{ ...alignThaiStart(20), fontSize: 20, fontWeight: '600', color: surface.text }}
        >
          {callNameOf(info)}
        </ThaiRNText>
        {sample ? (
          <Text style={{ fontSize: 18, fontWeight: '600', color: surface.text }}>
            {`· ${meaningOf(sample.meaning)}`}
          </Text>
        ) : (
          <Text style={{ fontSize: 18, fontWeight: '600', color: surface.mutedText }}>
            {t('letterDetail.obsolete')}
          </Text>
        )}
      </View>
      <IpaText fontSize={14} color={surface.mutedText} textAlign="left">
        {sample ? `${nameIpa} ${sample.ipa}` : nameIpa}
      </IpaText>
    </View>
  );
}

function PlayButton({ info }: InfoProps) {
  const { t } = useTranslation('basics');
  const { surface } = useAppTheme();
  const { playLetter } = useLetterAudio();
  return (
    <RoundButton
      testID="basics-detail-play"
      accessibilityLabel={t('a11y.playButton', { text: callNameOf(info) })}
      size={52}
      color={surface.text}
      onPress={() => void playLetter(info.letter)}
    >
      <SolidPlayIcon color={surface.appBackground} size={22} />
    </RoundButton>
  );
}

function ClassBadge({ info }: InfoProps) {
  const { t } = useTranslation('basics');
  const { isDark } = useAppTheme();
  const color = consonantClassColor(info.class, isDark);
  return (
    <View
      style={{
        height: 26,
        justifyContent: 'center',
        paddingHorizontal: 10,
        borderRadius: 999,
        borderWidth: 1,
        borderColor: color,
      }}
    >
      <Text style={{ fontSize: 12, fontWeight: '700', color }}>{t(`classes.short.${info.class}`)}</Text>
    </View>
  );
}

function SamplePicture({ info: { sample } }: InfoProps) {
  const { surface } = useAppTheme();
  if (!sample?.imageUrl) return null;
  return (
    <Picture
      uri={sample.imageUrl}
      accessibilityLabel={sample.thai}
      style={{
        width: PICTURE_SIZE,
        height: PICTURE_SIZE,
        borderRadius: 16,
        backgroundColor: surface.muted,
      }}
    />
  );
}

function BigLetter({ info }: InfoProps) {
  const { isDark } = useAppTheme();
  return (
    // Thai text brings more room above than a consonant needs.
    <View style={{ height: PICTURE_SIZE, justifyContent: 'center' }}>
      <ThaiRNText
        style={[
          displayTypography.thaiXl,
          { marginTop: -24, fontWeight: '600', color: consonantClassColor(info.class, isDark) },
        ]}
      >
        {info.letter}
      </ThaiRNText>
    </View>
  );
}

function InfoRows({ info, onSelectLetter }: InfoProps & Pick<LetterDetailActions, 'onSelectLetter'>) {
  const { t } = useTranslation('basics');
  const { surface } = useAppTheme();
  const { initialSound, finalSound, homophones, pairClass, pairs } = info;
  const tiles = (letters: string[]) =>
    letters.map((letter) => (
      <LetterTile key={letter} letter={letter} onPress={() => onSelectLetter(letter)} />
    ));
  return (
    <>
      <InfoRow label={`${t('letterDetail.initial')} / ${t('letterDetail.final')}`}>
        <Text style={{ fontSize: 16, fontWeight: '600', textAlign: 'right', color: surface.text }}>
          {`${initialSound} / ${finalSound ?? t('letterDetail.noFinal')}`}
        </Text>
      </InfoRow>
      {homophones.length > 0 && <InfoRow label={t('letterDetail.homophones')}>{tiles(homophones)}</InfoRow>}
      {pairs.length > 0 && (
        <InfoRow label={t(pairClass === 'A' ? 'letterDetail.pairedHigh' : 'letterDetail.pairedLow')}>
          {tiles(pairs)}
        </InfoRow>
      )}
    </>
  );
}

function InfoRow({ label, children }: { label: string; children: ReactNode }) {
  const { surface } = useAppTheme();
  return (
    <View
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 12,
        minHeight: 52,
        paddingVertical: 6,
        borderTopWidth: 1,
        borderTopColor: surface.border,
      }}
    >
      <Text style={{ flexShrink: 1, fontSize: 14, color: surface.mutedText }}>{label}</Text>
      <View style={{ flex: 1, flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', gap: 6 }}>
        {children}
      </View>
    </View>
  );
}

function PracticeLinks({
  letter,
  onPracticeGroup,
}: { letter: string } & Pick<LetterDetailActions, 'onPracticeGroup'>) {
  const { t } = useTranslation('basics');
  const groups = drillGroupsForLetter(letter);
  if (!onPracticeGroup || groups.length === 0) return null;
  return (
    <View style={{ marginTop: 12, gap: 12 }}>
      {groups.map((group) => (
        <TextLink
          key={group}
          testID={`basics-detail-practice-${group}`}
          onPress={() => onPracticeGroup(group)}
        >
          {t('letterDetail.practiceGroup', { sound: drillGroupContrast(group).join(' / ') })}
        </TextLink>
      ))}
    </View>
  );
}
