// Other learners on a server that only one person may use: they share word lists and recordings.
export interface InventedLearner {
  id: string;
  name: string;
}

export const inventedLearners = [
  { id: 'learner-noah', name: 'Noah' },
  { id: 'learner-xiaoyu', name: '小雨' },
  { id: 'learner-emma', name: 'Emma' },
  { id: 'learner-dawei', name: '大伟' },
  { id: 'learner-sofia', name: 'Sofia' },
  { id: 'learner-anan', name: '安安' },
] as const satisfies InventedLearner[];

export type InventedLearnerId = (typeof inventedLearners)[number]['id'];

export function inventedLearner(id: string): InventedLearner | undefined {
  return inventedLearners.find((learner) => learner.id === id);
}
