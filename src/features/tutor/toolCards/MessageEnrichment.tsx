import { Fragment } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { ToolCardFrame } from '@/ui/chat/ToolCardFrame';
import { Hairline } from '@/ui/surfaces/Hairline';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { ThaiTranslation } from '../types';
import { ToolCaption } from './ToolCard';
import { ToolPlayButton, ToolPlayPill } from './ToolPlayButtons';
import { ToolCopyableText, ToolThaiText } from './ToolTexts';
import { useReading } from './useReading';

interface MessageEnrichmentProps {
  translations?: ThaiTranslation[];
  audioUrls?: Record<string, string>;
  /** Given while the reply may read itself aloud, which it does once a key. */
  autoPlayKey?: string;
}

/** The Thai sentences of a reply with their meaning and sound. */
export function MessageEnrichment(props: MessageEnrichmentProps) {
  return props.translations?.length ? <Sentences {...props} translations={props.translations} /> : null;
}

function Sentences({
  translations,
  audioUrls = {},
  autoPlayKey,
}: MessageEnrichmentProps & { translations: ThaiTranslation[] }) {
  const { t } = useTranslation('conversation');
  const { surface } = useAppTheme();
  const readAll = useReading(translations, autoPlayKey);
  return (
    <ToolCardFrame
      testID="conversation-enrichment-card"
      icon="record_voice_over"
      label={t('toolCards.enrichLabel')}
      meta={t('toolCards.enrichCount', { count: translations.length })}
    >
      <View style={{ gap: 12 }}>
        {Object.keys(audioUrls).length > 1 && (
          <View style={{ flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' }}>
            <ToolCaption>{t('toolCards.playAll')}</ToolCaption>
            <ToolPlayPill label={t('toolCards.playAllButton')} onPress={readAll} />
          </View>
        )}
        {translations.map(({ thai, target }, index) => (
          <Fragment key={`${thai}:${target}:${index}`}>
            {index > 0 && <Hairline />}
            <View style={{ flexDirection: 'row', alignItems: 'flex-start', gap: 12 }}>
              <View style={{ flex: 1, gap: 2 }}>
                <ToolThaiText text={thai} style={{ fontSize: 16, fontWeight: '500' }} />
                <ToolCopyableText style={{ color: surface.mutedText }}>{target}</ToolCopyableText>
              </View>
              {audioUrls[thai] && <ToolPlayButton thai={thai.trim()} />}
            </View>
          </Fragment>
        ))}
      </View>
    </ToolCardFrame>
  );
}
