using Engine.Widgets;

namespace Brevant;

/// <summary>Whoever has typed into this field presses a button with Enter. In a form of several a <see cref="TabOrder"/> does that.</summary>
public sealed class EnterPresses : Component
{
    [Authored] private Button button = null!;

    private InputField field = null!;

    protected override void OnCreated() => field = Get<InputField>()!;

    protected override void OnFrame()
    {
        if (field.WasEnterLetGo)
            button.Press();
    }
}
