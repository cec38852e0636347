using Torvane;

/// <summary>
/// Something on the screen that can be shown and hidden. Both do the same things in the same order everywhere: the object is
/// switched, listeners hear of it, then the element's own hook runs.
/// </summary>
public partial class UIBase : Component
{
    /// <summary>How the element begins, unless somebody has shown or hidden it before.</summary>
    public bool hideOnAwake;

    /// <summary>Drawn over its neighbours each time that it is shown.</summary>
    public bool moveToLastSiblingOnShow;

    /// <summary>What is switched on and off; the element's own object if nothing is stated.</summary>
    public GameObject? root;

    public AuthoredEvent onShow = new();
    public AuthoredEvent onHide = new();
    public UIBaseEvent onShowWithObject = new();
    public UIBaseEvent onHideWithObject = new();

    private bool isAwaken;

    public bool AlreadyCachedComponents { get; private set; }

    public GameObject? CacheRoot
    {
        get
        {
            CacheComponents();
            return root;
        }
    }

    public virtual void CacheComponents()
    {
        if (AlreadyCachedComponents)
            return;
        root ??= GameObject;
        AlreadyCachedComponents = true;
    }

    /// <summary>By the root's own switch, whatever stands above it.</summary>
    public virtual bool IsVisible()
    {
        CacheComponents();
        return root.Exists() && root.ActiveSelf;
    }

    public virtual void Show()
    {
        if (IsVisible())
            return;
        isAwaken = true;
        CacheComponents();
        if (!root.Exists())
            return;
        root.SetActive(true);
        onShow.Invoke();
        onShowWithObject.Invoke(this);
        OnShow();
        if (moveToLastSiblingOnShow && root.Exists())
            root.Transform.SiblingIndex = int.MaxValue;
        this.InvokeInstanceDevExtMethods("Show");
    }

    public virtual void OnShow() { }

    public virtual void Hide()
    {
        if (!IsVisible())
            return;
        isAwaken = true;
        CacheComponents();
        root!.SetActive(false);
        onHide.Invoke();
        onHideWithObject.Invoke(this);
        OnHide();
        this.InvokeInstanceDevExtMethods("Hide");
    }

    public virtual void OnHide() { }

    /// <summary>For whoever gives up a choice when its detail closes, and closes the detail when the choice is given up.</summary>
    public void HideWithoutTelling(Action listener)
    {
        onHide.Remove(listener);
        Hide();
        onHide.Add(listener);
    }

    public void SetVisible(bool isVisible)
    {
        if (isVisible && !IsVisible())
            Show();
        else if (!isVisible && IsVisible())
            Hide();
    }

    public void Toggle()
    {
        if (IsVisible())
            Hide();
        else
            Show();
    }

    /// <summary>Follows a toggle.</summary>
    public void ToggleSetOn(Engine.Widgets.Toggle _toggle)
    {
        if (!_toggle.IsOn && IsVisible())
            Hide();
        if (_toggle.IsOn && !IsVisible())
            Show();
    }

    protected override void OnCreated()
    {
        if (isAwaken)
            return;
        isAwaken = true;
        if (hideOnAwake)
            Hide();
        else
            Show();
    }
}
