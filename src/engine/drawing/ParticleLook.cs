using System.Numerics;

namespace Quillmark.Engine;

public enum EmitShape { Point, Ring, Box }

/// <summary>How one kind of particles is born, moves and fades. Lengths in world units, angles in degrees, 90 is up.</summary>
public sealed record ParticleLook
{
    public required string Sprite { get; init; }

    /// <summary>Born at once, and again with every loop.</summary>
    public int Count { get; init; }

    /// <summary>Born in each second of the duration.</summary>
    public float Rate { get; init; }
    public float Duration { get; init; } = 1;
    public float Delay { get; init; }
    public bool Loops { get; init; }

    /// <summary>Middle of the shape, from the emitter's place.</summary>
    public Vector2 Start { get; init; }
    public EmitShape Shape { get; init; }
    public Vector2 ShapeSize { get; init; }

    /// <summary>Made for the width of the view; a wider window gets as many more as it is wider.</summary>
    public bool FillsWindow { get; init; }

    /// <summary>Ignored by a ring, from which particles leave outwards.</summary>
    public float Direction { get; init; } = 90;
    public float Spread { get; init; } = 360;
    public Limits Speed { get; init; }

    /// <summary>Pulls down; a negative one lifts.</summary>
    public float Gravity { get; init; }

    /// <summary>Part of the speed that is lost in a second, roughly.</summary>
    public float Drag { get; init; }

    /// <summary>Sideways sway of what floats.</summary>
    public float Sway { get; init; }

    public Limits Life { get; init; } = 1;

    /// <summary>Height of the picture when born; <see cref="Sizes"/> changes it over the life.</summary>
    public Limits Size { get; init; } = 40;
    public IReadOnlyList<float> Sizes { get; init; } = [1, 0];

    /// <summary>Over the life, evenly spaced.</summary>
    public IReadOnlyList<Colour> Colours { get; init; } = [Colour.White];

    public Limits Turn { get; init; }
    public Limits Spin { get; init; }

    /// <summary>Pictures that point up are turned to where they fly.</summary>
    public bool FacesMotion { get; init; }

    /// <summary>Width in parts of the height; 0 for the picture's own.</summary>
    public float Width { get; init; }

    /// <summary>Stands on its place instead of around it.</summary>
    public bool RisesFromPlace { get; init; }

    /// <summary>Turns over like falling paper.</summary>
    public bool Tumbles { get; init; }

    public bool IsAdditive { get; init; }

    /// <summary>Moves along with the emitter. Else particles stay in the world where they were born.</summary>
    public bool Follows { get; init; }

    /// <summary>Born at once where one of these ends, such as the dust of what has fallen.</summary>
    public IReadOnlyList<ParticleLook> Impact { get; init; } = [];
}
