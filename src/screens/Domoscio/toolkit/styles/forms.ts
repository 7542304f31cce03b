import type { CSSProperties } from 'react';

export const domForm = {
  domInputContainer: {
    display: 'flex',
    minHeight: 40,
    margin: 8,
    borderStyle: 'solid',
    borderWidth: 2,
    borderRadius: 8,
  },
  domFixed: {
    height: 86,
    paddingTop: 5,
    paddingBottom: 5,
    paddingLeft: 20,
    paddingRight: 20,
    borderStyle: 'solid',
    borderWidth: 2,
    borderRadius: 20,
  },
} as const;

/** For devices. They take the place of the others. */
export const domFormRN = {
  domCheckbox: {
    position: 'absolute',
    top: '50%',
    left: 0,
    right: 0,
    zIndex: 1,
    width: 24,
    height: 24,
    marginTop: -12,
    marginLeft: 20,
    marginHorizontal: 0,
    borderRadius: 3,
  },
  domFixed: {
    paddingVertical: 10,
    paddingHorizontal: 20,
    borderStyle: 'solid',
    borderWidth: 2,
    borderRadius: 10,
  },
  domMatchingExpandIconWrapper: {
    position: 'absolute',
    right: 5,
    bottom: 2,
    display: 'flex',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    width: '100%',
    marginRight: 13,
    paddingRight: 0,
  },
  domMatchingExpandIconCircle: {
    justifyContent: 'center',
    width: 30,
    height: '100%',
    marginBottom: -2,
    backgroundColor: '#F7F7F7',
    borderRadius: 15,
  },
  domLabel: {
    width: '100%',
    paddingTop: 16,
    paddingRight: 14,
    paddingBottom: 14,
    paddingLeft: 50,
    backgroundColor: 'transparent',
    borderWidth: 2,
    borderRadius: 5,
  },
  domInputContainer: { ...domForm.domInputContainer, maxWidth: 150 },
} as const;

/** What only a web page knows. */
export const domFormRJS = {
  domCheckboxProp: { appearance: 'none' },
} satisfies Record<string, CSSProperties>;
