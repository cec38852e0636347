/*
 * Keeps the opened screens on a stack, with firstUI standing in as the newest when it is empty.
 * Next hides the newest before it pushes and shows another; Back hides the top one and shows what
 * lies beneath.
 */
namespace Torvane;

/// <summary>Screens that lead from one to the next, and back.</summary>
public partial class UIHistory : Component
{
    public UIBase? firstUI;

    private readonly Stack<UIBase> _uiStack = [];

    public void Next(UIBase? ui)
    {
        if (!ui.Exists())
            return;
        Newest?.Hide();
        _uiStack.Push(ui);
        ui.Show();
    }

    public void Back()
    {
        if (_uiStack.TryPop(out var ui))
            ui.Hide();
        Newest?.Show();
    }

    public void ClearHistory()
    {
        while (_uiStack.TryPop(out var ui))
            ui.Hide();
        firstUI?.Show();
    }

    protected override void OnCreated() => firstUI?.Show();

    private UIBase? Newest => _uiStack.TryPeek(out var ui) ? ui : firstUI;
}
