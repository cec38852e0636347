using Engine.Widgets;

namespace Brevant;

/// <summary>Stands farther left or right, by which panels are open.</summary>
public abstract class PlacedByPanels : Component
{
    private RectTransform rect = null!;

    /// <summary>Where its document puts it.</summary>
    protected float Usual { get; private set; }

    protected RectTransform Around => (RectTransform)rect.Parent!;

    protected override void OnCreated()
    {
        rect = (RectTransform)Transform;
        Usual = rect.AnchoredPosition.X;
    }

    protected override void OnEnabled() => Place();

    protected override void OnLateFrame() => Place();

    protected abstract float FindPlace();

    private void Place() => rect.AnchoredPosition = rect.AnchoredPosition with { X = FindPlace() };
}
