namespace Engine.Widgets;

/// <summary>Fades, disables or opens to clicks everything on and below its object at once.</summary>
[NeedsTransform(typeof(RectTransform))]
public sealed class WidgetGroup : Component
{
    [Authored] private float opacity = 1;
    [Authored] private bool isInteractable = true;
    [Authored] private bool takesPointer = true;

    private bool isPale;

    /// <summary>It says how something is, also where nothing can be done about it.</summary>
    [Authored] private bool isNeverPale;

    public float Opacity { get => opacity; set => Set(ref opacity, value); }

    /// <summary>What can't be used now: pictures fade, and words stay readable, in the faint colour.</summary>
    public bool IsPale { get => isPale; set => Set(ref isPale, value); }

    internal bool IsNeverPale => isNeverPale;

    /// <summary>Off: buttons and the like below it are disabled.</summary>
    public bool IsInteractable
    {
        get => isInteractable;
        set
        {
            if (isInteractable == value)
                return;
            isInteractable = value;
            if (Transform is RectTransform rect)
                Selectable.RefreshAll(rect);
        }
    }

    /// <summary>Off: the pointer passes through to what lies behind.</summary>
    public bool TakesPointer { get => takesPointer; set => Set(ref takesPointer, value); }

    protected override void OnEnabled() => Join(this);

    protected override void OnDisabled() => Join(null);

    private void Join(WidgetGroup? group)
    {
        if (Transform is not RectTransform rect)
            return;
        rect.Appearance = group;
        rect.MarkForRedraw();
        if (!isInteractable)
            Selectable.RefreshAll(rect);
    }

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        (Transform as RectTransform)?.MarkForRedraw();
    }
}
