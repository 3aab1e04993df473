namespace Quillmark.Engine;

/// <summary>The pixels of one sprite in the sizes in use.</summary>
sealed class SpriteImages(MonoGamePainter painter, Sprite sprite, bool isGrey)
{
    // A picture may be drawn a little larger, or up to a quarter smaller, than it was made.
    const float MostStretched = 1.03f;
    const float MostShrunk = 0.8f;

    /// <summary>Seconds that a size must rest before it is made: what grows, or a window being resized, would want one in each frame.</summary>
    const double Rest = 0.3;

    /// <summary>The same for what has grown so much that it is plainly blurred.</summary>
    const double RestWhenBlurred = 0.07;

    /// <summary>Pixels of the largest side. What is first seen smaller than that is growing out of nothing.</summary>
    const float Seed = 32;

    /// <summary>What grows begins with this part of its own size, which does until it rests.</summary>
    const float Sprout = 1 / 3f;

    record struct Wish(float Scale, double Since, long LastFrame);

    readonly List<PlacedImage> m_Images = [];
    readonly List<Wish> m_Wishes = [];
    readonly List<DrawingWorkers.Job> m_Coming = [];
    double m_Since;

    public MonoGamePainter Painter { get; } = painter;
    public Sprite Sprite { get; } = sprite;
    public bool IsGrey { get; } = isGrey;

    /// <summary>Its file can't be drawn.</summary>
    public bool IsBroken { get; private set; }

    /// <summary>Seconds for which it has had a picture without a break.</summary>
    public double Age => m_Images.Exists(static i => !i.IsGone) ? Painter.Now - m_Since : 0;

    /// <summary>Nothing is on its way, and what shows wants no better one.</summary>
    public bool IsReady => m_Coming.Count == 0 && !m_Wishes.Exists(w => w.LastFrame >= Painter.Frame - 1);

    /// <summary>The picture nearest to this many pixels for each unit; null while there is none.</summary>
    public PlacedImage? For(float scale)
    {
        PlacedImage? best = null;
        var isFit = false;
        for (var i = m_Images.Count - 1; i >= 0; i--)
        {
            var image = m_Images[i];
            if (image.IsGone)
            {
                m_Images.RemoveAt(i);
                continue;
            }
            var fits = Fits(image.Scale, scale);
            if (best is null || fits && !isFit || fits == isFit && Distance(image.Scale, scale) < Distance(best.Scale, scale))
                (best, isFit) = (image, fits);
        }
        if (!isFit)
            Want(scale, isBlurred: best is not null && best.Scale < scale * MostShrunk);
        if (best is not null)
            best.LastFrame = Painter.Frame;
        return best;

        static float Distance(float a, float b) => MathF.Abs(MathF.Log2(a / b));
    }

    /// <summary>Has the sprite made in this size; true when there is nothing to wait for.</summary>
    public bool Request(float scale, Haste haste)
    {
        if (IsBroken || Sprite.Path is null)
            return true;
        foreach (var image in m_Images)
            if (!image.IsGone && Fits(image.Scale, scale))
                return true;
        foreach (var coming in m_Coming)
            if (Fits(coming.Scale, scale))
            {
                Painter.Workers.Hurry(coming, haste);
                return false;
            }
        var size = Sprite.Size * scale;
        var width = Math.Clamp((int)MathF.Round(size.X), 1, MonoGamePainter.LargestSide);
        var height = Math.Clamp((int)MathF.Round(size.Y), 1, MonoGamePainter.LargestSide);
        // Scenery ends at its last pixel; a margin would show as a seam at the edge of the view.
        var fills = width > 400 && height > 400;
        if (fills)
            (width, height) = (PixelLevels.RoundUp(width), PixelLevels.RoundUp(height));
        var job = new DrawingWorkers.Job(this, Sprite.Path!, width, height, IsGrey || Sprite.IsGrey, fills, scale);
        m_Coming.Add(job);
        Painter.Workers.Add(job, haste);
        return false;
    }

    /// <summary>It may soon be seen in this size.</summary>
    public void Foresee(float scale)
    {
        if (m_Images.Count + m_Coming.Count == 0)
            Request(scale, Haste.Idle);
    }

    /// <summary>Sizes that were shown for a while, not just passed through.</summary>
    public IEnumerable<float> LastingScales =>
        m_Images.Where(static i => i.LastFrame - i.FirstFrame > 30).Select(static i => i.Scale);

    /// <summary>Frees pictures with a texture of their own that were not drawn for this many frames.</summary>
    public void ReleaseLarge(Atlas atlas, int frames)
    {
        foreach (var image in m_Images)
            if (image.IsAlone && Painter.Frame - image.LastFrame > frames)
                atlas.Remove(image);
    }

    public void Take(DrawingWorkers.Job job, PlacedImage? image)
    {
        m_Coming.Remove(job);
        if (image is null)
        {
            IsBroken = true;
            return;
        }
        if (m_Images.TrueForAll(static i => i.IsGone))
            m_Since = Painter.Now;
        m_Images.Add(image);
    }

    static bool Fits(float made, float wanted) => wanted <= made * MostStretched && wanted >= made * MostShrunk;

    void Want(float scale, bool isBlurred)
    {
        if (IsBroken)
            return;
        if (m_Images.Count == 0 && m_Coming.Count > 0)
        {
            foreach (var job in m_Coming)
                Painter.Workers.Hurry(job, Haste.Now);
            return;
        }
        if (m_Images.Count == 0)
        {
            Request(MathF.Max(Sprite.Size.X, Sprite.Size.Y) * scale < Seed ? MathF.Max(scale, Sprout) : scale, Haste.Now);
            return;
        }
        for (var i = m_Wishes.Count - 1; i >= 0; i--)
        {
            var wish = m_Wishes[i];
            if (wish.LastFrame < Painter.Frame - 1)
            {
                m_Wishes.RemoveAt(i);
            }
            else if (MathF.Abs(wish.Scale / scale - 1) < 0.01f)
            {
                m_Wishes[i] = wish with { LastFrame = Painter.Frame };
                if (Painter.Now - wish.Since < (isBlurred ? RestWhenBlurred : Rest))
                    return;
                m_Wishes.RemoveAt(i);
                Request(scale, Haste.Now);
                return;
            }
        }
        m_Wishes.Add(new(scale, Painter.Now, Painter.Frame));
    }
}
