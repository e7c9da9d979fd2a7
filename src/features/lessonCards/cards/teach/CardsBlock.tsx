import { View } from 'react-native';

import { courseAudioAssetPath } from '@/features/courseContent/assets/audioPaths';
import type { TeachDiagram } from '@/features/courseContent/cardTypes';
import { i18nPick } from '@/features/courseContent/contract';
import type { LocaleV3 } from '@/features/courseContent/types';
import { AudioButton } from '@/features/lessonKit/frame/AudioButton';
import type { LevelColors } from '@/features/lessonKit/frame/levelColors';
import { StatusBadge } from '@/ui/rows/StatusBadge';
import { Text } from '@/ui/text/Text';
import { IpaText } from '@/ui/thai/IpaText';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { THAI_TONE_COLORS } from '@/ui/theme/thaiColors';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import {
  classifyTone,
  displaySampleValue,
  hasThaiScript,
  isTitleShownBySample,
  resolveCardAudioPath,
} from './cardSamples';
import { MixedThaiText } from './MixedThaiText';

type DiagramCard = NonNullable<TeachDiagram['cards']>[number];

interface CardsBlockProps {
  cards: DiagramCard[];
  locale: LocaleV3;
  levelTheme: LevelColors;
}

/** From so many cards on, two stand side by side. */
const ENOUGH_FOR_PAIRS = 4;

export function CardsBlock({ cards, locale, levelTheme }: CardsBlockProps) {
  const perRow = cards.length >= ENOUGH_FOR_PAIRS ? 2 : 1;
  const rows = Array.from({ length: Math.ceil(cards.length / perRow) }, (_, row) =>
    cards.slice(row * perRow, (row + 1) * perRow),
  );
  return (
    <View testID="course-v3-teach-cards" style={{ gap: 8 }}>
      {rows.map((row, rowIndex) => (
        <View key={rowIndex} style={{ flexDirection: 'row', gap: 8 }}>
          {row.map((card, index) => (
            <View key={index} style={{ flex: 1 }}>
              <SmallCard card={card} place={`${rowIndex}-${index}`} locale={locale} levelTheme={levelTheme} />
            </View>
          ))}
          {row.length < perRow && <View style={{ flex: 1 }} />}
        </View>
      ))}
    </View>
  );
}

interface SmallCardProps {
  card: DiagramCard;
  /** Its row and its place in it. */
  place: string;
  locale: LocaleV3;
  levelTheme: LevelColors;
}

function SmallCard({ card, place, locale, levelTheme }: SmallCardProps) {
  const { surface, isDark } = useAppTheme();
  const { sample, tags = [], body, highlight } = card;
  const badge = i18nPick(card.badge, locale);
  const title = i18nPick(card.title, locale);
  const tone = classifyTone(badge);
  return (
    <View
      testID={highlight ? 'course-v3-teach-card-current' : undefined}
      style={{
        flexGrow: 1,
        gap: 8,
        padding: 12,
        borderRadius: 16,
        borderWidth: 1.5,
        borderColor: highlight ? surface.text : 'transparent',
        backgroundColor: surface.muted,
      }}
    >
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
        {tone ? (
          <Text
            style={{
              fontSize: 12,
              fontWeight: '600',
              color: THAI_TONE_COLORS[tone][isDark ? 'darkHex' : 'hex'],
            }}
          >
            {badge}
          </Text>
        ) : (
          <StatusBadge surface="card" label={badge} />
        )}
        {!isTitleShownBySample(title, sample?.value) && (
          <MixedThaiText
            text={title}
            weight="medium"
            numberOfLines={1}
            style={{ flexShrink: 1, fontSize: 12, fontWeight: '500', color: surface.mutedText }}
          />
        )}
      </View>
      {sample && <CardSampleView sample={sample} place={place} locale={locale} levelTheme={levelTheme} />}
      {tags.length > 0 && !tone && (
        <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 4 }}>
          {tags.map((tag, index) => (
            <Text
              key={index}
              style={{
                paddingHorizontal: 8,
                paddingVertical: 2,
                borderRadius: 8,
                fontSize: 12,
                fontWeight: '500',
                color: surface.mutedText,
                backgroundColor: surface.cardBackground,
              }}
            >
              {i18nPick(tag, locale)}
            </Text>
          ))}
        </View>
      )}
      {!!body && (
        <MixedThaiText
          text={i18nPick(body, locale)}
          weight="regular"
          style={{ fontSize: 14, lineHeight: 20, color: surface.mutedText }}
        />
      )}
    </View>
  );
}

function CardSampleView({
  sample,
  place,
  locale,
  levelTheme,
}: Omit<SmallCardProps, 'card'> & { sample: NonNullable<DiagramCard['sample']> }) {
  const { surface } = useAppTheme();
  const { value, translation, caption } = sample;
  const path = resolveCardAudioPath(sample, courseAudioAssetPath);
  return (
    <View style={{ minHeight: 72, alignItems: 'center', justifyContent: 'center', gap: 4 }}>
      {hasThaiScript(value) ? (
        <ThaiRNText
          style={{
            fontSize: 32,
            lineHeight: 44,
            fontWeight: '600',
            textAlign: 'center',
            color: surface.text,
          }}
        >
          {displaySampleValue(value)}
        </ThaiRNText>
      ) : (
        <IpaText fontSize={18} weight="600" color={surface.text}>
          {value}
        </IpaText>
      )}
      {!!translation && (
        <Text style={{ fontSize: 14, textAlign: 'center', color: surface.mutedText }}>
          {i18nPick(translation, locale)}
        </Text>
      )}
      {!!caption && <IpaText color={levelTheme.accentText}>{i18nPick(caption, locale)}</IpaText>}
      {path && (
        <AudioButton
          size="sm"
          path={path}
          levelTheme={levelTheme}
          locale={locale}
          testID={`course-v3-teach-card-play-${place}`}
        />
      )}
    </View>
  );
}
