using System.Numerics;
using Microsoft.Xna.Framework.Graphics;

namespace Quillmark.Engine;

/// <summary>
/// What a wide window shows on both sides of the view: the scene's own sky or ground goes on there, its margin mirrored again and again,
/// and so does every shade that lies over it. All of it is softly darkened.
/// </summary>
sealed class Surroundings(GraphicsDevice device)
{
    /// <summary>Part of the ground's width that holds no field and no sun, and may be seen again.</summary>
    const float MarginPart = 0.16f;

    const int ShadeSteps = 48;
    const float LightestShade = 0.12f;
    const float DarkestShade = 0.65f;

    static readonly Matrix3x2 s_Down = Matrix3x2.CreateScale(1, -1);

    readonly QuadBatch m_Quads = new(device);

    /// <summary>It covers the view's height and is as wide. A page that slides away still reaches one of the sides.</summary>
    public static bool IsGround(in Quad quad) => quad.Across.Y == 0 && quad.Down.X == 0
        && quad.Low.Y < 1 && quad.High.Y > View.Height - 1 && quad.High.X - quad.Low.X > View.Width - 1;

    public void Continue(PlacedImage image, in Quad quad, float u0, float v0, float u1, float v1, uint colour)
    {
        if (quad.Across.X < 0 || quad.Down.Y < 0)
            return;
        var (low, high) = (quad.Low, quad.High);
        var strip = (high.X - low.X) * MarginPart;
        var margin = (u1 - u0) * MarginPart;
        if (low.X < 1)
        {
            Add(low.X, high.X, u0, u1, 0, View.X);
            for (var (i, x) = (0, low.X); x > -View.X; i++, x -= strip)
                Add(x - strip, x, i % 2 == 0 ? u0 + margin : u0, i % 2 == 0 ? u0 : u0 + margin, 0, View.X);
        }
        if (high.X > View.Width - 1)
        {
            Add(low.X, high.X, u0, u1, View.X + View.Width, View.WindowWidth);
            for (var (i, x) = (0, high.X); x < View.Width + View.X + 1; i++, x += strip)
                Add(x, x + strip, i % 2 == 0 ? u1 : u1 - margin, i % 2 == 0 ? u1 - margin : u1, View.X + View.Width, View.WindowWidth);
        }

        void Add(float left, float right, float uLeft, float uRight, float from, float to)
        {
            if (left + View.X < to && right + View.X > from)
                m_Quads.AddClipped(image.Texture, new(new(left + View.X, -high.Y, right + View.X, -low.Y), s_Down), uLeft, v0, uRight, v1, colour,
                    new(from, 0), new(to, View.WindowHeight));
        }
    }

    /// <summary>Takes the whole window as its viewport.</summary>
    public void Draw(PlacedImage white)
    {
        device.Viewport = new(0, 0, View.WindowWidth, View.WindowHeight);
        var (u, v) = (white.U + white.UWidth / 2, white.V + white.VHeight / 2);
        for (var i = 0; i < ShadeSteps; i++)
        {
            var shade = (uint)(255 * (LightestShade + (DarkestShade - LightestShade) * MathF.Sqrt(i / (float)ShadeSteps))) << 24;
            var (near, far) = (View.X * i / ShadeSteps, View.X * (i + 1) / ShadeSteps);
            Shade(View.X - far, View.X - near, shade);
            Shade(View.X + View.Width + near, i == ShadeSteps - 1 ? View.WindowWidth : View.X + View.Width + far, shade);
        }
        m_Quads.Draw();

        void Shade(int from, int to, uint colour) =>
            m_Quads.Add(white.Texture, new(new(from, -View.WindowHeight, to, 0), s_Down), u, v, u, v, colour);
    }
}
