using Engine.Pictures;

namespace Torvane;

/// <summary>An answer as it stands in the window.</summary>
public partial struct UINpcDialogMenuAction
{
    public string title;
    public Sprite? icon;
    public int menuIndex;
}
