/*
 * Stores the position, scale and opacity of a control in Preferences under keys made from saveKey,
 * and applies them each time the component is enabled. In edit mode a press hands the control to
 * MobileInputConfigManager, whose sliders call SetScale and SetAlpha, while dragging moves it
 * directly. Changes live in the Current properties until a Save method writes them, and the Save
 * and Reset methods do nothing outside edit mode. The callbacks pass loaded and saved values on;
 * MobileMovementJoystick, for one, takes its opacity from onLoadAlpha.
 */
using Engine.Devices;
using Engine.Storage;
using Engine.Widgets;

namespace Torvane;

/// <summary>Where the player wants a control, how large, and how much of it he wants to see.</summary>
public partial class MobileInputConfig : Component, IPointerDown, IBeginDrag, IDrag, IEndDrag
{
    public const string KEY_X = "_X";
    public const string KEY_Y = "_Y";
    public const string KEY_SCALE = "_SCALE";
    public const string KEY_ALPHA = "_ALPHA";

    /// <summary>Each control needs its own.</summary>
    public string saveKey = "_ANY_KEY_NAME_";

    public Vector2 defaultPosition;
    public float defaultScale = 1;
    public float minScale = 0.1f;
    public float maxScale = 2;
    public float defaultAlpha = 1;
    public float minAlpha = 0.1f;
    public float maxAlpha = 1;
    public bool isEditMode;
    public bool autoSave;

    [RunTime] public Action<Vector3>? onLoadPosition;
    [RunTime] public Action<Vector3>? onSavePosition;
    [RunTime] public Action<float>? onLoadScale;
    [RunTime] public Action<float>? onSaveScale;
    [RunTime] public Action<float>? onLoadAlpha;
    [RunTime] public Action<float>? onSaveAlpha;

    /// <summary>
    /// In screen pixels, from the last drag event, so that OnDrag adds only the step since then.
    /// </summary>
    private Vector2 lastMousePosition;

    public string SaveKeyX => saveKey + KEY_X;

    public string SaveKeyY => saveKey + KEY_Y;

    public string SaveKeyScale => saveKey + KEY_SCALE;

    public string SaveKeyAlpha => saveKey + KEY_ALPHA;

    public RectTransform RectTransform => (RectTransform)Transform;

    public WidgetGroup CanvasGroup => field ??= GetOrAdd<WidgetGroup>();

    public Vector2 SavedPosition
    {
        // Each coordinate falls back to its own default when nothing is stored for it.
        get => new(Preferences.GetFloat(SaveKeyX, defaultPosition.X), Preferences.GetFloat(SaveKeyY, defaultPosition.Y));
        set
        {
            Preferences.SetFloat(SaveKeyX, value.X);
            Preferences.SetFloat(SaveKeyY, value.Y);
        }
    }

    public float SavedScale { get => Preferences.GetFloat(SaveKeyScale, defaultScale); set => Preferences.SetFloat(SaveKeyScale, value); }

    public float SavedAlpha { get => Preferences.GetFloat(SaveKeyAlpha, defaultAlpha); set => Preferences.SetFloat(SaveKeyAlpha, value); }

    public Vector2 CurrentPosition { get => RectTransform.AnchoredPosition; set => RectTransform.AnchoredPosition = value; }

    public float CurrentScale { get => Transform.LocalScale.X; set => Transform.LocalScale = new Vector3(value); }

    /// <summary>As the player wants it. What is shown may be fainter, as long as the control is off.</summary>
    public float CurrentAlpha { get; set => CanvasGroup.Opacity = field = value; } = 1;

    public void LoadPosition()
    {
        CurrentPosition = SavedPosition;
        onLoadPosition?.Invoke(new Vector3(CurrentPosition, 0));
    }

    public void LoadScale()
    {
        CurrentAlpha = SavedAlpha;
        CurrentScale = SavedScale;
        onLoadScale?.Invoke(CurrentScale);
    }

    public void LoadAlpha()
    {
        CurrentAlpha = SavedAlpha;
        onLoadAlpha?.Invoke(CurrentAlpha);
    }

    /// <summary>
    /// Changes only what is shown; the stored position stays until SavePosition runs.
    /// </summary>
    public void ResetPosition()
    {
        if (isEditMode)
            CurrentPosition = defaultPosition;
    }

    public void ResetScale()
    {
        if (isEditMode)
            CurrentScale = defaultScale;
    }

    public void ResetAlpha()
    {
        if (isEditMode)
            CurrentAlpha = defaultAlpha;
    }

    public void SavePosition()
    {
        if (!isEditMode)
            return;
        SavedPosition = CurrentPosition;
        onSavePosition?.Invoke(new Vector3(CurrentPosition, 0));
    }

    public void SaveScale()
    {
        if (!isEditMode)
            return;
        SavedScale = CurrentScale;
        onSaveScale?.Invoke(CurrentScale);
    }

    public void SaveAlpha()
    {
        if (!isEditMode)
            return;
        SavedAlpha = CurrentAlpha;
        onSaveAlpha?.Invoke(CurrentAlpha);
    }

    /// <summary>
    /// With the default limits, 3 becomes 2 and 0.05 becomes 0.1. Math.Clamp throws if the minimum
    /// exceeds the maximum.
    /// </summary>
    public void SetScale(float amount) => CurrentScale = Math.Clamp(amount, minScale, maxScale);

    public void SetAlpha(float amount) => CurrentAlpha = Math.Clamp(amount, minAlpha, maxAlpha);

    public void OnPointerDown(PointerEvent eventData)
    {
        if (isEditMode)
            MobileInputConfigManager.Instance?.SelectMobileInput(this);
    }

    public void OnBeginDrag(PointerEvent eventData) => lastMousePosition = eventData.Position;

    public void OnDrag(PointerEvent eventData)
    {
        if (!isEditMode)
            return;
        Transform.Position += new Vector3(eventData.Position - lastMousePosition, 0);
        lastMousePosition = eventData.Position;
        ClampBounds();
    }

    public void OnEndDrag(PointerEvent eventData)
    {
        // SavePosition checks edit mode itself, so a drag outside it stores nothing.
        if (autoSave)
            SavePosition();
    }

    /// <summary>Keeps it on the screen.</summary>
    public void ClampBounds()
    {
        // Pixels are divided by the canvas scale to get the units of Size and AnchoredPosition.
        var screen = new Vector2(Screen.Width, Screen.Height) / Canvas.ScreenScale;
        // Zero at least, as a control larger than the screen would otherwise turn the limits below
        // around.
        var free = Vector2.Max(screen - RectTransform.Size, Vector2.Zero);
        // A control of 200 by 200 on a canvas of 1920 by 1080 leaves 1720 by 880 free. With both
        // anchors at (1, 0), X may run from -1720 to 0 and Y from 0 to 880. These limits meet the
        // screen's edges when the pivot lies on the anchor.
        CurrentPosition = Vector2.Clamp(CurrentPosition, -RectTransform.AnchorMin * free, (Vector2.One - RectTransform.AnchorMax) * free);
    }

    protected override void OnEnabled()
    {
        // Enabling again reads the stored values, so moves that weren't saved are lost.
        LoadPosition();
        LoadScale();
        LoadAlpha();
    }
}
