// They share the engine of this process.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
