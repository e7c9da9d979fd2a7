/** Keeps its address: the questions are to be seen in lessons and on the showcase. */
export function QuestionShowcaseRoute() {
  return null;
}
