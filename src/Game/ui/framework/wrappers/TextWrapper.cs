using Engine.Widgets;

namespace Torvane;

/// <summary>A text on the screen, whichever labels show it.</summary>
public partial class TextWrapper : Component
{
    public Label? standardText;
    public Label? richText;

    private string? _textValue;

    public virtual string text
    {
        get => Own?.Text ?? richText?.Text ?? _textValue ?? "";
        set
        {
            _textValue = value;
            Own?.Text = value;
            richText?.Text = value;
        }
    }

    public virtual Colour color
    {
        get => Own?.Colour ?? richText?.Colour ?? Colour.Clear;
        set
        {
            Own?.Colour = value;
            richText?.Colour = value;
        }
    }

    // Panels are filled before they are shown for the first time.
    private Label? Own => standardText ??= GameObject is null ? null : Get<Label>();

    /// <summary>Fills a format of the player's language.</summary>
    public void Write(in UILocaleKeySetting format, params ReadOnlySpan<object?> values) => text = TextFormat.Format(format.ToFormat(), values);

    /// <summary>Hidden while there is nothing to say.</summary>
    public void WriteIf(bool isShown, in UILocaleKeySetting format, params ReadOnlySpan<object?> values)
    {
        SetGameObjectActive(isShown);
        if (isShown)
            Write(format, values);
    }

    public virtual void SetGameObjectActive(bool isActive)
    {
        standardText?.GameObject.SetActive(isActive);
        richText?.GameObject.SetActive(isActive);
        GameObject.SetActive(isActive);
    }

    public void SetAttachedTextComponentToField() => standardText = Get<Label>();

    public void SetAttachedRichTextComponentToField() => richText = Get<Label>();

    protected override void OnCreated()
    {
        if (_textValue is not null)
            text = _textValue;
    }
}
