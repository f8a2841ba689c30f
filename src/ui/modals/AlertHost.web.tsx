import { useEffect, useState } from 'react';
// Only the browser's version emits requests.
import { type AlertRequest, alertRequests$ } from '@/platform/system/alert.web';
import { AlertCard } from './AlertCard.web';
import { AnimatedModal } from './AnimatedModal';

/** Renders the alerts that a phone would show natively, one at a time and above all modals. */
export function AlertHost() {
  const [requests, setRequests] = useState<readonly AlertRequest[]>([]);
  const [isAnswered, setIsAnswered] = useState(false);
  useEffect(() => {
    const subscription = alertRequests$.subscribe((request) => setRequests((all) => [...all, request]));
    return () => subscription.unsubscribe();
  }, []);
  const [request] = requests;
  if (!request) return null;
  const { title, message } = request;
  return (
    <AnimatedModal
      isVisible={!isAnswered}
      accessibilityLabel={title || message}
      backdropOpacity={0.5}
      animationIn="zoomIn"
      animationOut="zoomOut"
      onHidden={() => {
        setIsAnswered(false);
        setRequests(([, ...others]) => others);
      }}
      style={{ alignItems: 'center' }}
    >
      <AlertCard request={request} onAnswer={() => setIsAnswered(true)} />
    </AnimatedModal>
  );
}
