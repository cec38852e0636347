namespace Torvane;

/// <summary>With the element in a text of its own.</summary>
public partial class UIDamageSeparateElementAmount : UIDamageElementAmount
{
    public UILocaleKeySetting formatKeyElement = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public TextWrapper? uiTextElement;

    protected override void UpdateData()
    {
        uiTextElement?.Write(formatKeyElement, Data.damageElement.Title);
        base.UpdateData();
    }
}
