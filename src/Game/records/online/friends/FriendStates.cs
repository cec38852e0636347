namespace Torvane;

/// <summary>What stands between two characters. Friends are so in both directions.</summary>
public static class FriendStates
{
    public const byte Friend = 0;
    public const byte Request = 1;
}
