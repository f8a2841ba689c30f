import { useEffect, useState } from 'react';
import { TextField } from '../forms/TextField';
import { useForm } from '../forms/useForm';
import { Loading } from '../screen/Loading';
import { isRequired } from '../validation/formValidators';
import { Shelf } from './Shelf';

export function LateForm() {
  const [isLoading, setIsLoading] = useState(true);
  useEffect(() => {
    const timer = setTimeout(setIsLoading, 1500, false);
    return () => clearTimeout(timer);
  }, []);
  return (
    <Loading isLoading={isLoading}>
      <Names />
    </Loading>
  );
}

function Names() {
  const { useField } = useForm({ first: '', last: '' }, { order: ['first', 'last'], focusFirst: true });
  return (
    <Shelf title="A form that appears after loading takes the focus too">
      <TextField field={useField('first', [isRequired('First Name')])} label="First Name" />
      <TextField field={useField('last')} label="Last Name" />
    </Shelf>
  );
}
