using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Says in a form what is wrong with it, until somebody changes a field.</summary>
public sealed class FormFault : Component
{
    /// <summary>The field that is to be filled in anew is ready for it.</summary>
    public void Say(UITextKeys message, InputFieldWrapper? field)
    {
        Get<Label>()!.Text = LanguageManager.GetText(message.ToString());
        field?.ActivateInputField();
    }

    protected override void OnCreated()
    {
        foreach (var field in Transform.Parent!.GameObject.GetAllInChildren<InputField>(includeInactive: true))
            field.onValueChanged.Add(_ => Clear());
    }

    protected override void OnDisabled() => Clear();

    private void Clear() => Get<Label>()!.Text = "";
}
