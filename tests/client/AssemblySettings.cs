// The engine's services are static, so only one test can run at a time.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
[assembly: TestCollectionOrderer("Quillmark.Tests.Client.InOrderOfNames", "Quillmark.Client.Tests")]
