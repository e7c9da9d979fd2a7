import { View } from 'react-native';

import { TonalLevelProgress } from '@/features/course/components/LevelProgress';
import {
  SolidLevelCard,
  solidLevelCardEyebrowStyle,
  solidLevelCardTitleStyle,
} from '@/features/course/components/SolidLevelCard';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { Text } from '@/ui/text/Text';

import { Section } from './Section';

export function LevelCardSection() {
  return (
    <Section title="等级主卡（SolidLevelCard）">
      {['LEVEL_1', 'LEVEL_5'].map((levelKey) => (
        <SolidLevelCard key={levelKey} levelKey={levelKey} testIDSuffix={levelKey}>
          {({ on }) => (
            <View style={{ gap: 16 }}>
              <View style={{ gap: 4 }}>
                <Text style={solidLevelCardEyebrowStyle(on)}>{levelKey.replace('_', ' ')}</Text>
                <Text style={solidLevelCardTitleStyle(on)}>旅行生存</Text>
              </View>
              <TonalLevelProgress progress={37} percentTestID={`v3-showcase-level-percent-${levelKey}`} />
              <PrimaryButton variant="tonal" testID={`v3-showcase-level-cta-${levelKey}`}>
                继续学习
              </PrimaryButton>
            </View>
          )}
        </SolidLevelCard>
      ))}
    </Section>
  );
}
