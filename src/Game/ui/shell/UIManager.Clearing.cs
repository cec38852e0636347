namespace Brevant;

// Clearing destroys at once and tells nobody; closing lets each dialog go its own way.
public partial class UIManager
{
    /// <summary>Between two phases of the program: the current panel and all popups go.</summary>
    public void Clear()
    {
        CurrentPanel?.GameObject.Destroy();
        ClearPopups();
    }

    public void ClearPanels() => DestroyAll(Panels);

    public void ClearPopups() => DestroyAll(Dialogs);

    public void ClearAll()
    {
        ClearPanels();
        ClearPopups();
    }

    public void ClosePopups()
    {
        BaseDialog?[] open = [.. Dialogs];
        Dialogs.Clear();
        foreach (var dialog in open)
        {
            if (dialog.Exists())
                dialog.Close();
        }
    }

    public void ClosePanel()
    {
        CurrentPanel?.Close();
        CurrentPanel = null;
    }

    private static void DestroyAll(List<BaseDialog?> dialogs)
    {
        foreach (var dialog in dialogs)
        {
            if (dialog.Exists())
                dialog.GameObject.Destroy();
        }
        dialogs.Clear();
    }
}
