import { html } from 'hono/html';

import { buildCalendarColumns, type CalendarDay } from '../../src/features/home/profile/calendarWeeks';
import { dayOf } from '../clock';
import type { readDashboard, readStatistics } from '../home/readFigures';
import { article } from './article';
import type { Bilingual, PageView, SitePage } from './types';

type Figures = Awaited<ReturnType<typeof readDashboard>> & Awaited<ReturnType<typeof readStatistics>>;

const TITLE: Bilingual = ['Statistics', '统计数据'];

export const signedOutStatisticsPage: SitePage = article(TITLE, [
  { paragraphs: [['Sign in to see your learning here.', '登录后即可查看你的学习情况。']] },
]);

function figureList(figures: [Bilingual, number | string][], { say }: PageView) {
  return html`<dl class="figures">
    ${figures.map(
      ([name, value]) =>
        html`<div>
          <dt>${say(name)}</dt>
          <dd>${value}</dd>
        </div>`,
    )}
  </dl>`;
}

function cell(day: CalendarDay | null, value: number, { language }: PageView) {
  if (!day) return html`<span></span>`;
  const date = new Date(`${day.date}T12:00`).toLocaleDateString(language, { day: 'numeric', month: 'short' });
  return html`<span class="level-${day.level}" title="${date}: ${value}"></span>`;
}

function calendar({ calendarData }: Figures, today: Date, view: PageView) {
  const valueOf = new Map(calendarData.map(({ date, value }) => [date, value]));
  return html`<div class="calendar">
    ${buildCalendarColumns(calendarData, new Date(`${dayOf(today)}T12:00`)).map(
      (week) => html`<div>${week.map((day) => cell(day, (day && valueOf.get(day.date)) ?? 0, view))}</div>`,
    )}
  </div>`;
}

export function statisticsPage(name: string, figures: Figures, today: Date): SitePage {
  const { streak, learnedWords, wordsToReview, courseV3Progress, correctRate, correctRateChange } = figures;
  const change = correctRateChange
    ? ` ${correctRateChange > 0 ? '↑' : '↓'}${Math.abs(correctRateChange)}`
    : '';
  return {
    title: TITLE,
    body: (view) =>
      html`<h2>${name}</h2>
        ${figureList(
          [
            [['Days in a row', '连续学习天数'], streak],
            [['Days of learning', '累计学习天数'], figures.totalLearningDays],
            [['XP', 'XP'], figures.totalXP],
            [['Units completed', '已完成单元'], courseV3Progress.completedUnits],
          ],
          view,
        )}
        <h2>${view.say(['Today', '今天'])}</h2>
        ${figureList(
          [
            [['Learned', '新学'], figures.learnedToday],
            [['Reviewed', '复习'], figures.reviewedToday],
            [['Still to review', '待复习'], wordsToReview],
          ],
          view,
        )}
        <h2>${view.say(['Words', '单词'])}</h2>
        ${figureList(
          [
            [['Learned', '已学'], learnedWords],
            [['Mastered', '已掌握'], figures.vocabMastered],
            [
              ['Right answers in seven days', '近七天正确率'],
              correctRate === undefined ? '—' : `${correctRate}%${change}`,
            ],
          ],
          view,
        )}
        <h2>${view.say(['Last 12 weeks', '最近 12 周'])}</h2>
        ${calendar(figures, today, view)}`,
  };
}
