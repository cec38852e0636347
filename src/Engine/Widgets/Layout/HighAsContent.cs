namespace Engine.Widgets;

/// <summary>
/// Makes a panel as high as what stands in it: the longest of its lists, with all that is above and below.
/// Hang it at its upper edge.
/// </summary>
[NeedsTransform(typeof(RectTransform))]
[HookOrder(LateFrame = 15)] // when lists are filled, and before they scroll
public sealed class HighAsContent : Component
{
    private const float Apart = 20;

    // So near to its limit it ends there, where what stands beside it ends, too.
    private const float Near = 12;

    // What opens in the middle of a frame has no hooks before it is drawn.
    private static readonly List<HighAsContent> opened = [];

    [Authored] private float leastHeight;

    /// <summary>The least height is only kept while this is seen.</summary>
    [Authored] private GameObject? leastWith;

    [Authored] private float mostHeight = float.PositiveInfinity;

    /// <summary>While it's open. For buttons at its foot that are pressed again and again.</summary>
    [Authored] private bool onlyGrows;

    /// <summary>While they are seen it is as high as it may be, whichever page is open.</summary>
    [Authored] private GameObject? tabs;

    public float LeastHeight => leastHeight;

    public float MostHeight { get => mostHeight; set => mostHeight = value; }

    public bool OnlyGrows { get => onlyGrows; set => onlyGrows = value; }

    private bool HasTabs => tabs is { ActiveInHierarchy: true } && tabs.Get<WidgetGroup>() is not { Opacity: <= 0 };

    private float Least => leastWith is { ActiveSelf: false } ? 0 : leastHeight;

    private int seen;
    private float reached;
    private float kept;

    /// <summary>For events after which it shows something else.</summary>
    public void BeginAnew() => (seen, reached, kept) = (-1, Least, Least);

    internal static void FitOpened()
    {
        foreach (var panel in opened)
        {
            if (panel.Exists() && panel.GameObject.ActiveInHierarchy)
                panel.Fit();
        }
        opened.Clear();
    }

    internal static void Reset() => opened.Clear();

    protected override void OnEnabled()
    {
        BeginAnew();
        opened.Add(this);
    }

    protected override void OnLateFrame()
    {
        if (seen != RectTransform.LayoutChanges)
            Fit();
    }

    /// <summary>At once, for who shows one thing after the other to find the highest.</summary>
    public void Fit()
    {
        LayoutQueue.Run();
        var panel = (RectTransform)Transform;
        var wanted = HasTabs ? mostHeight : MathF.Ceiling(Around(panel));
        if (wanted > mostHeight - Near)
            wanted = mostHeight;
        if (kept != Least)
            reached = kept = Least;
        reached = onlyGrows || wanted <= 0 ? Math.Max(reached, wanted) : Math.Max(wanted, kept);
        if (panel.Height != reached)
            panel.Height = reached;
        seen = RectTransform.LayoutChanges;
    }

    /// <summary>The height at which all children of a rectangle have room. What hangs at its top keeps off from what stands at its bottom.</summary>
    private static float Around(RectTransform rect)
    {
        var (most, hanging, standing) = (0f, 0f, 0f);
        foreach (var child in rect.ChildList)
        {
            if (child is not RectTransform { Element: null or { IsIgnored: false } } part || !part.GameObject.ActiveSelf)
                continue;
            var bottom = part.AnchoredPosition.Y - part.Pivot.Y * part.Height;
            var top = bottom + part.Height;
            if (part.AnchorMin.Y != part.AnchorMax.Y)
                most = Inside(part) is > 0 and var inner ? Math.Max(most, inner - part.SizeDelta.Y) : most;
            else if (part.AnchorMin.Y == 1)
                hanging = Math.Max(hanging, -bottom);
            else if (part.AnchorMin.Y == 0)
                standing = Math.Max(standing, top);
            else
                most = Math.Max(most, 2 * Math.Max(top, -bottom));
        }
        return Math.Max(most, hanging > 0 ? hanging + Apart + standing : standing);
    }

    // Of what is stretched with the panel
    private static float Inside(RectTransform part) =>
        part.Group is not null || part.Element is not null || part.Graphic is Label ? part.Measure(1).Preferred
        : part.GameObject.Get<ScrollView>() is { } window ? window.Content.Height
        : Around(part);
}
