using Engine.Widgets;

namespace Brevant;

/// <summary>Says above a field what belongs there, once what is typed has taken the place of that.</summary>
public sealed class FieldName : Component
{
    [Authored] private InputField field = null!;
    [Authored] private Label hint = null!;
    [Authored] private Label title = null!;

    protected override void OnFrame() => title.Text = field.Text.Length > 0 ? hint.Text : "";
}
