// The engine and the services are single instances.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
