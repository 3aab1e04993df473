using GameEventsPlayer;

namespace Game;

/// <summary>Each delegate of this class is an event. The build writes the events and the interface to listen to them; for a hub also what raises and records them.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class EventsAttribute(bool isHub = false) : Attribute
{
    public bool IsHub => isHub;
}

/// <summary>An event that stands in recordings.</summary>
/// <param name="keys">The names of its values, with spaces between them. A place on the field has two.</param>
/// <param name="time">Seconds that showing it takes; 0 leaves it to the iteration.</param>
[AttributeUsage(AttributeTargets.Delegate)]
public sealed class RecordedAttribute(eEventType type, string keys, float time = 0) : Attribute
{
    public eEventType Type => type;
    public string Keys => keys;
    public float Time => time;
}

/// <summary>For events that are not called like their delegate: the name after "ev_", and the operation that raises it.</summary>
[AttributeUsage(AttributeTargets.Delegate)]
public sealed class NamedAttribute(string? name, string? raise = null) : Attribute
{
    public string? Name => name;
    public string? Raise => raise;
}
