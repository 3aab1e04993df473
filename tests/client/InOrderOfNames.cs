using Xunit.Abstractions;

namespace Quillmark.Tests.Client;

/// <summary>Every run in the same order: what one test leaves behind for another shows at once, or never.</summary>
public sealed class InOrderOfNames : ITestCollectionOrderer
{
    public IEnumerable<ITestCollection> OrderTestCollections(IEnumerable<ITestCollection> collections) =>
        collections.OrderBy(static collection => collection.DisplayName, StringComparer.Ordinal);
}
