using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// Says in a form what is wrong with it, until somebody changes a field. In a column it stands below the field that is meant, which has a red
/// ring.
/// </summary>
public sealed class FormFault : Component
{
    private Label text = null!;
    private Graphic? ring;

    /// <summary>The field that is to be filled in anew is ready for it.</summary>
    public void Say(UITextKeys message, InputFieldWrapper? field)
    {
        Clear();
        text.Text = LanguageManager.GetText(message.ToString());
        Transform.SiblingIndex = int.MaxValue;
        if (field is null)
            return;
        if (Transform.Parent!.GameObject.Get<ColumnLayout>() is not null)
            Transform.SiblingIndex = field.Transform.SiblingIndex + 1;
        field.ActivateInputField();
        ring = field.Get<InputField>()?.FocusRing;
        ring?.Colour = Theme.Bad;
    }

    protected override void OnCreated()
    {
        text = GameObject.GetInChildren<Label>()!;
        foreach (var field in Transform.Parent!.GameObject.GetAllInChildren<InputField>(includeInactive: true))
            field.onValueChanged.Add(_ => Clear());
    }

    protected override void OnDisabled() => Clear();

    private void Clear()
    {
        text.Text = "";
        ring?.Colour = Theme.Ink;
        ring = null;
    }
}
