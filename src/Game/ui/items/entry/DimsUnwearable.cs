using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>What the player can't wear yet has a lock, or is pale where there is none: under a lock it must still be recognised.</summary>
public sealed class DimsUnwearable : Component
{
    private const double SecondsBetweenLooks = 0.5;
    private const float PaleOpacity = 0.6f;

    [Authored] private UICharacterItem item = null!;
    [Authored] private WidgetGroup dimmed = null!;
    [Authored] private GameObject? sign;

    private double next;
    private BaseItem? shown;

    protected override void OnFrame()
    {
        if (Time.UnscaledNow < next && shown == item.Item)
            return;
        (next, shown) = (Time.UnscaledNow + SecondsBetweenLooks, item.Item);
        var isUnwearable = item.EquipmentItem is { } thing && !thing.CanEquip(GameInstance.PlayingCharacter, item.Level, out _);
        dimmed.Opacity = isUnwearable && sign is null ? PaleOpacity : 1;
        sign?.SetActive(isUnwearable);
    }
}
