export interface Size {
  width: number;
  height: number;
}

/** As large as there is room for it, but never enlarged. */
export function fitPicture({ width, height }: Size, room: Size): Size {
  const scale = Math.min(1, room.width / width, room.height / height);
  return { width: width * scale, height: height * scale };
}
