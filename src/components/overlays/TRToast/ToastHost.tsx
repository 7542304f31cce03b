import { useEffect } from 'react';
import { Layer } from '@/components/overlays/Layers/Layer';
import { ToastsService } from '@/services/toasts/ToastsService';
import { ToastUI } from './ToastUI';
import { useToast } from './useToast';

/** One for the whole app: shows what the service is asked for, above everything else. */
export function ToastHost() {
  const { isVisible, data, options, show, hide } = useToast();
  useEffect(() => ToastsService.connect({ show, hide }), [show, hide]);

  return (
    <Layer name="toasts">
      <ToastUI isVisible={isVisible} data={data} options={options} show={show} hide={hide} />
    </Layer>
  );
}
