using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>What the player can't wear yet says from which level on he can, or is pale.</summary>
public sealed class DimsUnwearable : Component
{
    private const double SecondsBetweenLooks = 0.5;
    private const float PaleOpacity = 0.6f;
    private const char Lock = '⌂'; // a picture (TextSign): the number alone would be an amount

    [Authored] private UICharacterItem item = null!;
    [Authored] private WidgetGroup dimmed = null!;
    [Authored] private Label? level;

    private double next;
    private BaseItem? shown;

    protected override void OnFrame()
    {
        if (Time.UnscaledNow < next && shown == item.Item)
            return;
        (next, shown) = (Time.UnscaledNow + SecondsBetweenLooks, item.Item);
        var isUnwearable = item.EquipmentItem is { } thing && !thing.CanEquip(GameInstance.PlayingCharacter, item.Level, out _);
        var needed = isUnwearable ? item.EquipmentItem!.Requirement.level : 0;
        var isSaid = level is not null && needed > (GameInstance.PlayingCharacter?.Level ?? 0);
        dimmed.Opacity = isUnwearable && !isSaid ? PaleOpacity : 1;
        level?.GameObject.SetActive(isSaid);
        if (isSaid)
            level!.Text = $"{Lock}{TextFormat.Number(needed, "0")}"; // more would cover the thing, and its tip says the rest
    }
}
