import { useContext } from 'react';
import { TRVideo } from '@/components/media/TRVideo/TRVideo';
import type { HtmlNode, TagProps } from '../types';
import { MediaBox } from './MediaBox';
import { OptionsContext } from './options';

function findSource({ children }: HtmlNode): string {
  for (const child of children) {
    if (!('attribs' in child)) continue;
    const source = child.name === 'source' ? child.attribs.src : findSource(child);
    if (source) return source;
  }
  return '';
}

export function Film({ node, style }: TagProps) {
  const { shouldLoadOnMount } = useContext(OptionsContext);
  const uri = node.attribs.src || findSource(node);
  return (
    <MediaBox style={style}>
      <TRVideo key={uri} uri={uri} shouldLoadOnMount={shouldLoadOnMount} />
    </MediaBox>
  );
}
