// One program serves four scripts: the name of the one that was started decides what it does (pipeline/cli.ts).
import '../Tessmark Merge Tool/dist/tools/merge/pipeline-cli.js'
