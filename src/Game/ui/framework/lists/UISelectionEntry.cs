using Engine.Widgets;
using Torvane;

/// <summary>
/// Shows one record: a row, a slot, a detail. It is drawn when the record is set or the language changes, and now and then what
/// changes by itself.
/// </summary>
public abstract partial class UISelectionEntry<T> : UIBase, IUISelectionEntry, IStandsFor
{
    public GameObject? objectSelected;
    public UISelectionManager? selectionManager;
    public float updateUIRepeatRate = 0.5f;

    public Action? onUpdateUI;
    public Action<T>? onUpdateData;

    protected float _updateCountDown;

    private T data = default!;
    private string? languageKey;
    private bool _isSelected;

    /// <summary>Setting it draws the entry anew, also if it's the same.</summary>
    public T Data
    {
        get => data;
        set
        {
            data = value;
            ForceUpdate();
        }
    }

    public object? Subject { get; set; }

    public bool IsSelected
    {
        get => _isSelected;
        protected set
        {
            _isSelected = value;
            if (objectSelected.Exists())
                objectSelected.SetActive(value);
        }
    }

    public void ShowData(T newData)
    {
        Data = newData;
        Show();
    }

    public void ForceUpdate()
    {
        languageKey = LanguageManager.CurrentLanguageKey;
        UpdateData();
        UpdateUI();
        onUpdateData?.Invoke(Data);
        this.InvokeInstanceDevExtMethods("UpdateData");
    }

    public void SetData(object? data)
    {
        if (data is T fitting)
            Data = fitting;
    }

    public object? GetData() => Data;

    /// <summary>For the entry's button.</summary>
    public void OnClickSelect()
    {
        if (!selectionManager.Exists())
            return;
        if (!IsSelected)
            selectionManager.Select(this);
        else if (selectionManager.selectionMode is UISelectionMode.SelectSingle or UISelectionMode.SelectMultiple)
            selectionManager.Deselect(this);
    }

    /// <summary>For the manager; nobody else hears of it.</summary>
    public void Select() => IsSelected = true;

    public void Deselect() => IsSelected = false;

    protected override void OnCreated()
    {
        base.OnCreated();
        // It may have been chosen on a page that nobody had opened yet.
        IsSelected = _isSelected;
        _updateCountDown = 0;
    }

    protected override void OnEnabled() => UpdateUI();

    protected override void OnDisabled() => _updateCountDown = 0;

    protected override void OnFrame()
    {
        // Whoever was never drawn has no record yet.
        if (languageKey is not null && languageKey != LanguageManager.CurrentLanguageKey)
            ForceUpdate();
        _updateCountDown -= Time.Delta;
        if (_updateCountDown > 0)
            return;
        _updateCountDown = updateUIRepeatRate;
        UpdateUI();
        onUpdateUI?.Invoke();
        this.InvokeInstanceDevExtMethods("UpdateUI");
    }

    /// <summary>What changes while the record stays the same. It runs once before there is any record.</summary>
    protected virtual void UpdateUI() { }

    protected abstract void UpdateData();
}
