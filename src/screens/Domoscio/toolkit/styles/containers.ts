export const domContainers = {
  domContainer: { paddingLeft: '25%', paddingRight: '25%' },
  domContainerMedium: { paddingLeft: '20%', paddingRight: '20%' },
  domContainerSmall: { paddingLeft: '15%', paddingRight: '15%' },
  domContainerVerySmall: { paddingLeft: '10%', paddingRight: '10%' },
  domContainerExtraSmall: { paddingLeft: '5%', paddingRight: '5%' },
} as const;
