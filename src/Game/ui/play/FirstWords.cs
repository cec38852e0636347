using Torvane;

namespace Brevant;

/// <summary>What is to be done here, said when the player arrives.</summary>
public sealed class FirstWords : Component
{
    [Authored] private UIGameMessageHandler messages = null!;
    [Authored] private TextWrapper template = null!;
    [Authored] private string[] keys = [];

    // Elsewhere they make no sense.
    [Authored] private string mapId = "";

    protected override void OnStarted()
    {
        if (FirstSteps.IsOtherGame || BaseGameNetworkManager.CurrentMapInfo?.Id != mapId)
            return;
        foreach (var key in keys)
            messages.AddMessage(template).text = LocalizeManager.Instance.GetText(key);
    }
}
