namespace Quillmark.Backend;

/// <summary>
/// The limits that all connections of one user share. They are part of the limits of the address from which the user has last
/// connected.
/// </summary>
sealed class PlayerLimits(AddressLimits addressLimits) : ResourceUser(addressLimits, new(256 << 10, TimeSpan.FromMilliseconds(1)), new(2 << 20, TimeSpan.FromMicroseconds(250)))
{
    public void Add(Connection connection)
    {
        Connections.Add(connection);
        MoveTo(connection.AddressLimits);
    }
}
