/*
 * Polls the mouse when Process runs: first the wheel, then the left and right buttons, then
 * movement. Each button has a BindMouseData whose Phase Poll moves between 0 and 1, and whose
 * OnKeyUp leads to CheckClick. A drag is movement while the left button's Phase is 1, so the
 * buttons have to be polled before the movement is handed out.
 */
using Engine.Devices;

namespace QEL;

/// <summary>Calls whoever listens to clicks, moves, drags and the wheel, when it is processed; the oldest listener comes first.</summary>
public partial class MouseController
{
    public const int LeftButton = 0;
    public const int RightButton = 1;

    /// <summary>Who holds the button longer doesn't click.</summary>
    public const float clickMinimumTime = 0.15f;

    public bool IsActive = true;

    /// <summary>
    /// Indexed by LeftButton and RightButton, like clickActionList; another index throws in
    /// AddClickListener.
    /// </summary>
    private readonly BindMouseData[] bindMouses;
    private readonly List<CALLBACK<Vector2>> moveActionList = [];
    private readonly List<CALLBACK<Vector2>> dragActionList = [];
    private readonly List<CALLBACK<Vector2>> scrollActionList = [];
    private readonly List<CALLBACK<Vector2>>[] clickActionList = [[], []];
    private Vector2 deltaMousePosition;

    public MouseController() =>
        bindMouses = [Bind(LeftButton), Bind(RightButton)];

    public bool IsDraging => bindMouses[LeftButton].Phase == 1 && dragActionList.Count > 0;

    public bool hasMove => deltaMousePosition != Vector2.Zero;

    public void Process()
    {
        if (!IsActive)
            return;
        // Doesn't depend on the buttons, and comes before them because a release leaves Process
        // early.
        if (scrollActionList.Count > 0 && Mouse.Scroll != Vector2.Zero)
            Call(scrollActionList, Mouse.Scroll);
        // A release ends the pass.
        if (Poll(bindMouses[LeftButton], dragActionList.Count > 0) || Poll(bindMouses[RightButton], false))
            return;
        if (moveActionList.Count > 0 || IsDraging)
            deltaMousePosition = new Vector2(Torvane.InputManager.GetAxis("Mouse X", false), Torvane.InputManager.GetAxis("Mouse Y", false));
        if (!hasMove)
            return;
        Call(moveActionList, deltaMousePosition);
        if (IsDraging)
            Call(dragActionList, deltaMousePosition);
    }

    public void AddMoveListener(CALLBACK<Vector2> callback) => moveActionList.Add(callback);

    public void AddDragListener(CALLBACK<Vector2> callback) => dragActionList.Add(callback);

    public void AddScrollListener(CALLBACK<Vector2> callback) => scrollActionList.Add(callback);

    public void AddClickListener(int buttonIndex, CALLBACK<Vector2> callback) => clickActionList[buttonIndex].Add(callback);

    public void RemoveMoveListener(CALLBACK<Vector2> callback) => moveActionList.Remove(callback);

    public void RemoveDragListener(CALLBACK<Vector2> callback) => dragActionList.Remove(callback);

    public void RemoveScrollListener(CALLBACK<Vector2> callback) => scrollActionList.Remove(callback);

    public void RemoveClickListener(int buttonIndex, CALLBACK<Vector2> callback) => clickActionList[buttonIndex].Remove(callback);

    private static void Call(List<CALLBACK<Vector2>> callbacks, Vector2 value)
    {
        // Goes by index, so a listener may add another while the list runs; the new one is called
        // in the same pass.
        for (var i = 0; i < callbacks.Count; i++)
            callbacks[i](value);
    }

    private BindMouseData Bind(int button) => new() { Key = button, OnKeyUp = () => CheckClick(button) };

    private void CheckClick(int button)
    {
        // Only time counts, not distance: 0.1 seconds is a click, 0.2 isn't. StartTime comes from
        // the press that Poll saw.
        if (Time.Now - bindMouses[button].StartTime < clickMinimumTime)
            Call(clickActionList[button], Mouse.Position);
    }

    /// <summary>True when the button has been let go.</summary>
    private bool Poll(BindMouseData data, bool isWanted)
    {
        // A button with neither click nor drag listeners isn't polled, and its Phase keeps its
        // value.
        if (!isWanted && clickActionList[data.Key].Count == 0)
            return false;
        var position = new Vector3(Mouse.Position, 0);
        if (data.Phase == 0)
        {
            if (!Torvane.InputManager.GetMouseButtonDown(data.Key))
                return false;
            data.Phase = 1;
            data.OnKeyDown?.Invoke();
            data.StartTime = Time.Now;
            data.StartPosition = data.LastPosition = position;
            return false;
        }
        if (Torvane.InputManager.GetMouseButton(data.Key))
        {
            // The way since the last poll, not since the press; the place of the press stays in
            // StartPosition.
            var way = position - data.LastPosition;
            data.LastPosition = position;
            data.OnMove?.Invoke(way);
            return false;
        }
        // Called before Phase goes back to 0, so IsDraging can still be true for click listeners.
        data.OnKeyUp?.Invoke();
        data.Phase = 0;
        return true;
    }
}
