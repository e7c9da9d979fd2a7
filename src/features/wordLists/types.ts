/** A word list as every reply of the server gives it. */
export interface WordList {
  id: string;
  /** As its owner typed it; the server adds the name in the other language. */
  name: string;
  nameZh?: string | null;
  nameEn?: string | null;
  description?: string | null;
  descriptionZh?: string | null;
  descriptionEn?: string | null;
  isPublic: boolean;
  /** One of the app's own lists. */
  isOfficial: boolean;
  isOwner: boolean;
  isSubscribed: boolean;
  wordCount: number;
  learnedCount: number;
  dueReviewCount: number;
  /** The owner as others see them. */
  author?: { name: string } | null;
}
