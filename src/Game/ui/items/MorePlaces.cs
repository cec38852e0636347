using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Below a bag that nothing has made larger yet it says what would.</summary>
public sealed class MorePlaces : Component
{
    [Authored] private Toggle all = null!;
    [Authored] private GameObject hint = null!;

    protected override void OnFrame() =>
        hint.SetActive(all.IsOn && GameInstance.PlayingCharacterEntity is { } player && player.CachedData.LimitItemSlot == GameInstance.Singleton.baseSlotLimit);
}
