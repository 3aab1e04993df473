using System.Collections.Concurrent;
using Microsoft.Xna.Framework.Audio;

namespace Quillmark.Engine;

/// <summary>The machine's speakers.</summary>
public sealed class OpenAlOutput : IAudioOutput
{
    /// <summary>An effect that comes later than this after its cause is better not heard at all.</summary>
    static readonly TimeSpan s_LatestStart = TimeSpan.FromSeconds(0.2);

    sealed class Sounding(string clip)
    {
        public string Clip => clip;
        public SoundEffectInstance? Instance;
        public bool IsPaused;
    }

    readonly ConcurrentDictionary<string, Lazy<Task<SoundEffect?>>> m_Effects = [];
    readonly Dictionary<AudioSource, Sounding> m_Voices = [];
    bool m_IsClosed;

    OpenAlOutput() { }

    /// <summary>The speakers, or silence where the machine has none.</summary>
    public static IAudioOutput Open()
    {
        try
        {
            // The first effect opens the device, and throws without one.
            new SoundEffect(new byte[4], Sound.Stereo.Rate, AudioChannels.Stereo).Dispose();
            return new OpenAlOutput();
        }
        catch (Exception fault)
        {
            Log.Info($"There is no sound: {fault.Message}");
            return new SilentOutput();
        }
    }

    public void Prepare(string clip) => Load(clip);

    public void Start(AudioSource voice)
    {
        Stop(voice);
        var sounding = m_Voices[voice] = new(voice.Clip);
        var effect = Load(voice.Clip);
        if (effect.IsCompleted)
            Begin(voice, sounding, effect.Result);
        else
            effect.ContinueWith(t => MainThread.Post(() => Begin(voice, sounding, t.Result)), TaskScheduler.Default);
    }

    public void Pause(AudioSource voice)
    {
        if (!m_Voices.TryGetValue(voice, out var sounding))
            return;
        sounding.IsPaused = true;
        Try(sounding, static i => i.Pause());
    }

    public void Resume(AudioSource voice)
    {
        if (!m_Voices.TryGetValue(voice, out var sounding))
            return;
        sounding.IsPaused = false;
        Try(sounding, static i => i.Resume());
    }

    public void Stop(AudioSource voice)
    {
        if (m_Voices.Remove(voice, out var sounding))
            Try(sounding, static i => i.Dispose());
    }

    public void SetVolume(AudioSource voice)
    {
        if (m_Voices.TryGetValue(voice, out var sounding) && sounding.Instance is { } instance)
            instance.Volume = voice.Volume;
    }

    public void Dispose()
    {
        m_IsClosed = true;
        foreach (var sounding in m_Voices.Values)
            Try(sounding, static i => i.Dispose());
        m_Voices.Clear();
        foreach (var effect in m_Effects.Values)
            if (effect is { IsValueCreated: true, Value: { IsCompletedSuccessfully: true, Result: { } loaded } })
                loaded.Dispose();
        m_Effects.Clear();
    }

    Task<SoundEffect?> Load(string clip) => m_Effects.GetOrAdd(clip, c => new(() => Task.Run(() => Read(c)))).Value;

    SoundEffect? Read(string clip)
    {
        try
        {
            return m_IsClosed ? null : new SoundEffect(SoundLibrary.Find(clip)!.Load(), Sound.Stereo.Rate, AudioChannels.Stereo);
        }
        catch (Exception fault)
        {
            Log.Error($"Sound '{clip}': {fault.Message}");
            return null;
        }
    }

    void Begin(AudioSource voice, Sounding sounding, SoundEffect? effect)
    {
        if (effect is null || m_Voices.GetValueOrDefault(voice) != sounding || !voice.IsLooped && voice.Played > s_LatestStart)
            return;
        sounding.Instance = effect.CreateInstance();
        sounding.Instance.IsLooped = voice.IsLooped;
        sounding.Instance.Volume = voice.Volume;
        if (!sounding.IsPaused)
            Try(sounding, static i => i.Play());
    }

    /// <summary>The device may be unplugged, or all its voices in use: the game goes on without this one.</summary>
    static void Try(Sounding sounding, Action<SoundEffectInstance> act)
    {
        if (sounding.Instance is not { } instance)
            return;
        try
        {
            act(instance);
        }
        catch (Exception fault)
        {
            Log.Warning($"Sound '{sounding.Clip}': {fault.Message}");
        }
    }
}
