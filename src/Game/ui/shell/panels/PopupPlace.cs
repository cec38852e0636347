namespace Brevant;

/// <summary>A popup that is made when it's first asked for. Who asks again while it's being made waits for the same one.</summary>
/// <param name="make">If it isn't made as others are.</param>
internal sealed class PopupPlace<T>(Func<UIManager, Task<T?>>? make = null) where T : BaseDialog
{
    private T? popup;
    private Task<T?>? making;
    private UIManager? maker;

    public T? Popup => popup.Exists() ? popup : null;

    public bool IsOpening => making is not null;

    public async Task<T?> Open()
    {
        if (Popup is null && UIManager.Instance is { } ui)
        {
            if (ui != maker)
                (maker, making) = (ui, null); // what the last one had begun never comes
            try
            {
                popup = await (making ??= make?.Invoke(ui) ?? ui.CreateDialog<T>());
            }
            finally
            {
                making = null; // what failed is tried again
            }
        }
        return Popup;
    }

    public async Task Toggle()
    {
        if (Popup is not null)
            Close();
        else
            await Open();
    }

    public void Close()
    {
        Popup?.Close();
        popup = null;
    }
}
