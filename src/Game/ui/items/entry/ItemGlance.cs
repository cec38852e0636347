using Torvane;

namespace Brevant;

/// <summary>Looks now and then at what lies in a slot, and at once when that changes.</summary>
public abstract class ItemGlance : Component
{
    private const double SecondsBetweenLooks = 0.25;

    [Authored] protected UICharacterItem item = null!;

    private double next;
    private CharacterItem? shown;

    protected abstract void Look(CharacterItem thing);

    protected override void OnFrame()
    {
        if (Time.UnscaledNow < next && shown == item.CharacterItem)
            return;
        (next, shown) = (Time.UnscaledNow + SecondsBetweenLooks, item.CharacterItem);
        Look(shown);
    }
}
