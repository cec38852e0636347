namespace Engine.Widgets;

/// <summary>
/// A button in a list of which one entry is told about beside it. Whoever comes to it with keys or a gamepad has chosen it by that, and
/// enters the list at the chosen one: what has the focus is what is told about. Enter leads on to what can be done with it.
/// </summary>
public sealed class ListRow : Component
{
    /// <summary>Shown while it is the one.</summary>
    [Authored] private GameObject chosen = null!;

    internal bool IsChosen => chosen.ActiveSelf;

    internal Button? FindChosen()
    {
        foreach (var other in Transform.Parent?.Children ?? [])
        {
            if (other.GameObject.Get<ListRow>() is { IsChosen: true } && other.GameObject.Get<Button>() is { CanBeUsed: true } button)
                return button;
        }
        return null;
    }
}
