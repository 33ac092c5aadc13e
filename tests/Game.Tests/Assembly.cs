// The engine has one app per process, so the tests run in turn.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
