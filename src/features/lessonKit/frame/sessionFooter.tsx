/**
 * A session has one footer, outside its scrolling content. Cards and questions don't draw it: they hand their action,
 * and on wide windows the feedback to an answer, up to it.
 */
import { createContext, type ReactNode, use, useLayoutEffect, useState } from 'react';

import { contractViolation } from '@/features/courseContent/contract';

interface SessionFooterState {
  /** The main action. */
  footer: ReactNode;
  /** Beside it, on wide windows only. */
  leading: ReactNode;
  /** Takes the footer's place on wide windows. */
  band: ReactNode;
  questionScreen: boolean;
}

interface SessionFooterActions {
  setFooter: (node: ReactNode) => void;
  setLeading: (node: ReactNode) => void;
  setBand: (node: ReactNode) => void;
  /** Returns what takes the registration back. */
  registerQuestionScreen: () => () => void;
}

const EMPTY: SessionFooterState = { footer: null, leading: null, band: null, questionScreen: false };

export const SessionFooterStateContext = createContext(EMPTY);
/** Apart from the state, so that those who register aren't drawn again for what others registered. */
export const SessionFooterActionsContext = createContext<SessionFooterActions | null>(null);

/** Whether there is a session's footer for the card to use. */
export const CardFooterContext = createContext(false);

export function SessionFooterProvider({ children }: { children?: ReactNode }) {
  const [slots, setSlots] = useState<Omit<SessionFooterState, 'questionScreen'>>({
    footer: null,
    leading: null,
    band: null,
  });
  const [questionScreens, setQuestionScreens] = useState(0);
  const [actions] = useState((): SessionFooterActions => {
    let registered = 0;
    return {
      setFooter: (footer) => setSlots((last) => ({ ...last, footer })),
      setLeading: (leading) => setSlots((last) => ({ ...last, leading })),
      setBand: (band) => setSlots((last) => ({ ...last, band })),
      registerQuestionScreen() {
        setQuestionScreens(++registered);
        return () => {
          if (registered === 0) {
            contractViolation('SessionFooter 题目屏撤销多于登记', { questionScreens: registered });
          }
          setQuestionScreens(--registered);
        };
      },
    };
  });
  return (
    <SessionFooterActionsContext value={actions}>
      <SessionFooterStateContext value={{ ...slots, questionScreen: questionScreens > 0 }}>
        {children}
      </SessionFooterStateContext>
    </SessionFooterActionsContext>
  );
}

type Setter = 'setFooter' | 'setLeading' | 'setBand';

function useRegistered(part: string, setter: Setter, children: ReactNode) {
  const actions = use(SessionFooterActionsContext);
  if (!actions) {
    throw new Error(`${part} 必须放在 SessionFooterProvider 内，且宿主页面要渲染 <SessionFooterDock />`);
  }
  const set = actions[setter];
  useLayoutEffect(() => set(children), [set, children]);
  useLayoutEffect(() => () => set(null), [set]);
}

interface FooterPartProps {
  children?: ReactNode;
}

export function SessionFooter({ children }: FooterPartProps) {
  useRegistered('SessionFooter', 'setFooter', children);
  return null;
}

export function SessionFooterLeading({ children }: FooterPartProps) {
  useRegistered('SessionFooterLeading', 'setLeading', children);
  return null;
}

export function SessionFooterBand({ children }: FooterPartProps) {
  useRegistered('SessionFooterBand', 'setBand', children);
  return null;
}

/** Keeps the footer row of wide windows in place while the caller shows a question. */
export function useSessionQuestionScreen(): void {
  const register = use(SessionFooterActionsContext)?.registerQuestionScreen;
  useLayoutEffect(() => register?.(), [register]);
}
