/** For servers of tests. Whoever starts one holds its input open, and lets go of it however they end. */
process.stdin.on('close', () => process.exit()).resume();

export {};
