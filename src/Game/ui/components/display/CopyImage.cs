using Engine.Widgets;

namespace Torvane;

/// <summary>Shows the picture of another while it has none of its own.</summary>
public partial class CopyImage : Component
{
    public Image? copyTarget;

    private Image? target;

    protected override void OnCreated() => target = Get<Image>();

    protected override void OnFrame()
    {
        if (target is { Sprite: null })
            target.Sprite = copyTarget?.Sprite;
    }
}
