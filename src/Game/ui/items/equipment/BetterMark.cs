using Torvane;

namespace Brevant;

/// <summary>An arrow on what beats what the player wears: it's of no use in the bag.</summary>
public sealed class BetterMark : Component
{
    private const double SecondsBetweenLooks = 0.5;

    [Authored] private UICharacterItem item = null!;
    [Authored] private GameObject mark = null!;

    private double next;
    private CharacterItem? shown;

    protected override void OnFrame()
    {
        if (Time.UnscaledNow < next && shown == item.CharacterItem)
            return;
        (next, shown) = (Time.UnscaledNow + SecondsBetweenLooks, item.CharacterItem);
        mark.SetActive(item.InventoryType == InventoryType.NonEquipItems && BetterGear.IsBetter(shown));
    }
}
