/*
 * Turns Data into text: UpdateData fills a fresh generator with the mode, the formats and the
 * single texts, then writes its joined result.
 */
namespace Torvane;

/// <summary>Stats as lines of text: totals, or what something adds.</summary>
public partial class UICharacterStats : UISelectionEntry<CharacterStats>
{
    public CharacterStatsFormats formats = new();
    public TextWrapper? uiTextStats;
    public DisplayType displayType;
    public bool isBonus;

    protected override void UpdateData()
    {
        var texts = new CharacterStatsTextGenerateData
        {
            data = Data,
            isRate = displayType == DisplayType.Rate,
            isBonus = isBonus,
        };
        formats.SetFormats(texts);
        SetSingleTexts(texts);
        // Runs before GetText, while extensions can still change the generator; the mode picks
        // which ones are called.
        this.InvokeInstanceDevExtMethods(texts.isRate ? "SetRateStatsGenerateTextData" : "SetStatsGenerateTextData", texts);
        var text = texts.GetText();
        // Comes before the return because single texts may be wired without the joined one.
        HideZeros();
        if (uiTextStats is null)
            return;
        uiTextStats.SetGameObjectActive(text.Length > 0);
        uiTextStats.text = text;
    }

    public enum DisplayType
    {
        Simple = 0,
        Rate = 1,
    }
}
