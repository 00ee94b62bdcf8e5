import '../Tessmark Merge Tool/dist/tools/merge/pipeline-cli.js'
