namespace Torvane.MMO;

/// <summary>Questions to the central server, and between the servers of a cluster.</summary>
public static class MMORequestTypes
{
    // Between servers
    public const ushort RequestAppServerRegister = 0;
    public const ushort RequestAppServerAddress = 1;

    public const ushort RequestUserLogin = 2;
    public const ushort RequestUserRegister = 3;
    public const ushort RequestUserLogout = 4;
    public const ushort RequestCharacters = 5;
    public const ushort RequestCreateCharacter = 6;
    public const ushort RequestDeleteCharacter = 7;
    public const ushort RequestSelectCharacter = 8;

    // Between servers
    public const ushort RequestSpawnMap = 9;

    public const ushort RequestValidateAccessToken = 10;

    // Between servers
    public const ushort RequestUserCount = 11;

    public const ushort RequestChannels = 12;

    // Between servers
    public const ushort RequestForceDespawnCharacter = 13;
    public const ushort RequestRunMap = 14;
}
