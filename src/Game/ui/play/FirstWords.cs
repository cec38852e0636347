using Torvane;

namespace Brevant;

/// <summary>What is to be done here, said when the player arrives, or has grown enough for it.</summary>
public sealed class FirstWords : Component
{
    [Authored] private UIGameMessageHandler messages = null!;
    [Authored] private TextWrapper template = null!;
    [Authored] private string[] keys = [];

    // Elsewhere they make no sense.
    [Authored] private string mapId = "";

    [Authored] private int level;

    /// <summary>From this level on there is something else to do; 0 is never.</summary>
    [Authored] private int endLevel;

    private bool isSaid;

    protected override void OnStarted() => isSaid = FirstSteps.IsOtherGame || BaseGameNetworkManager.CurrentMapInfo?.Id != mapId;

    protected override void OnFrame()
    {
        if (isSaid || GameInstance.PlayingCharacterEntity is not { } player || player.Level < level || endLevel > 0 && player.Level >= endLevel)
            return;
        isSaid = true;
        foreach (var key in keys)
            messages.AddMessage(template).text = LocalizeManager.Instance.GetText(key);
    }
}
