export const memory = async () => []
