/// <summary>The version of the rooms. Clients and rooms with different versions never meet.</summary>
public static class Config
{
    public const string ROOM_VERSION = "_0.76";
}
