import type { ImageProps } from 'expo-image';
import type { ComponentType } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** What the import of a picture file gives: a number on devices, the address in a browser. */
export type PackagedPicture = number | { uri: string; width: number; height: number };

export type PictureSource = PackagedPicture | { uri?: string };

/** Where a picture comes from; empty for one that is packaged with the app. */
export type GetPictureAddress = (source: PictureSource) => string;

/** Starts to fetch a picture, so that it is there when it is shown. Nobody waits for it. */
export type CacheImage = (uri: string) => void;

/** Deletes the pictures that the picture view keeps. What a browser keeps is out of a page's reach, and stays. */
export type ClearKeptPictures = () => Promise<void>;

/** Asks for a picture's own size, in pixels. Without `onFailure` a failure is logged. */
export type GetImageSourceSize = (
  uri: string,
  onSize: (width: number, height: number) => void,
  onFailure?: (error: unknown) => void,
) => void;

/**
 * Makes a JPEG of a picture that others could not show, a HEIC for one. It is a picked file, or one on the device. Resolves
 * to the new one's address.
 */
export type ConvertToJpeg = (uri: string, name: string) => Promise<string>;

/**
 * An address that holds all of a picture on the device, for a page that cannot reach the device's files. An error where
 * there is none.
 */
export type EmbedPicture = (uri: string) => Promise<string>;

/** How a picture fills its box. */
export type ResizeMode = 'cover' | 'contain' | 'stretch' | 'center' | 'none';

type OwnProps = 'source' | 'style' | 'children' | 'contentFit' | 'resizeMode' | 'alt' | 'accessible';

export interface PictureViewProps extends Omit<ImageProps, OwnProps | 'accessibilityLabel'> {
  source: PictureSource;
  resizeMode?: ResizeMode;
  style?: StyleProp<ViewStyle>;
  /** What a screen reader says. Without it the picture is decoration, and passed over. */
  'aria-label'?: string;
}

/** Fetches a picture, keeps it for the next time, and draws it. */
export type PictureView = ComponentType<PictureViewProps>;
