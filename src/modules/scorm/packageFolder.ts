/*
 * Builds the path of a step's unzipped package on the device.
 */
import { buildUnzipedDirectoryName } from '@/modules/steps/scormPackages';
import { SCORM_DIRECTORY } from './constants';

export const getPackageFolder = (stepId: number): string => `${SCORM_DIRECTORY}/${buildUnzipedDirectoryName(stepId)}`;
