import { NavigationService } from '@/utils/navigation/NavigationService';

export const openCourse = (trainingId: number, title: string) =>
  NavigationService.navigate('CatalogTraining', { trainingId, origin: title });
