using Engine.Pictures;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>A slot that nothing lies on is only an outline. While something is dragged, a plus says that it could go there.</summary>
public sealed class SunkenWhileEmpty : Component
{
    [Authored] private Image plate = null!;
    [Authored] private Sprite sunken = null!;

    /// <summary>Active while it's empty.</summary>
    [Authored] private GameObject free = null!;

    [Authored] private GameObject? plus;

    /// <summary>Paler while it's empty.</summary>
    [Authored] private Label? number;

    private Sprite? raised;
    private Sprite? other;

    /// <summary>Another plate, whether something lies on it or not; none for its own.</summary>
    public void Use(Sprite? look) => other = look;

    protected override void OnCreated() => raised = plate.Sprite;

    protected override void OnLateFrame()
    {
        plate.Sprite = other ?? (free.ActiveSelf ? sunken : raised);
        number?.Colour = free.ActiveSelf ? Theme.Faint : Theme.Ink;
        plus?.SetActive(UIDragHandler.DraggingObjects.Count > 0);
    }
}
