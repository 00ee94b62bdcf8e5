/** Loaded ahead of the readiness check: in a list of processes it is told from the program, which runs on the same Node. */
process.title = 'Tessmark readiness check'
