const END = { borderTopRightRadius: 10, borderBottomRightRadius: 10 };

export const domProgress = {
  domProgress: { height: 8 },
  domProgressPassed: { borderRadius: 5, backgroundColor: '#005EB8' },
  domProgressTodo: {
    borderTopLeftRadius: 0,
    borderTopRightRadius: 5,
    borderBottomRightRadius: 5,
    borderBottomLeftRadius: 0,
    backgroundColor: '#EBEBEB',
  },
  domProgressLevel: { height: 12 },
  domProgressLevelPassedContainer: { height: 14 },
  domProgressLevelRN: { height: 10 },
  domProgressLevelPassedContainerRN: { height: 12 },
  domProgressLevelPassedBorderWhite: {
    ...END,
    borderStyle: 'solid',
    borderColor: 'white',
    borderWidth: 0,
    borderRightWidth: 4,
    backgroundColor: 'white',
  },
  domProgressLevelPassed: { ...END, marginTop: 1, backgroundColor: '#FFD166' },
  domProgressLevelTodo: { ...END, backgroundColor: '#EBEBEB' },
} as const;
