/*
 * Shows one attribute with its amount and tells the interface whether a point can be put into it.
 * UpdateData writes the texts and the icon, UpdateUI raises one of the two events, and OnClickAdd
 * sends the request for a point. The three read the same Data, which UIAttributeAmounts sets for
 * its list entries.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>An attribute, and the button that puts a point into it.</summary>
public partial class UICharacterAttribute : UIDataForCharacter<UICharacterAttributeData>
{
    public UILocaleKeySetting formatKeyTitle = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UILocaleKeySetting formatKeyDescription = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UILocaleKeySetting formatKeyAmount = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public TextWrapper? uiTextTitle;
    public TextWrapper? uiTextDescription;
    public TextWrapper? uiTextAmount;
    public Image? imageIcon;
    public AuthoredEvent onAbleToIncrease = new();
    public AuthoredEvent onUnableToIncrease = new();

    public CharacterAttribute? CharacterAttribute => Data.characterAttribute;

    /// <summary>
    /// The amount to show, which may differ from the one stored in CharacterAttribute.
    /// </summary>
    public float Amount => Data.targetAmount;

    public Attribute? Attribute => CharacterAttribute?.GetAttribute();

    /// <summary>For the entry's button. The server decides.</summary>
    public void OnClickAdd()
    {
        // Only the data id is sent, no amount; the answer goes to ResponseIncreaseAttributeAmount.
        if (CharacterAttribute is { } attribute)
            GameInstance.ClientCharacterHandlers?.RequestIncreaseAttributeAmount(
                new() { dataId = attribute.dataId }, ClientCharacterActions.ResponseIncreaseAttributeAmount);
    }

    protected override void UpdateUI()
    {
        if (CharacterAttribute is not { } entry)
            return; // nobody has filled it yet
        // There is an entry, but its data id leads to no attribute, so neither event is raised.
        if (Attribute is not { } attribute)
        {
            Log.Error("Attribute is null");
            return;
        }
        // The stored amount is tested, not the shown one. A character that isn't a player's counts
        // as unable.
        if (Character is IPlayerCharacterData player && attribute.CanIncreaseAmount(player, entry.amount, out _))
            onAbleToIncrease.Invoke();
        else
            onUnableToIncrease.Invoke();
    }

    protected override void UpdateData()
    {
        UIGameDataElements.Write(Attribute, formatKeyTitle, formatKeyDescription, uiTextTitle, uiTextDescription, imageIcon);
        uiTextAmount?.Write(formatKeyAmount, TextFormat.Number(Amount, "N0"));
    }
}
