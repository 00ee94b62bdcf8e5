/** The file that says what an export contains. */
export const EXPORT_CONTRACT_FILE_NAME = 'tessmark-export-contract.json'

/** What the contract file of an export of Server Content names as its generator. */
export const STUDIO_GENERATOR = 'tessmark-server-content-studio'
