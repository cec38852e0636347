using Brevant;
using Engine.Widgets;

namespace Torvane;

// A tap on the screen's own things isn't one on the world.
public partial class UISceneGameplay
{
    /// <summary>What lies below an object with one of these tags counts as little as the object itself.</summary>
    public List<string> ignorePointerOverUITags = [];

    public List<GameObject> ignorePointerOverUIObjects = [];

    private readonly List<GameObject> _pointerOverUIResults = [];

    private double askedAt = -1;
    private bool isOver;

    // Several ask in each frame.
    public override bool IsPointerOverUIObject()
    {
        if (askedAt != Time.UnscaledNow)
            (askedAt, isOver) = (Time.UnscaledNow, FindIsPointerOver());
        return isOver;
    }

    public override bool TakesDrag()
    {
        if (!IsPointerOverUIObject())
            return false;
        var position = InputManager.MousePosition();
        return UIDragHandler.DraggingObjects.Count > 0
            || PanelAccess.IsAnyOver(new(position.X, position.Y, 1, 1))
            || _pointerOverUIResults.Exists(static hit => hit.GetInParent<UIDragHandler>() is not null);
    }

    private bool FindIsPointerOver()
    {
        if (InputManager.IsDraggingMobileInput)
            return false;
        if (UIDragHandler.DraggingObjects.Count > 0)
            return true;
        _pointerOverUIResults.Clear();
        var position = InputManager.MousePosition();
        var pixel = new Vector2(position.X, position.Y);
        // A click belongs to what was pressed, also if that has closed or changed its panel.
        if (Pointers.FindPressed(pixel) is { } pressed)
            _pointerOverUIResults.Add(pressed);
        Pointers.FindHits(pixel, _pointerOverUIResults);
        foreach (var hit in _pointerOverUIResults)
        {
            if (ignorePointerOverUITags.Contains(hit.Tag))
                return false;
            if (!ignorePointerOverUIObjects.Contains(hit))
                return true;
        }
        return false;
    }
}
