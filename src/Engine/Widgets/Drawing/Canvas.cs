using System.Numerics;
using Engine.Devices;
using Engine.Pictures;

namespace Engine.Widgets;

/// <summary>
/// A sheet of widgets: over the screen, or as large as its rectangle in the world. On the screen it is 1280 x 720 units
/// large; a window of another shape shows more on two sides. It is drawn anew only when something on it has changed.
/// </summary>
[NeedsTransform(typeof(RectTransform))]
public sealed partial class Canvas : Component
{
    public static readonly Vector2 Reference = new(1280, 720);

    [Authored] private int? order;
    [Authored] private bool isInWorld;

    private static readonly Painter brush = new();
    private static int paintings;

    private readonly Painter painter = new();
    private readonly List<Graphic> changed = [];
    private int painting;
    private List<Canvas> inner = [];
    private List<Canvas> innerBefore = [];
    private readonly List<Hit> hits = [];
    private SheetPlace place;
    private bool isStale = true;
    private float? match;
    private int screenVersion = -1;
    private int atlasGeneration;
    private float density = 2;

    // It stands in the world, and on the screen nobody could tell.
    private bool isUpright;

    /// <summary>
    /// Higher ones are drawn, and hit, above lower ones. A canvas inside another without an order of its own is drawn
    /// where it stands; switched off it hides everything below it while the objects stay active. On the screen, those below 0
    /// lie under the sheets in the world.
    /// </summary>
    public int? Order
    {
        get => order;
        set
        {
            order = value;
            MarkAround();
        }
    }

    /// <summary>A sheet in the world: one unit is one metre, times its scale.</summary>
    public bool IsInWorld => isInWorld;

    /// <summary>Pixels a unit on the screen: 1.5 in a window of 1920 x 1080.</summary>
    public static float ScreenScale => Math.Max(0.01f, Math.Min(Screen.Width / Reference.X, Screen.Height / Reference.Y));

    /// <summary>
    /// By what the units of an outermost canvas grow: 0 for the window's width, 1 for its height. Without it whatever is
    /// smaller counts, so that everything fits.
    /// </summary>
    public float? Match
    {
        get => match;
        set
        {
            if (match == value)
                return;
            match = value;
            screenVersion = -1;
            if (GameObject is not null)
                FollowScreen();
        }
    }

    /// <summary>The outermost canvas of a widget, which gives its units their size.</summary>
    public static Canvas? Of(Transform widget)
    {
        Canvas? found = null;
        for (var at = widget; at is not null; at = at.Parent)
        {
            if (at is RectTransform { Canvas: { } canvas })
                found = canvas;
        }
        return found;
    }

    /// <summary>The order in which a widget is drawn among those of other sheets.</summary>
    internal static int OrderAt(Transform widget)
    {
        for (var at = widget; at is not null; at = at.Parent)
        {
            if (at is RectTransform { Canvas: { HasOwnSheet: true } canvas })
                return canvas.Order ?? 0;
        }
        return 0;
    }

    /// <summary>An empty canvas over the screen.</summary>
    public static Canvas Make(string name, int order = 0)
    {
        var made = RectTransform.Make(name);
        made.SetActive(false);
        var canvas = made.Add<Canvas>();
        canvas.order = order;
        made.SetActive(true);
        return canvas;
    }

    /// <summary>A sheet in the world of so many units; <paramref name="unit"/> is the length of one in metres.</summary>
    public static Canvas MakeInWorld(string name, GameObject? parent, Vector2 size, float unit = 0.01f)
    {
        var made = RectTransform.Make(name, parent);
        made.SetActive(false);
        var canvas = made.Add<Canvas>();
        canvas.isInWorld = true;
        ((RectTransform)made.Transform).Size = size;
        made.Transform.LocalScale = new Vector3(unit);
        made.SetActive(true);
        return canvas;
    }

    internal RectTransform Rect => (RectTransform)Transform;

    /// <summary>Not drawn as a part of the canvas around it.</summary>
    internal bool HasOwnSheet => isInWorld || order is not null || IsOutermost;

    private bool IsOutermost
    {
        get
        {
            for (var at = Transform.Parent; at is not null; at = at.Parent)
            {
                if (at is RectTransform { Canvas: not null })
                    return false;
            }
            return true;
        }
    }

    internal DrawList Sheet => painter.List;

    internal void MarkForRedraw(Graphic? only)
    {
        if (only is null)
            isStale = true;
        else if (!isStale && (changed.Count == 0 || changed[^1] != only))
            changed.Add(only);
    }

    protected override void OnCreated()
    {
        if (Transform is RectTransform rect)
            rect.Canvas = this;
        FollowScreen();
    }

    protected override void OnEnabled()
    {
        // Both keep the order in which canvases were switched on, which decides between equals.
        Canvases.Add(this);
        Overlay.Add(painter.List);
        MarkAround();
    }

    protected override void OnDisabled()
    {
        Canvases.Remove(this);
        Overlay.Remove(painter.List);
        Hide();
        MarkAround();
    }

    protected override void OnDestroyed()
    {
        if (Transform is RectTransform rect && rect.Canvas == this)
            rect.Canvas = null;
    }

    private void MarkAround()
    {
        isStale = true;
        if (Transform?.Parent is RectTransform above)
            above.MarkForRedraw();
    }
}
