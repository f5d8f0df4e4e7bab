// One engine a thread, but the game's singletons belong to the process.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
