import { useMarkKnownConfirm } from '@/features/wordLists/suspendedWords/useMarkKnownConfirm';
import { useTranslation } from '@/locales/i18n';
import { BareButton } from '@/ui/buttons/BareButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { StudySession } from '../session/sessionState';

/** For a new word that the learner knows already. */
export function MarkKnownButton({ session }: { session: StudySession }) {
  const { t } = useTranslation('study');
  const { surface } = useAppTheme();
  const markKnown = useMarkKnownConfirm();
  const { learnFlow, questions, payload, revisitItemId, suspending, metaOf, handleLearnKnown } = session;
  const step = learnFlow?.current;
  const meta = metaOf(questions.find(({ id }) => id === step?.itemId));
  // A further meaning of a known word has no mark of its own.
  if (step?.kind !== 'study' || revisitItemId !== null || meta?.learnKind !== 'default') return null;
  const thai = payload?.wordEntries?.[meta.wordId]?.thai;
  return (
    <>
      <BareButton
        testID="study-mark-known"
        accessibilityLabel={t('suspend.markKnown')}
        disabled={suspending}
        hitSlop={8}
        onPress={() => markKnown.request(thai, () => void handleLearnKnown())}
        style={{
          width: 36,
          height: 44,
          marginVertical: -12,
          alignItems: 'center',
          justifyContent: 'center',
          opacity: suspending ? 0.4 : 1,
        }}
      >
        <VelmarionIcon name="check_circle" size={22} color={surface.icon} accessibilityLabel="" />
      </BareButton>
      {markKnown.dialog}
    </>
  );
}
