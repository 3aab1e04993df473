using System.Diagnostics;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Quillmark.Engine;
using Core = Quillmark.Engine.Engine;
using Label = Quillmark.Engine.Label;

namespace Quillmark.Benchmarks;

/// <summary>
/// A frame of our layer next to a bare loop that draws the same quads, taken in turns in one window. Measured is what
/// the program itself spends on a frame, up to handing it to the device.
/// </summary>
sealed class FrameBenchmark : Microsoft.Xna.Framework.Game
{
    const int Sprites = 400;
    const int Labels = 80;
    const int FramesInTurn = 50;
    const int Turns = 60;
    const int WarmTurns = 20;

    readonly List<double> m_Ours = [];
    readonly List<double> m_Bare = [];
    MonoGamePainter m_Painter = null!;
    SpriteBatch m_Batch = null!;
    Texture2D m_Texture = null!;
    long m_Allocated;
    int m_Frame;

    FrameBenchmark()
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
        using var benchmark = new FrameBenchmark();
        benchmark.Run();
    }

    protected override void LoadContent()
    {
        Core.Start(DateTime.UtcNow);
        View.Resize(576, 1024);
        Core.Painter = m_Painter = new(GraphicsDevice);
        m_Batch = new(GraphicsDevice);
        m_Texture = new(GraphicsDevice, 2048, 2048, true, SurfaceFormat.Color);
        var white = new Color[2048 * 2048];
        Array.Fill(white, Color.White);
        for (var level = 0; level < m_Texture.LevelCount; level++)
            m_Texture.SetData(level, null, white, 0, Math.Max(1, 2048 >> level) * Math.Max(1, 2048 >> level));
        BuildScene();
    }

    /// <summary>A row of objects with a picture each, in groups as windows have them, and texts among them.</summary>
    static void BuildScene()
    {
        string[] names = ["CardDwarf", "CardWitch", "icon_gem", "icon_gold", "badge_player", "IconFreeze", "tile_player", "icon_skull"];
        var root = UiRect.New("Root", 0, 0);
        root.Add<Canvas>();
        var group = root;
        for (var i = 0; i < Sprites; i++)
        {
            if (i % 20 == 0)
                group = UiRect.New("Group", 1100, 100, root);
            var made = UiRect.New("Sprite", 44, 44, group);
            made.LocalPosition = new(i % 20 * 55 - 520, i / 20 * 95 - 900, 0);
            made.Add<Image>(s => s.Sprite = SpriteLibrary.Find(names[i % names.Length]));
            if (i % (Sprites / Labels) != 0)
                continue;
            var text = UiRect.New("Text", 100, 30, group);
            text.LocalPosition = made.LocalPosition + new System.Numerics.Vector3(0, 40, 0);
            text.Add<Label>(l => { l.Size = 26; l.Text = $"{i} gold"; });
        }
    }

    protected override void Draw(GameTime gameTime)
    {
        m_Frame++;
        var turn = m_Frame / FramesInTurn;
        var isOurs = turn % 2 == 0;
        var allocated = GC.GetAllocatedBytesForCurrentThread();
        var start = Stopwatch.GetTimestamp();
        if (isOurs)
            Core.RunFrame(TimeSpan.FromSeconds(1 / 60.0));
        else
            DrawBare();
        var time = Stopwatch.GetElapsedTime(start).TotalMicroseconds;
        allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
        if (turn < WarmTurns)
            return;
        (isOurs ? m_Ours : m_Bare).Add(time);
        if (isOurs)
            m_Allocated += allocated;
        if (turn >= WarmTurns + Turns)
            Exit();
    }

    void DrawBare()
    {
        GraphicsDevice.Clear(Color.Black);
        m_Batch.Begin(SpriteSortMode.Deferred, BlendState.AlphaBlend, SamplerState.LinearClamp, DepthStencilState.None, RasterizerState.CullNone);
        for (var i = 0; i < Sprites; i++)
        {
            m_Batch.Draw(m_Texture, new Rectangle(i % 20 * 27 + 10, i / 20 * 47 + 40, 22, 22), new Rectangle(i % 8 * 32, 0, 22, 22), Color.White);
            if (i % (Sprites / Labels) == 0)
                m_Batch.Draw(m_Texture, new Rectangle(i % 20 * 27 - 10, i / 20 * 47 + 20, 50, 16), new Rectangle(i * 4, 64, 50, 16), Color.White);
        }
        m_Batch.End();
    }

    protected override void OnExiting(object sender, ExitingEventArgs args)
    {
        double ours = Median(m_Ours), bare = Median(m_Bare);
        Console.WriteLine($"{m_Painter.Quads} quads in {m_Painter.Calls} calls, {m_Ours.Count} frames each");
        Console.WriteLine($"bare loop {bare:0} µs, our layer {ours:0} µs, {m_Allocated / m_Ours.Count} bytes allocated in a frame");
        Console.WriteLine($"A frame of our layer takes {ours / bare:0.00} times as long as a bare loop with the same quads (goal: at most 1.5)"
            + $" and allocates {(m_Allocated == 0 ? "nothing" : $"{m_Allocated / (double)m_Ours.Count:0.#} bytes")}.");
        m_Painter.Dispose();
        base.OnExiting(sender, args);

        static double Median(List<double> times) => times.Order().ElementAt(times.Count / 2);
    }
}
