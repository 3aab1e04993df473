namespace Quillmark.Engine.Sound;

/// <summary>How loud samples seem to the ear, in decibels below full scale.</summary>
public static class Loudness
{
    /// <summary>An ear takes in about so much of a short sound at once.</summary>
    const int Window = 8;
    static readonly int s_Hop = Stereo.Samples(0.025);

    /// <summary>The loudest moment: what counts for an effect.</summary>
    public static float Peak(Stereo sound) => OfEnergy(Moments(sound).Max());

    /// <summary>The mean of what is not a pause: what counts for music.</summary>
    public static float Mean(Stereo sound)
    {
        var moments = Moments(sound);
        var gate = moments.Average() * 0.1f;
        return OfEnergy(moments.Where(m => m >= gate).DefaultIfEmpty(0).Average());
    }

    public static float ToGain(float decibels) => MathF.Pow(10, decibels / 20);

    public static float ToDecibels(float gain) => 20 * MathF.Log10(gain + 1e-6f);

    static float OfEnergy(float energy) => 10 * MathF.Log10(energy + 1e-12f) - 0.691f;

    static float[] Moments(Stereo sound)
    {
        var hops = new float[sound.Length / s_Hop + 1];
        Weigh(sound.Left, hops);
        Weigh(sound.Right, hops);
        var moments = new float[hops.Length];
        var sum = 0f;
        for (var i = 0; i < hops.Length; i++)
        {
            sum += hops[i] - (i >= Window ? hops[i - Window] : 0);
            moments[i] = Math.Max(0, sum) / (Window * s_Hop);
        }
        return moments;
    }

    /// <summary>The ear hears deep tones as softer and bright ones as louder: a shelf and a high pass stand in for it.</summary>
    static void Weigh(float[] samples, float[] hops)
    {
        var shelf = new Biquad(1.5308f, -2.6510f, 1.1691f, -1.6637f, 0.7126f);
        var high = new Biquad(1, -2, 1, -1.9891f, 0.9892f);
        for (var i = 0; i < samples.Length; i++)
        {
            var heard = high.Run(shelf.Run(samples[i]));
            hops[i / s_Hop] += heard * heard;
        }
    }

    struct Biquad(float b0, float b1, float b2, float a1, float a2)
    {
        float m_First, m_Second;

        public float Run(float sample)
        {
            var result = b0 * sample + m_First;
            m_First = b1 * sample - a1 * result + m_Second;
            m_Second = b2 * sample - a2 * result;
            return result;
        }
    }
}
