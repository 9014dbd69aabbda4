// What the number of a mainland ID card tells, in 18 digits or in the older 15.

export const birthdayOf = (idCard: string) =>
  (idCard.length === 15 ? `19${idCard.slice(6, 12)}` : idCard.slice(6, 14)).replace(/^(\d{4})(\d\d)(\d\d)$/, '$1-$2-$3')

export const sexOf = (idCard: string) => (Number(idCard[idCard.length === 15 ? 14 : 16]) % 2 ? '1' : '0')
