import { TRTextIcon } from '@/components/cards/TRTextIcon/TRTextIcon';
import { t } from '@/i18n/i18n';
import { defaultColors } from '@/theme/colors';

/** How much a folder holds. */
export const renderFolderNumberOfFiles = (count: number) => (
  <TRTextIcon
    iconName="fa-solid fa-file"
    iconSize={13}
    text={t('resources.number_of_files', { count })}
    color={defaultColors.grey.medium}
    isSmall
    numberOfLines={1}
  />
);
