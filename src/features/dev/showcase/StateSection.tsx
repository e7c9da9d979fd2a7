import { showToast } from '@/stores/toastStore';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { SecondaryPressable } from '@/ui/buttons/SecondaryPressable';
import { DisplayNumber } from '@/ui/numbers/DisplayNumber';
import { EmptyState, ErrorState, InlineErrorBanner, LoadingState } from '@/ui/states/PageFlowState';
import { StatusScaffold } from '@/ui/states/StatusScaffold';

import { PageFrame, Section } from './Section';

const retry = () => showToast('Trying again', 'info');

export function StateSection() {
  return (
    <Section title="Empty, error, loading and status pages">
      <PageFrame height={460}>
        <EmptyState
          icon="menu_book"
          title="No words yet"
          description="Words that you learn come here."
          action={<PrimaryButton tone="primary">Learn new words</PrimaryButton>}
        />
      </PageFrame>
      <PageFrame height={460}>
        <ErrorState
          title="The list could not be loaded"
          description="Check your connection."
          onRetry={retry}
        />
      </PageFrame>
      <PageFrame height={200}>
        <LoadingState label="Looking for words" />
      </PageFrame>
      <ErrorState
        placement="sheet"
        title="Nothing came back"
        description="The same in a sheet."
        onRetry={retry}
      />
      <InlineErrorBanner message="Your answer was not saved." onRetry={retry} retryLabel="Retry" />
      <PageFrame height={560}>
        <StatusScaffold
          testID="v3-showcase-status"
          mark="tiko"
          title="Well done"
          description="You knew eleven of twelve words."
          hero={<DisplayNumber size="lg" value={92} percent />}
          contentTop={40}
          primaryAction={<PrimaryButton tone="primary">Go on</PrimaryButton>}
          secondaryActions={<SecondaryPressable size="lg">See the words</SecondaryPressable>}
        />
      </PageFrame>
    </Section>
  );
}
