using Torvane;

namespace Brevant;

/// <summary>What a beast has left shines for whoever may take it now: for others as soon as it's free for all.</summary>
public sealed class LootLight : Component
{
    [Authored] private ItemDropEntity drop = null!;
    [Authored] private GameObject shine = null!;

    protected override void OnFrame() => shine.SetActive(GameInstance.PlayingCharacterEntity is not { } player || drop.IsAbleToLoot(player));
}
