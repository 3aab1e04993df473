namespace Quillmark.Engine.Sound;

/// <summary>State-variable filter that stays stable while its cutoff moves.</summary>
public struct Resonator
{
    float m_First, m_Second, m_Gain, m_Damping, m_Scale;

    public void Tune(float cutoff, float resonance)
    {
        m_Gain = MathF.Tan(MathF.PI * Math.Clamp(cutoff, 20, Stereo.RATE * 0.45f) / Stereo.RATE);
        m_Damping = 1 / resonance;
        m_Scale = 1 / (1 + m_Gain * (m_Gain + m_Damping));
    }

    public void Run(Span<float> samples, Pass pass)
    {
        for (var i = 0; i < samples.Length; i++)
        {
            var high = (samples[i] - m_Second - (m_Gain + m_Damping) * m_First) * m_Scale;
            var band = m_Gain * high + m_First;
            m_First = m_Gain * high + band;
            var low = m_Gain * band + m_Second;
            m_Second = m_Gain * band + low;
            samples[i] = pass switch { Pass.Low => low, Pass.High => high, _ => band * m_Damping };
        }
    }
}
