/** The kinds of legal documents. Each has its place here as its id, counted from 1. The app has no name for the last. */
export const DOCUMENT_TYPES = [
  'trainingContract',
  'trainingAttestation',
  'sessionConvocation',
  'sessionGroupConvocation',
  'subcontractingTrainingAgreement',
  'attendanceAttestation',
  'trainingProgram',
  'internalRules',
  'tallySheet',
  'attendanceSheet',
  'pathProgram',
  'objectiveAttestation',
  'pathDoneAttestation',
  'visitorPass',
] as const;
