/*
 * Shows the step indicator with twenty slides, starting at index 14, and keeps the index it
 * reports back.
 */
import { useState } from 'react';
import { TRQuestionsStepIndicator } from '@/components/courses/TRQuestionsStepIndicator/TRQuestionsStepIndicator';
import type { StoryGroup } from '@/playground/types';

/**
 * The slides are empty objects, so none has a status.
 */
const SLIDES = Array.from({ length: 20 }, () => ({}));

function Circles() {
  const [index, setIndex] = useState(14);
  return <TRQuestionsStepIndicator slides={SLIDES} currentIndex={index} setCurrentIndex={setIndex} />;
}

const group: StoryGroup = { name: 'questionCircles', variants: [{ name: 'questions', render: () => <Circles /> }] };

export default group;
