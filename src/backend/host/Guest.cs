namespace Quillmark.Backend;

/// <summary>Who takes of the two threads that do all the work: all together, a house among them, or a player in it.</summary>
class Guest(Guest? among = null)
{
    public Turn Rooms { get; } = new(among?.Rooms);
    public Turn Store { get; } = new(among?.Store);
}
