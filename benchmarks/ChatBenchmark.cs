using System.Diagnostics;
using Clans;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Prof;
using Quillmark.Engine;
using Core = Quillmark.Engine.Engine;

namespace Quillmark.Benchmarks;

/// <summary>Opens a clan's chat of 5,000 messages in a window and flings through it, next to frames in which it lies still.</summary>
sealed class ChatBenchmark : Microsoft.Xna.Framework.Game
{
    const int Messages = 5000;
    const int WarmFrames = 300;
    const int Frames = 1200;
    const float Step = 60;

    readonly List<double> m_Scrolling = [];
    readonly List<double> m_Still = [];
    ClanChatScroll m_List = null!;
    double m_OpeningTime;
    long m_Allocated;
    int m_Frame;

    ChatBenchmark()
    {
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

    public static void Run(string[] args)
    {
        using var benchmark = new ChatBenchmark();
        benchmark.Run();
    }

    protected override void LoadContent()
    {
        Core.Start(DateTime.UtcNow);
        View.Resize(576, 1024);
        Core.Painter = new MonoGamePainter(GraphicsDevice);
        Templates.AddFrom(typeof(SamplePlayer).Assembly);
        SamplePlayer.Init();
        var me = ProfileManager.Inst!.MyProf.pr_UserId;
        SampleClanRoom.Join(Enumerable.Range(0, Messages).Select(i =>
            ((Block)new BlockMessage(i % 3 == 0 ? me : "Bo", $"This is what was said in line {i} of a long chat. {new string('m', i % 60)} goes on for a while"), Messages - i)));
        var stage = UiRect.New("Stage", 0, 0);
        stage.Add<Canvas>();
        var page = Templates.Copy("MainMenuSocialPage", stage)!;
        m_List = page.GetBelow<ClanChatScroll>()!;
        // Once to warm up, and once as in a running game.
        for (var i = 0; i < 2; i++)
        {
            Core.RunFrame(TimeSpan.FromSeconds(1 / 60.0));
            m_List.ClearData();
            Core.RunFrame(TimeSpan.FromSeconds(1 / 60.0));
            var start = Stopwatch.GetTimestamp();
            m_List.PushData(ClansManager.Inst.pr_ClanDynamic!.pr_HistoryBlocks);
            m_List.ScrollDown();
            Core.RunFrame(TimeSpan.FromSeconds(1 / 60.0));
            m_OpeningTime = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
    }

    protected override void Draw(GameTime gameTime)
    {
        m_Frame++;
        var isScrolling = m_Frame / 100 % 2 == 0;
        if (isScrolling)
            m_List.Offset -= Step;
        var allocated = GC.GetAllocatedBytesForCurrentThread();
        var start = Stopwatch.GetTimestamp();
        Core.RunFrame(TimeSpan.FromSeconds(1 / 60.0));
        var time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        if (m_Frame < WarmFrames)
            return;
        (isScrolling ? m_Scrolling : m_Still).Add(time);
        if (isScrolling)
            m_Allocated += GC.GetAllocatedBytesForCurrentThread() - allocated;
        if (m_Frame >= WarmFrames + Frames)
            Exit();
    }

    protected override void OnExiting(object sender, ExitingEventArgs args)
    {
        Console.WriteLine($"still {Part(m_Still, 0.5):0.00} ms, scrolling {Part(m_Scrolling, 0.5):0.00} ms, one frame in a hundred {Part(m_Scrolling, 0.99):0.00} ms (still {Part(m_Still, 0.99):0.00} ms), {m_Allocated / m_Scrolling.Count} bytes allocated in a frame");
        Console.WriteLine($"A chat of {Messages} messages opens in {m_OpeningTime:0} ms (goal: at most 500) and scrolls at {1000 / Part(m_Scrolling, 0.99):0} frames a second (goal: at least 60).");
        base.OnExiting(sender, args);

        static double Part(List<double> times, double part) => times.Order().ElementAt((int)(times.Count * part));
    }
}
