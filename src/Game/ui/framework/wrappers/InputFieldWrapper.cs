/*
 * Treats up to two InputField widgets as one: settings and commands go to both, and most reads
 * come from First, the standard field if there is one. Text set while no widget can be reached is
 * held in _textValue, and OnCreated sets it again once the component is on its object.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>A field that is typed into, whichever widgets it consists of.</summary>
public partial class InputFieldWrapper : Component
{
    public InputField? standardInputField;
    public InputField? richInputField;

    /// <summary>
    /// The last text given to the text setter. Typing doesn't change it, so it is read only when no
    /// widget answers.
    /// </summary>
    private string? _textValue;

    public virtual string text
    {
        get => First?.Text ?? _textValue ?? "";
        set
        {
            _textValue = value;
            Own?.Text = value;
            richInputField?.Text = value;
        }
    }

    /// <summary>Off only as long as an answer is under way.</summary>
    public virtual bool interactable
    {
        get => First?.IsInteractable ?? false;
        set
        {
            // Setting this only marks the widgets as busy, whereas the getter asks IsInteractable,
            // so true may be set and false still be read.
            Own?.IsBusy = !value;
            richInputField?.IsBusy = !value;
        }
    }

    public virtual bool multiLine => First?.IsMultiLine ?? false;

    public virtual AuthoredEvent<string>? onValueChanged
    {
        get => First?.onValueChanged;
        set
        {
            // A given event is shared by both fields, while null gives each a new one without
            // listeners.
            Own?.onValueChanged = value ?? new();
            richInputField?.onValueChanged = value ?? new();
        }
    }

    /// <summary>
    /// Belongs to First alone, so listeners added here don't hear the other field.
    /// </summary>
    public AuthoredEvent<string>? onEndEdit => First?.onEndEdit;

    public virtual int characterLimit
    {
        get => First?.CharacterLimit ?? 0;
        set
        {
            Own?.CharacterLimit = value;
            richInputField?.CharacterLimit = value;
        }
    }

    public virtual ContentType contentType
    {
        get => First?.ContentType ?? ContentType.Standard;
        set
        {
            Own?.ContentType = value;
            // A number outside the enum reaches the standard field only; the rich one keeps its
            // former type. The two setters below hold to the same rule.
            if (Enum.IsDefined(value))
                richInputField?.ContentType = value;
        }
    }

    public virtual InputType inputType
    {
        get => First?.InputType ?? InputType.Standard;
        set
        {
            Own?.InputType = value;
            if (Enum.IsDefined(value))
                richInputField?.InputType = value;
        }
    }

    public virtual LineType lineType
    {
        get => First?.LineType ?? LineType.SingleLine;
        set
        {
            Own?.LineType = value;
            if (Enum.IsDefined(value))
                richInputField?.LineType = value;
        }
    }

    /// <summary>
    /// Looks at the fields and not at Own, so asking for the focus never searches the object for a
    /// widget.
    /// </summary>
    public bool isFocused => standardInputField is { IsFocused: true } || richInputField is { IsFocused: true };

    public Graphic? placeholder => First?.Placeholder;

    // Dialogs are filled before they are shown for the first time.
    private InputField? Own => standardInputField ??= GameObject is null ? null : Get<InputField>();

    /// <summary>
    /// The rich field answers only if no standard one is set or found on this object.
    /// </summary>
    private InputField? First => Own ?? richInputField;

    public void DeactivateInputField()
    {
        Own?.Deactivate();
        richInputField?.Deactivate();
    }

    public void Select()
    {
        Own?.TakeFocus();
        richInputField?.TakeFocus();
    }

    public void ActivateInputField()
    {
        Own?.Activate();
        richInputField?.Activate();
    }

    public void MoveTextStart(bool shift)
    {
        Own?.MoveTextStart(shift);
        richInputField?.MoveTextStart(shift);
    }

    public void MoveTextEnd(bool shift)
    {
        Own?.MoveTextEnd(shift);
        richInputField?.MoveTextEnd(shift);
    }

    /// <summary>
    /// Goes to the widgets alone; _textValue keeps what the text setter last received.
    /// </summary>
    public void SetTextWithoutNotify(string text)
    {
        Own?.SetSilently(text);
        richInputField?.SetSilently(text);
    }

    public void SetGameObjectActive(bool isActive)
    {
        Own?.GameObject.SetActive(isActive);
        richInputField?.GameObject.SetActive(isActive);
        GameObject.SetActive(isActive);
    }

    public void SetAttachedInputFieldComponentToField() => standardInputField = Get<InputField>();

    public void SetAttachedRichInputFieldComponentToField() => richInputField = Get<InputField>();

    protected override void OnCreated()
    {
        // Null means that no text was set beforehand, and what the widgets already hold must stay.
        // An empty string was set on purpose and does overwrite it.
        if (_textValue is not null)
            text = _textValue;
    }
}
