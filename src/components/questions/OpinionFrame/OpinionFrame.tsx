import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import type { QuestionRecord } from '@/modules/questions/types';
import { Metrics } from '@/theme/Metrics';
import { QuestionFrame } from '../QuestionFrame/QuestionFrame';

export interface OpinionProps extends Pick<ComponentProps<typeof QuestionFrame>, 'stepState' | 'testID'> {
  /** Of a step, or nothing but its text. */
  content: QuestionRecord | string;
  /** For a question that cannot tell it by itself. */
  isMandatory?: boolean;
}

interface OpinionFrameProps
  extends OpinionProps,
    Pick<ComponentProps<typeof QuestionFrame>, 'instructions' | 'children'> {}

/** Stands around questions that ask for an opinion. Nobody is right or wrong there, so nothing is explained. */
export function OpinionFrame({ content, isMandatory = false, ...props }: OpinionFrameProps) {
  const { question, questionanswerMandatory = false }: Partial<QuestionRecord> =
    typeof content === 'string' ? { question: content } : content;
  return (
    <QuestionFrame
      {...props}
      content={{ question, questionanswerMandatory: isMandatory || questionanswerMandatory }}
      style={styles.frame}
    />
  );
}

const styles = StyleSheet.create({ frame: { paddingVertical: Metrics.PAGE_PADDING } });
