namespace Quillmark.Tests.Client;

static class Rest
{
    /// <summary>What so many frames allocate, at the quietest of several times: once a second, clocks tell another time.</summary>
    public static long LeastAllocated(this HeadlessHost host, int frames = 20)
    {
        var least = long.MaxValue;
        for (var i = 0; i < 8 && least > 0; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            host.Run(frames);
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
