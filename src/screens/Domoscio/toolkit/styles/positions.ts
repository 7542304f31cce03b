export const domPositions = {
  domPositionRelative: { position: 'relative' },
  domPositionAbsolute: { position: 'absolute' },
  domPositionTop: { top: 0 },
  domPositionTop100: { top: '100%' },
  domPositionRight: { right: 0 },
  domPositionBottom: { bottom: 0 },
  domPositionXLargeBottom: { bottom: 60 },
  domPositionLeft: { left: 0 },
  domPositionTopLeft: { top: 0, left: 0 },
  domPositionTopRight: { top: 0, right: 0 },
  domPositionBottomLeft: { bottom: 0, left: 0 },
  domPositionBottomRight: { bottom: 0, right: 0 },
} as const;
