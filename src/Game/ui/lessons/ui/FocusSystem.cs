using Engine.Pictures;
using Engine.Widgets;

namespace Brevant;

/// <summary>
/// Darkens everything but one control and waits until that is pressed. It stays on the control wherever that moves, and keeps it
/// in sight of its list.
/// </summary>
[HookOrder(LateFrame = 21)] // when lists have moved
public partial class FocusSystem : Component
{
    private const float Patience = 0.5f;

    // Answers from a server take up to three.
    private const float LongestPause = 4;

    // Panels open and settle in a number of frames, and a slow device needs longer for these.
    private const float LongestFrame = 0.05f;

    public Unmask unmask = null!;
    public Vector2 sizeOffset;
    public RectTransform highlight = null!;
    public Image unmaskImage = null!;
    public Image highlightSprite = null!;
    public List<SpriteShape> spriteShapes = [];
    public List<SpriteShape> highlightShapes = [];
    public Button buttonTutorial = null!;

    private static FocusSystem? current;

    private RectTransform? target;
    private ScrollView? list;
    private bool isAwaited;
    private bool isOnlyShown;
    private float idleFor;
    private KeyCap? key;
    [RunTime] private Action? callbackOnLost;
    [RunTime] private Action? callbackOnLeft;

    public bool CanBeLeft => callbackOnLeft is not null;

    /// <summary>What is framed, as long as it is seen.</summary>
    public RectTransform? Target => highlight.GameObject.ActiveSelf ? target : null;

    /// <summary>Whether a lesson has framed anything.</summary>
    public static bool IsPointing => current.Exists() && current.Target is not null;

    /// <summary>Whether a lesson has framed it, or something on it.</summary>
    public static bool IsPointingAt(Transform control) => current.Exists() && current.Target is { } framed && framed.IsWithin(control);

    /// <summary>What is to be pressed for a button just now: while a lesson waits for it, that has to hear of it.</summary>
    public static Button FindPressed(Button button) =>
        current.Exists() && current is { isAwaited: true, isOnlyShown: false } && current.Target == button.Transform ? current.buttonTutorial : button;

    /// <summary>The tap presses the button, too.</summary>
    public void WaitUntilClickFocusButton(Button focusButton, EShapeType shape, Action callback) =>
        Await(focusButton.Transform, shape, focusButton.onClick.Invoke, callback);

    /// <summary>The tap switches it on.</summary>
    public void WaitUntilClickFocusToggle(Toggle focusToggle, EShapeType shape, Action callback) =>
        Await(focusToggle.Transform, shape, () => focusToggle.IsOn = true, callback);

    public void WaituntilClickFocusTranform(Transform transform, EShapeType shape, Action callback) =>
        Await(transform, shape, null, callback);

    public void FitToRectTransform(GameObject target, EShapeType shape)
    {
        unmaskImage.Sprite = GetMaskSpriteByShape(spriteShapes, shape);
        highlightSprite.Sprite = GetMaskSpriteByShape(highlightShapes, shape);
        highlight.GameObject.SetActive(true);
        current = this;
        this.target = target.Transform as RectTransform;
        list = FindScrollView(target.Transform);
        idleFor = 0;
        Follow();
    }

    public Sprite? GetMaskSpriteByShape(List<SpriteShape> listSpriteShape, EShapeType shape) =>
        listSpriteShape.Find(entry => entry.Shape == shape)?.Sprite;

    /// <summary>The control has gone before it was pressed: its panel was closed. Or nothing has followed, and all is dark.</summary>
    public void SetCallbackOnLost(Action? callback) => callbackOnLost = callback;

    /// <summary>The player doesn't want to press it.</summary>
    public void SetCallbackOnLeft(Action? callback) => callbackOnLeft = callback;

    public void Leave() => callbackOnLeft?.Invoke();

    // All is dark until there is something to press.
    protected override void OnCreated()
    {
        highlight.GameObject.SetActive(false);
        unmask.Close();
    }

    protected override void OnLateFrame()
    {
        var isSeen = target is not null && target.GameObject.Exists() && target.GameObject.ActiveInHierarchy;
        // Something else may stand in its place by now.
        highlight.GameObject.SetActive(isSeen);
        if (isSeen)
        {
            Follow();
            // Some press the key that stands on what is shown.
            if (isAwaited && key?.WasPressed == true)
                buttonTutorial.onClick.Invoke();
        }
        if (isAwaited ? isSeen : DialogueSystemPopup.Instance is not null)
            idleFor = 0;
        else if ((idleFor += Math.Min(Time.UnscaledDelta, LongestFrame)) >= (isAwaited ? Patience : LongestPause))
            GiveUp();
    }

    private void GiveUp()
    {
        (isAwaited, idleFor) = (false, 0);
        callbackOnLost?.Invoke();
    }

    private void Await(Transform control, EShapeType shape, Action? press, Action callback)
    {
        FitToRectTransform(control.GameObject, shape);
        (isAwaited, isOnlyShown) = (true, press is null);
        key = control.GameObject.GetInChildren<KeyCap>();
        buttonTutorial.onClick.Set(() =>
        {
            buttonTutorial.onClick.RemoveAll();
            isAwaited = false;
            press?.Invoke();
            callback();
        });
    }

    // A panel that has just opened may still grow, and its list shrink.
    private void Follow()
    {
        list?.Show(target!);
        unmask.FitTo(target!, sizeOffset);
        var hole = (RectTransform)unmask.Transform;
        (highlight.Position, highlight.Size) = (hole.Position, hole.Size);
    }

    private static ScrollView? FindScrollView(Transform control)
    {
        for (var at = control.Parent; at is not null; at = at.Parent)
        {
            if (at.GameObject.Get<ScrollView>() is { } found)
                return found;
        }
        return null;
    }

    public partial class SpriteShape
    {
        public EShapeType Shape;
        public Sprite? Sprite;
    }
}
