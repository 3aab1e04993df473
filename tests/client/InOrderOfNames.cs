using Xunit.Abstractions;

namespace Quillmark.Tests.Client;

/// <summary>
/// Runs the test classes in alphabetical order. If a class leaves state behind that breaks another class, its tests then fail in every run
/// and not only in some.
/// </summary>
public sealed class InOrderOfNames : ITestCollectionOrderer
{
    public IEnumerable<ITestCollection> OrderTestCollections(IEnumerable<ITestCollection> collections) =>
        collections.OrderBy(static collection => collection.DisplayName, StringComparer.Ordinal);
}
