import { computed, type Ref } from 'vue'
import { CHINA } from '@/common/lib/identity'
import { navigateTo } from '@/platform/pages'
import type { Country } from '@/records/places'

interface CountryFields {
  countryCode: string
  countryEnCode?: string
}

/** What the country page asks of the form that opened it; the page offers `partInfoShow` and `serchCountry`. */
export function useCountry(form: Ref<CountryFields | undefined>) {
  return {
    /** Whether the form asks for what an ID card would tell. The country says so; what the country page sets is the same. */
    partInfoShow: computed({ get: () => form.value?.countryCode !== CHINA, set: () => {} }),
    serchCountry: ({ countryCode }: Country) => {
      if (form.value) form.value.countryEnCode = countryCode
    },
    selectedFun: () => navigateTo('/pages/vivew/commNew/commCoutry', { marginTop: '20' }),
  }
}
