namespace Torvane;

public static partial class ClientCharacterActions
{
    /// <summary>Raised by the player's character with the id of the room.</summary>
    public static Action<int>? OnBuildRoomCompleted { get; set; }
}
