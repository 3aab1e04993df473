using JXAnalitics;

namespace Quillmark.Tests.Client.Analytics;

/// <summary>Tests of the file that records all calls to the analytics services.</summary>
public sealed class FileRecorderTests : IDisposable
{
    readonly string m_Folder = Directory.CreateTempSubdirectory().FullName;

    string File => Path.Combine(m_Folder, "analytics.jsonl");

    public void Dispose() => Directory.Delete(m_Folder, recursive: true);

    [Fact]
    public void AnalyticsFileMasksSecretsAndStaysSmall()
    {
        using (var recorder = new FileRecorder(m_Folder))
            recorder.Record(eJXAnaliticSystem.FLURRY, "payment", ("price", 4.99), ("quantity", 1), ("receipt", new Secret("abc")), ("qm_udid", "abc"), ("odd", float.NaN), ("broken", "\ud800"));
        var line = Expect.Single(System.IO.File.ReadAllLines(File));
        Expect.Contains("""
            "service":"FLURRY","name":"payment","parameters":{"price":4.99,"quantity":1,"receipt":"***","qm_udid":"***","odd":"NaN","broken":
            """, line);
        using (var recorder = new FileRecorder(m_Folder, maxSize: 2000))
        {
            for (var i = 0; i < 100; i++)
                recorder.Record(eJXAnaliticSystem.FIREBASE, "event" + i);
        }
        Expect.Contains("event99", System.IO.File.ReadAllText(File));
        Expect.Equal([File, File + ".old"], Directory.GetFiles(m_Folder).Order());
        Expect.All(Directory.GetFiles(m_Folder), static file => Expect.InRange(new FileInfo(file).Length, 1, 2200));
    }

    [Fact]
    public void UnwritableAnalyticsFileDoesntThrow()
    {
        Directory.CreateDirectory(File);
        using var recorder = new FileRecorder(m_Folder);
        recorder.Record(eJXAnaliticSystem.FLURRY, "lost");
    }
}
