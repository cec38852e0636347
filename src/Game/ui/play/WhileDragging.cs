using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Where a thing can be let go is only told while one is held.</summary>
public sealed class WhileDragging : Component
{
    [Authored] private GameObject shown = null!;

    protected override void OnFrame() => shown.SetActive(Pointers.Dragged?.Get<UICharacterItemDragHandler>() is not null);
}
