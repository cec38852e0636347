namespace UtilsComponents;

/// <summary>Pages of which one is shown.</summary>
public partial class SimplePageManager : Component
{
    public UIBase[] pages = [];
    public int previousIndex;

    public void HideAll()
    {
        foreach (var page in pages)
            page?.Hide();
    }

    public void GoTo(int index)
    {
        HideAll();
        previousIndex = index;
        if (index >= 0 && index < pages.Length)
            pages[index]?.Show();
    }

    /// <summary>Shows the last page again, whatever was opened over it.</summary>
    public void GoBack() => GoTo(previousIndex);
}
