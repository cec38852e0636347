/*
 * Switches a panel, at each click on a button, between the size it had at creation and that size
 * plus a set amount.
 */
using Engine.Pictures;
using Engine.Widgets;

namespace Torvane;

/// <summary>A panel with a button that makes it larger, and smaller again.</summary>
public partial class UIExpandPanel : Component
{
    public RectTransform? expandPanel;
    /// <summary>
    /// Added to the original size, not a size in itself: a panel of 200 by 100 with 50 by 30 here
    /// opens to 250 by 130.
    /// </summary>
    public Vector2 expandedSize;
    public Button? btnExpand;
    public Sprite? btnImageExpanded;
    public Sprite? btnImageCollapsed;

    private Vector2 originalSize;
    private bool isExpanded;

    protected override void OnCreated()
    {
        btnExpand ??= Get<Button>();
        btnExpand?.onClick.Add(OnClick);
        originalSize = expandPanel?.Size ?? default;
    }

    protected override void OnDestroyed() => btnExpand?.onClick.Remove(OnClick);

    private void OnClick()
    {
        expandPanel?.Size = isExpanded ? originalSize : originalSize + expandedSize;
        btnExpand?.GameObject.Get<Image>()?.Sprite = isExpanded ? btnImageExpanded : btnImageCollapsed;
        isExpanded = !isExpanded;
    }
}
