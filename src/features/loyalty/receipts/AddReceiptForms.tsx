import { APIClient } from '@/core/api/APIClient';
import { FontWeight } from '@/ui/base/fontFaces';
import type { FormField } from '@/ui/forms/FormField';
import { TextField } from '@/ui/forms/TextField';
import { useForm } from '@/ui/forms/useForm';
import { ClaimForm } from './ClaimForm';
import { DateField } from './DateField';
import { priceFormatter } from './priceFormatter';
import { dateFormat, getClaimWindow, validators } from './receiptValidation';

type AddReceiptFormProps = { startOver: () => void };

const required = { isRequired: true, labelStyles: { fontWeight: FontWeight.Demi } } as const;
const numberField = { ...required, keyboardType: 'number-pad', placeholder: 'Enter Number' } as const;

const toDollars = (cents: string) => Number(cents) / 100;

function toIsoDate(date: string): string {
  const [month, day, year] = date.split('/');
  return `${year}-${month}-${day}`;
}

export function AddReceiptOnlineForm({ startOver }: AddReceiptFormProps) {
  const form = useForm(
    { date: '', confirmationNumber: '', orderSubtotal: '' },
    { order: ['confirmationNumber', 'orderSubtotal'] },
  );
  const { useField } = form;
  return (
    <ClaimForm
      kind="online"
      form={form}
      startOver={startOver}
      claim={({ confirmationNumber, orderSubtotal }) =>
        APIClient.velmora.createOnlineRetroactiveTransaction(confirmationNumber, toDollars(orderSubtotal))
      }
    >
      <PurchaseDateField field={useField('date', validators.date)} />
      <TextField
        {...numberField}
        field={useField('confirmationNumber', validators.confirmationNumber)}
        label="Confirmation Number"
      />
      <SubtotalField field={useField('orderSubtotal', validators.orderSubtotal)} />
    </ClaimForm>
  );
}

export function AddReceiptStoreForm({ startOver }: AddReceiptFormProps) {
  const form = useForm(
    { storeNumber: '', date: '', transactionNumber: '', orderSubtotal: '' },
    // The date field has no keyboard, so the return key skips it.
    { order: ['storeNumber', 'transactionNumber', 'orderSubtotal'] },
  );
  const { useField } = form;
  return (
    <ClaimForm
      kind="store"
      form={form}
      startOver={startOver}
      claim={({ storeNumber, date, transactionNumber, orderSubtotal }) =>
        APIClient.velmora.createInstoreRetroTransaction({
          storeNumber,
          pointOfSaleTransactionNumber: transactionNumber,
          subtotal: toDollars(orderSubtotal),
          transactionDate: toIsoDate(date),
        })
      }
    >
      <TextField
        {...numberField}
        field={useField('storeNumber', validators.storeNumber)}
        label="Store Number"
        placeholder="Enter Store Number"
      />
      <PurchaseDateField field={useField('date', validators.date)} />
      <TextField
        {...numberField}
        field={useField('transactionNumber', validators.transactionNumber)}
        label="Transaction Number/Invoice Number"
      />
      <SubtotalField field={useField('orderSubtotal', validators.orderSubtotal)} />
    </ClaimForm>
  );
}

function PurchaseDateField({ field }: { field: FormField<string> }) {
  return (
    <DateField
      {...required}
      getRange={getClaimWindow}
      field={field}
      label="Date"
      placeholder={dateFormat}
      dateFormat={dateFormat}
    />
  );
}

function SubtotalField({ field }: { field: FormField<string> }) {
  return (
    <TextField
      {...numberField}
      field={field}
      label="Order Sub-Total"
      placeholder="$0.00"
      formatter={priceFormatter}
      noMarginBottom
    />
  );
}
