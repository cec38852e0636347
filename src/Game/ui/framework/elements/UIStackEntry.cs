namespace Torvane;

/// <summary>Lets the close button close this element, the newest first.</summary>
public partial class UIStackEntry : Component
{
    private UIBase? _ui;

    public void Hide() => _ui?.Hide();

    protected override void OnCreated() => _ui = Get<UIBase>();

    protected override void OnEnabled() => UIStackManager.Add(this);
}
