using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>What a portal says is red for whoever is weaker than all that waits behind it.</summary>
public sealed class WarnsTheWeak : Component
{
    private Label words = null!;
    private Colour usual;
    private int needed;

    protected override void OnStarted()
    {
        words = Get<Label>()!;
        usual = words.Colour;
        needed = GetInParent<WarpPortalEntity>()?.warpToMapInfo?.lowestBeastLevel ?? 0;
    }

    protected override void OnFrame() => words.Colour = GameInstance.PlayingCharacterEntity?.Level < needed ? Theme.Bad : usual;
}
