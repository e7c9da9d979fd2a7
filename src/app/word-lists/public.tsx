export { PublicWordListsRedirect as default } from '@/features/wordLists/hub/PublicWordListsRedirect';
