using System.Diagnostics;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Quillmark.Engine;
using Core = Quillmark.Engine.Engine;

namespace Quillmark.Benchmarks;

/// <summary>
/// Two kinds of frames in one window, taken in turns. Measured is what the program itself spends on a frame, up to handing it
/// to the device.
/// </summary>
abstract class WindowBenchmark : Microsoft.Xna.Framework.Game
{
    readonly int m_FramesInTurn, m_WarmFrames, m_Frames;
    long m_AllAllocated;
    int m_Frame;

    protected WindowBenchmark(int framesInTurn, int warmTurns, int turns)
    {
        (m_FramesInTurn, m_WarmFrames, m_Frames) = (framesInTurn, framesInTurn * warmTurns, framesInTurn * turns);
        _ = new GraphicsDeviceManager(this)
        {
            GraphicsProfile = GraphicsProfile.HiDef,
            PreferredBackBufferWidth = 576,
            PreferredBackBufferHeight = 1024,
            SynchronizeWithVerticalRetrace = false,
        };
        IsFixedTimeStep = false;
        InactiveSleepTime = TimeSpan.Zero;
    }

    protected MonoGamePainter Painter { get; private set; } = null!;

    /// <summary>Milliseconds of the frames in question, and of those that they are compared with.</summary>
    protected List<double> Times { get; } = [];
    protected List<double> OtherTimes { get; } = [];

    /// <summary>Bytes in a frame in question.</summary>
    protected double Allocated => m_AllAllocated / (double)Times.Count;

    public static void Measure<T>(string[] args) where T : WindowBenchmark, new()
    {
        using T benchmark = new();
        benchmark.Run();
    }

    protected abstract void BuildScene();
    protected abstract void RunFrame();
    protected abstract void RunOtherFrame();
    protected abstract void Report();

    protected static void RunEngine() => Core.RunFrame(TimeSpan.FromSeconds(1 / 60.0));

    /// <summary>The time that this part of all frames does not exceed.</summary>
    protected static double Part(List<double> times, double part) => times.Order().ElementAt((int)(times.Count * part));

    protected override void LoadContent()
    {
        Core.Start(DateTime.UtcNow);
        View.Resize(576, 1024);
        Core.Painter = Painter = new(GraphicsDevice);
        BuildScene();
    }

    protected override void Draw(GameTime gameTime)
    {
        m_Frame++;
        var isInQuestion = m_Frame / m_FramesInTurn % 2 == 0;
        var allocated = GC.GetAllocatedBytesForCurrentThread();
        var start = Stopwatch.GetTimestamp();
        if (isInQuestion)
            RunFrame();
        else
            RunOtherFrame();
        var time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
        if (m_Frame < m_WarmFrames)
            return;
        (isInQuestion ? Times : OtherTimes).Add(time);
        if (isInQuestion)
            m_AllAllocated += allocated;
        if (m_Frame >= m_WarmFrames + m_Frames)
            Exit();
    }

    protected override void OnExiting(object sender, ExitingEventArgs args)
    {
        Report();
        Painter.Dispose();
        base.OnExiting(sender, args);
    }
}
