using Engine.Widgets;

namespace Brevant;

/// <summary>Writes the program's version into the first text below it.</summary>
public partial class VersionText : Component
{
    protected override void OnCreated()
    {
        GameObject.GetInChildren<Label>(includeInactive: true)?.Text = $"v{AppVersion.Text}";
        Remove();
    }
}
