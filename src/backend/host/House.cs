using System.Net;
using System.Net.Sockets;

namespace Quillmark.Backend;

/// <summary>Who shares a link to the world, as far as an address tells.</summary>
static class House
{
    /// <summary>The address; of the newer kind each house has more than anybody can count, which begin alike.</summary>
    public static string Of(string address) =>
        IPAddress.TryParse(address, out var known) && known is { AddressFamily: AddressFamily.InterNetworkV6, IsIPv4MappedToIPv6: false }
            ? Convert.ToHexString(known.GetAddressBytes().AsSpan(0, 8)) : address;
}
