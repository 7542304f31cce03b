import { useEffect, useState } from 'react';
import { Linking } from 'react-native';
import { useSelector } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { fontSelector } from '@/modules/customization/selectors';
import { FontService } from '@/services/fonts/FontService';
import { loadStories } from './loadStories';
import { StoryBrowser } from './StoryBrowser';
import { useTranslations } from './specimens/language';
import { SpecimenPages } from './specimens/SpecimenPages';

loadStories();

/** Stands in the place of the app in builds with the playground's switch. */
export default function ComponentPlayground() {
  const font = useSelector(fontSelector);
  const [address, setAddress] = useState<string | null>();
  const hasTexts = useTranslations();

  useEffect(() => {
    Linking.getInitialURL().then(setAddress);
  }, []);

  if (!hasTexts) return null;
  const [, specimen] = /\/specimens\b\/?([\w-]*)/.exec(address ?? '') ?? [];
  return (
    <FontService font={font} loader={<TRLoader />}>
      {specimen === undefined ? <StoryBrowser /> : <SpecimenPages name={specimen} />}
    </FontService>
  );
}
