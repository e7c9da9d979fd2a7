import { apiClient } from '@/services/apiClient';

import type { LetterTrainingResult } from './types';

export const postLetterResult = (result: LetterTrainingResult): Promise<void> =>
  apiClient.post('/api/letter-training/result', result);
