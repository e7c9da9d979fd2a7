/** Pairs as one text: "source replacement|source replacement". */
declare module 'opencc-js/dict/*' {
  const dictionary: string;
  export default dictionary;
}
