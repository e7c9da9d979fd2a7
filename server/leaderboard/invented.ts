// The others on the leaderboards of a server that only one person may use. What they did on a day follows from their
// name and the day, so that it stays the same without being stored.
import { createRng } from '../../src/features/gameKit/seededRandom';
import { hashOf } from '../steadyChance';
import { DAY_MS } from './periods';

const NAMES =
  'Noi 阿明 Lukas 小北 Camille Mei Oliver 橙子 Hana 一一 Marta Jun 青青 Pavel Ines 南风 Theo Yuki 小满 Clara Dmitri 海盐 Nina ' +
  'Ravi 阿宝 Elin Tomás 木木 Freya 晓晨 Leo Anya 可可 Bruno Sana 星河 Ida 大鹏 Mateo 豆豆 Greta Kenji 小鹿 Aisha 老周 Felix 知夏 ' +
  'Paula 阿哲 Ming Zoe 苏苏 Henrik Lina 西瓜 Oscar 思远 Vera 小林 Diego 月亮 Maya 北辰 Stefan 果果 Alma 子墨 Ryan 柚子 Elsa 阿龙 ' +
  'Hugo 文文 Priya 小雪 Anton 若水 Jana 天天 Marco 糖糖 Ruth 浩然 Simon 米粒 Tara 阿杰 Nils 云朵 Farah 乐乐 Erik 安然 Lucía 小鱼 ' +
  'Viktor 朵朵 Amira 阿飞 Joel 芒果 Selma 石头 Ivan 桃子 Chloe 小川 Daniel 团团 Rosa 远山 Kai 圆圆 Bianca 阿乐 Emil 七七 Helen 松子 Sven';

export const inventedNames: readonly string[] = NAMES.split(' ');

/** From 0 up to 1, the same for the same text each time. */
const drawsFor = (text: string): (() => number) => createRng(hashOf(text));

const dayNumber = (date: Date) => Math.floor(date.getTime() / DAY_MS);

/** How many of them do something on one day. */
const ACTIVE = 0.75;
const MOST_XP_A_DAY = 1500;
/** Since when they have been learning. */
const FIRST_DAY = dayNumber(new Date('2026-01-01T00:00:00Z'));
const USUAL_DAYS_BEFORE = 90;

/** Few learn much, most a little. */
const diligence = (name: string) => 0.05 + 0.95 * drawsFor(name)() ** 2;

function xpOfDay(name: string, day: number): number {
  const draw = drawsFor(`${name} ${day}`);
  if (draw() > ACTIVE) return 0;
  return Math.max(1, Math.round((diligence(name) * MOST_XP_A_DAY * (0.3 + 0.7 * draw())) / 2)) * 2;
}

/** From the one day to the other, both included. */
export function inventedXp(name: string, from: Date, to: Date): number {
  let sum = 0;
  for (let day = dayNumber(from); day <= dayNumber(to); day++) sum += xpOfDay(name, day);
  return sum;
}

/** Of all time: more than that of any week, and growing day by day. */
export function inventedTotalXp(name: string, today: Date): number {
  const draw = drawsFor(`${name} joined`);
  const days = Math.max(0, dayNumber(today) - FIRST_DAY) + USUAL_DAYS_BEFORE * (1 + draw());
  return Math.round(diligence(name) * MOST_XP_A_DAY * 0.5 * days);
}

export interface InventedScore {
  score: number;
  playedAt: Date;
}

/** What such a player reaches on one leaderboard. */
export interface ScoreScale {
  /** Names the leaderboard. */
  board: string;
  /** What the best ones reach. */
  top: number;
  /** Scores are multiples of it. */
  step: number;
}

const skill = (name: string, board: string) => 0.12 + 0.88 * drawsFor(`${name} ${board}`)() ** 2.5;

function scoreFrom(scale: ScoreScale, share: number): number {
  return Math.max(1, Math.round((scale.top * share) / scale.step)) * scale.step;
}

function scoreOfDay(name: string, scale: ScoreScale, day: number): InventedScore | null {
  const draw = drawsFor(`${name} ${scale.board} ${day}`);
  if (draw() > ACTIVE) return null;
  const score = scoreFrom(scale, skill(name, scale.board) * (0.25 + 0.7 * draw()));
  return { score, playedAt: new Date((day + draw()) * DAY_MS) };
}

/** The best of these days, both included; null when they didn't play. */
export function inventedScore(name: string, scale: ScoreScale, from: Date, to: Date): InventedScore | null {
  let best: InventedScore | null = null;
  for (let day = dayNumber(from); day <= dayNumber(to); day++) {
    const score = scoreOfDay(name, scale, day);
    if (score && score.score > (best?.score ?? 0)) best = score;
  }
  return best;
}

/** Of all time: above what they reach on any day. */
export function inventedBestScore(name: string, scale: ScoreScale): InventedScore {
  const day = FIRST_DAY + Math.floor(drawsFor(`${name} ${scale.board} best`)() * -USUAL_DAYS_BEFORE);
  return { score: scoreFrom(scale, skill(name, scale.board)), playedAt: new Date(day * DAY_MS) };
}
