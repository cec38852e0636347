namespace Torvane;

public static partial class ClientCharacterActions
{
    /// <summary>Raised by the player's character when it has heard of what is being built at home.</summary>
    public static event Action<UpdateBuildHomeResp>? OnUpdateBuildHomeSystem;

    public static void UpdateBuildHomeSystem(UpdateBuildHomeResp response) => OnUpdateBuildHomeSystem?.Invoke(response);

    /// <summary>Raised by the player's character with the id of the room.</summary>
    public static Action<int>? OnBuildRoomCompleted { get; set; }
}
