/** The cards that bring the Markdown parser, in one download. */
export { MarkdownCard } from './MarkdownCard';
export { NoteCard } from './NoteCard';
