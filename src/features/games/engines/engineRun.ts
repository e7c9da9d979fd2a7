/**
 * An engine's state with the steps that it has scheduled for itself. The session and the server's replay both go by
 * these functions: whoever lets a step come at another moment gets another score.
 */
import type { AnyGameEngine, GameAction, GameEffect } from './types';

interface ScheduledStep {
  /** Milliseconds of game time. */
  dueAt: number;
  action: GameAction;
}

export interface EngineRun {
  state: object;
  /** As they were scheduled. */
  steps: readonly ScheduledStep[];
}

/**
 * `at` is the whole millisecond that a player's action is recorded with, or the time at which a scheduled step was due,
 * however late it runs: what it schedules in turn counts from there. Before a player's action comes what is due by then.
 */
export function applyAction(
  engine: AnyGameEngine,
  run: EngineRun,
  action: GameAction,
  at: number,
): { run: EngineRun; effects: GameEffect[] } {
  const { state, effects } = engine.reduce(run.state, action);
  const scheduled = effects.flatMap((effect) =>
    effect.type === 'schedule' ? { dueAt: at + effect.afterMs, action: effect.action } : [],
  );
  return {
    run: { state, steps: scheduled.length > 0 ? [...run.steps, ...scheduled] : run.steps },
    effects: effects.filter(({ type }) => type !== 'schedule'),
  };
}

/** The step that comes next, if it is due by then, and the run without it. */
export function takeDueStep(run: EngineRun, until: number): { step: ScheduledStep; rest: EngineRun } | null {
  const dueAt = Math.min(...run.steps.map((step) => step.dueAt));
  const step = run.steps.find((one) => one.dueAt === dueAt);
  if (!step || dueAt > until) return null;
  return { step, rest: { ...run, steps: run.steps.filter((one) => one !== step) } };
}

/** Without `until` all that still waits, as before a run is settled. */
export function runDueSteps(engine: AnyGameEngine, run: EngineRun, until = Infinity): EngineRun {
  const due = takeDueStep(run, until);
  if (!due) return run;
  const { step, rest } = due;
  return runDueSteps(engine, applyAction(engine, rest, step.action, step.dueAt).run, until);
}
