using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>How a panel or popup of the screen of play stands among the others. It stands in its document and nowhere else.</summary>
public sealed class PanelAccess : Component
{
    // The newest is last.
    private static readonly List<PanelAccess> open = [];

    /// <summary>Of all at one place only one is open.</summary>
    [Authored] private string place = "";

    /// <summary>Escape and the keys go on to the character.</summary>
    [Authored] private bool standsBy;

    /// <summary>Closes the one that was opened last; false if there is none.</summary>
    public static bool CloseNewest()
    {
        open.RemoveAll(panel => !panel.Exists());
        if (open.FindLast(panel => !panel.standsBy) is not { } newest)
            return false;
        newest.Close();
        return true;
    }

    /// <summary>A panel only asks for those that were opened after it.</summary>
    public static bool IsAnyOver(Rectangle place, PanelAccess? asking = null)
    {
        for (var i = asking is null ? 0 : open.IndexOf(asking) + 1; i < open.Count; i++)
        {
            var panel = open[i];
            if (panel.Exists() && panel.Transform is RectTransform rect && rect.WorldRect.Meet(place) is { Width: > 0, Height: > 0 })
                return true;
        }
        return false;
    }

    protected override void OnEnabled()
    {
        // Closing one may close others with it.
        if (place.Length > 0)
            open.FindAll(panel => panel.place == place).ForEach(panel => panel.Close());
        open.Add(this);
        if (!standsBy)
            GetOrAdd<UISendNavigationSetup>();
    }

    protected override void OnDisabled() => open.Remove(this);

    private void Close()
    {
        if (!this.Exists())
            return;
        if (Get<BaseDialog>() is { } dialog)
            dialog.Close();
        else
            Get<UIBase>()?.Hide();
    }
}
