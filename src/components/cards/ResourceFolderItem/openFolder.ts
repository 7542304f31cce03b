import { NavigationService } from '@/utils/navigation/NavigationService';

export const openFolder = ({ id, title }: { id: number; title: string }): void =>
  NavigationService.push('ResourcesFolder', { folderId: id, folderName: title });
