using Torvane;

namespace Brevant;

/// <summary>Shows the picture that the player has chosen, also when he changes it.</summary>
public sealed class OwnFace : Component
{
    private int? shown;

    protected override void OnFrame()
    {
        if (GameInstance.PlayingCharacter is not { } player || player.IconDataId == shown)
            return;
        shown = player.IconDataId;
        Get<UIPlayerIcon>()!.SetDataByDataId(player.IconDataId);
    }
}
