// Tests run one after another. There is one engine per thread, but the game's singletons belong to the process.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
