using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Says in a form what is wrong with it, until somebody changes a field. In a column it stands below the field that is meant.</summary>
public sealed class FormFault : Component
{
    /// <summary>The field that is to be filled in anew is ready for it.</summary>
    public void Say(UITextKeys message, InputFieldWrapper? field)
    {
        Get<Label>()!.Text = LanguageManager.GetText(message.ToString());
        Transform.SiblingIndex = int.MaxValue;
        if (field is null)
            return;
        if (Transform.Parent!.GameObject.Get<ColumnLayout>() is not null)
            Transform.SiblingIndex = field.Transform.SiblingIndex + 1;
        field.ActivateInputField();
    }

    protected override void OnCreated()
    {
        foreach (var field in Transform.Parent!.GameObject.GetAllInChildren<InputField>(includeInactive: true))
            field.onValueChanged.Add(_ => Clear());
    }

    protected override void OnDisabled() => Clear();

    private void Clear() => Get<Label>()!.Text = "";
}
