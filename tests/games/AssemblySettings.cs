// The engine's services are static, so the tests run one at a time.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
[assembly: TestCollectionOrderer("Quillmark.Tests.Client.InOrderOfNames", "Quillmark.Games.Tests")]
