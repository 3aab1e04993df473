using Quillmark.Backend;
using Quillmark.Documents;

namespace Quillmark.Tests.Backend;

public sealed class StoreTests : IDisposable
{
    static readonly TableDefinition[] s_Tables = [new("t", new IndexDefinition("ByAge", "age"))];

    readonly string m_Folder = Directory.CreateTempSubdirectory("quillmark").FullName;
    string File => Path.Combine(m_Folder, "world.db");

    public void Dispose() => Directory.Delete(m_Folder, true);

    Store Open(TableDefinition[]? tables = null) => new(File, tables ?? s_Tables, work => work());

    [Fact]
    public void WhatIsAskedTogetherIsStoredTogetherOrNotAtAll()
    {
        using var store = Open();
        var errors = new List<BackendErrorCode?>();
        store.Create("t", "a", new() { { "x", 1 } }, (_, _) => { });
        store.Submit();
        store.Create("t", "b", [], (_, error) => errors.Add(error?.Code));
        store.Save("t", "a", 5, 1, DocumentBinary.Write([]), null, (_, error) => errors.Add(error?.Code));
        store.Submit();
        store.Create("t", "c", [], (_, error) => errors.Add(error?.Code));
        store.Submit();
        store.RunWaiting();
        Expect.Equal([BackendErrorCode.StaleVersion, BackendErrorCode.StaleVersion, null], errors);
        StoredDocument?[]? found = null;
        store.LoadKeys("t", ["a", "b", "c"], (documents, _) => found = documents);
        store.Submit();
        store.RunWaiting();
        Expect.Equal([true, false, true], found!.Select(document => document is not null));
    }

    [Fact]
    public void ALoadGivesWhatIsStoredNowWhateverWasLoadedBefore()
    {
        using var store = Open();
        int? Load(Action? ask = null)
        {
            ask?.Invoke();
            store.Submit();
            int? found = null;
            store.Load("t", "a", (document, _) => found = document?.Read().Get("x", 0));
            store.Submit();
            store.RunWaiting();
            return found;
        }

        DocumentObject? Set(DocumentObject document, int value)
        {
            document["x"] = value;
            return document;
        }

        long version = 0;
        Expect.Null(Load());
        Expect.Equal(1, Load(() => store.Create("t", "a", new() { { "x", 1 } }, (stored, _) => version = stored!.Version)));
        Expect.Equal(1, Load(() =>
        {
            store.Change("t", "a", document => Set(document, 2));
            store.Load("t", "a", (_, _) => { });
            store.Save("t", "none", 99, 1, DocumentBinary.Write([]), null, (_, _) => { });
        }));
        Expect.Equal(3, Load(() => store.Change("t", "a", document => Set(document, 3))));
        Expect.Equal(4, Load(() => store.Save("t", "a", version, 1, DocumentBinary.Write(new() { { "x", 4 } }), null, (_, _) => { })));
        Expect.Null(Load(() => store.DeleteKeys("t", ["a"], (_, _) => { })));
    }

    [Fact]
    public void AChangedIndexIsBuiltAnew()
    {
        using (var store = Open())
        {
            store.Create("t", "old", new() { { "age", 80 }, { "name", "b" } }, (_, _) => { });
            store.Create("t", "young", new() { { "age", 8 }, { "name", "a" } }, (_, _) => { });
        }
        Expect.Equal(["young", "old"], Order(s_Tables));
        Expect.Equal(["old", "young"], Order([new("t", new IndexDefinition("ByAge", "age") { IsFalling = true })]));

        string[] Order(TableDefinition[] tables)
        {
            using var store = Open(tables);
            string[] keys = [];
            store.LoadRange("t", "ByAge", [], default, default, 10, (rows, _) => keys = [.. rows!.Select(row => row.Key)]);
            store.Submit();
            store.RunWaiting();
            return keys;
        }
    }

    [Theory]
    [InlineData("newer"), InlineData("damaged"), InlineData("foreign")]
    public void AFileThatCannotBeUsedStopsTheStartAndStaysAsItIs(string what)
    {
        using (var store = Open())
        {
            store.Ask(true, file => { file.SetMeta("schema", what == "newer" ? "1000" : "1"); return 0; }, (_, _) => { });
            for (var i = 0; i < 100; i++)
                store.Create("t", "key" + i, new() { { "x", new byte[1000] } }, (_, _) => { });
        }
        var bytes = System.IO.File.ReadAllBytes(File);
        if (what == "damaged")
            new Random(1).NextBytes(bytes.AsSpan(20_000, 40_000));
        if (what == "foreign")
            bytes = "these are no tables"u8.ToArray();
        System.IO.File.WriteAllBytes(File, bytes);
        Expect.Contains(File, Expect.Throws<DamagedWorldException>(() => Open()).Message);
        Expect.Equal(bytes, System.IO.File.ReadAllBytes(File));
    }
}
