using Engine.Widgets;

namespace Torvane;

/// <summary>
/// Lifts its element over everything while it is dragged, and puts it back whatever comes of it. A drag along a list scrolls
/// the list.
/// </summary>
public partial class UIDragHandler : Component, IBeginDrag, IDrag, IEndDrag
{
    public Transform? rootTransform;
    public ScrollRectAllowing scrollRectAllowing;
    public ScrollView? scrollRect;
    public AuthoredEvent onStart = new();
    public AuthoredEvent onBeginDrag = new();
    public AuthoredEvent onEndDrag = new();

    // Panels have canvases of their own, below the tips and what covers the whole screen.
    private const int OverPanels = 90;

    private int _defaultSiblingIndex;
    private Transform? _defaultParent;
    private Vector3 _defaultLocalPosition;
    private Vector3 _defaultLocalScale;
    private Button? _attachedButton;
    private Canvas? lifted;

    public enum ScrollRectAllowing
    {
        None = 0,
        AllowVerticalScrolling = 1,
        AllowHorizontalScrolling = 2,
    }

    /// <summary>Whatever is dragged right now.</summary>
    public static HashSet<GameObject> DraggingObjects { get; } = [];

    public Canvas? CacheCanvas { get; private set; }

    public List<Graphic> CacheGraphics { get; } = [];

    public bool IsScrolling { get; private set; }

    /// <summary>Whoever takes the element sets it.</summary>
    public bool IsDropped { get; set; }

    public virtual bool CanDrag => true;

    public virtual bool CanDrop => CanDrag && !IsDropped && !IsScrolling;

    public virtual void OnBeginDrag(PointerEvent pointer)
    {
        if (scrollRect is not null && IsAlongScroll(pointer.Move))
        {
            IsScrolling = true;
            scrollRect.OnBeginDrag(pointer);
            return;
        }
        if (!CanDrag || CacheCanvas is null || rootTransform is null)
            return;
        (_defaultSiblingIndex, _defaultParent) = (rootTransform.SiblingIndex, rootTransform.Parent);
        (_defaultLocalPosition, _defaultLocalScale) = (rootTransform.LocalPosition, rootTransform.LocalScale);
        DraggingObjects.Add(GameObject);
        IsDropped = false;
        rootTransform.SetParent(CacheCanvas.Transform);
        rootTransform.SiblingIndex = int.MaxValue;
        lifted ??= rootTransform.GameObject.GetOrAdd<Canvas>();
        lifted.Order = OverPanels;
        _attachedButton = rootTransform.GameObject.Get<Button>();
        _attachedButton?.IsEnabled = false;
        FindGraphics(rootTransform);
        TakePointer(false);
        onBeginDrag.Invoke();
    }

    public virtual void OnDrag(PointerEvent pointer)
    {
        if (IsScrolling)
            scrollRect?.OnDrag(pointer);
        else if (DraggingObjects.Contains(GameObject) && CanDrag)
            rootTransform!.Position += new Vector3(pointer.Position - MiddleOf(rootTransform), 0);
    }

    public virtual void OnEndDrag(PointerEvent pointer)
    {
        if (IsScrolling)
        {
            scrollRect?.OnEndDrag(pointer);
            IsScrolling = false;
            return;
        }
        PutBack();
    }

    protected override void OnStarted()
    {
        rootTransform ??= Transform;
        scrollRect ??= GameObject.GetInParent<ScrollView>();
        CacheCanvas ??= Canvas.Of(Transform);
        onStart.Invoke();
    }

    // Hidden or gone in the middle of it, nothing may stay up there, nor keep the world from being clicked.
    protected override void OnDisabled() => PutBack();

    // Wherever its pivot is, it hangs under the pointer by its middle.
    private static Vector2 MiddleOf(Transform root) => root is RectTransform rect ? rect.WorldRect.Centre : new(root.Position.X, root.Position.Y);

    private bool IsAlongScroll(Vector2 move) => scrollRectAllowing switch
    {
        ScrollRectAllowing.AllowVerticalScrolling => Math.Abs(move.X) < Math.Abs(move.Y),
        ScrollRectAllowing.AllowHorizontalScrolling => Math.Abs(move.X) > Math.Abs(move.Y),
        _ => false,
    };

    private void PutBack()
    {
        if (!DraggingObjects.Remove(GameObject))
            return;
        if (rootTransform is { GameObject.IsDestroyed: false } && _defaultParent is { GameObject.IsDestroyed: false })
        {
            lifted?.Order = null;
            rootTransform.SetParent(_defaultParent);
            rootTransform.SiblingIndex = _defaultSiblingIndex;
            rootTransform.SetLocalPose(_defaultLocalPosition, rootTransform.LocalRotation, _defaultLocalScale);
        }
        _attachedButton?.IsEnabled = true;
        TakePointer(true);
        onEndDrag.Invoke();
    }

    // Otherwise it would lie between the pointer and the place where it's let go.
    private void FindGraphics(Transform root)
    {
        CacheGraphics.Clear();
        foreach (var graphic in root.GameObject.GetAllInChildren<Graphic>())
        {
            if (graphic.TakesPointer)
                CacheGraphics.Add(graphic);
        }
    }

    private void TakePointer(bool isTaken)
    {
        foreach (var graphic in CacheGraphics)
            graphic.TakesPointer = isTaken;
    }
}
