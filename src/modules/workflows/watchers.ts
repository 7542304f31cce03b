import type { Action } from '@reduxjs/toolkit';
import type { ActionPattern } from 'redux-saga/effects';
import { takeEvery, takeLatest, takeLeading } from 'redux-saga/effects';
import { call } from 'typed-redux-saga';
import { CrashReportService } from '@/services/crashReports/CrashReportService';

export type Workflow<Handled> = (action: Handled) => unknown;

/** What a workflow did not expect is reported and ends this one run; the watcher goes on. */
export const isolate = <Handled extends Action>(workflow: Workflow<Handled>) =>
  function* isolated(action: Handled) {
    try {
      // Called, not delegated to: so the errors of what it has forked arrive here as well.
      yield* call(workflow, action);
    } catch (error) {
      CrashReportService.captureException(error);
    }
  };

/** Runs the workflow for every action. */
export const watchEvery = <Handled extends Action>(pattern: ActionPattern<Handled>, workflow: Workflow<Handled>) =>
  takeEvery(pattern, isolate(workflow));

/** Runs the workflow for the latest action only: a newer one cancels the run before. */
export const watchLatest = <Handled extends Action>(pattern: ActionPattern<Handled>, workflow: Workflow<Handled>) =>
  takeLatest(pattern, isolate(workflow));

/** Runs the workflow for one action at a time: those that come meanwhile are dropped. */
export const watchLeading = <Handled extends Action>(pattern: ActionPattern<Handled>, workflow: Workflow<Handled>) =>
  takeLeading(pattern, isolate(workflow));
