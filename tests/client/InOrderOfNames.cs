using Xunit.Abstractions;

namespace Quillmark.Tests.Client;

/// <summary>
/// Runs the test classes in alphabetical order. If one leaves something behind that breaks another, this happens in each run
/// instead of only in some.
/// </summary>
public sealed class InOrderOfNames : ITestCollectionOrderer
{
    public IEnumerable<ITestCollection> OrderTestCollections(IEnumerable<ITestCollection> collections) =>
        collections.OrderBy(static collection => collection.DisplayName, StringComparer.Ordinal);
}
