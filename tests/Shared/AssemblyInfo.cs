// The engine has one world and one main thread: tests run one after another.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
