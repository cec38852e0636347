namespace Engine.Net;

/// <summary>Message numbers of the world; the game's own begin at 100.</summary>
internal static class WorldMessages
{
    public const ushort SceneChange = 2;
    public const ushort Spawn = 3;
    public const ushort Leaving = 4;
    public const ushort Owner = 5;
    public const ushort Changes = 6;
    public const ushort State = 7;
    public const ushort OwnerChange = 8;
    public const ushort Call = 9;
    public const ushort Clock = 10;
}

internal static class WorldRequests
{
    public const ushort EnterGame = 0;
    public const ushort ClientReady = 1;
    public const ushort ClientNotReady = 2;
}
