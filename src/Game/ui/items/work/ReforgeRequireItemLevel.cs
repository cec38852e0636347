using System.Globalization;
using Torvane;

namespace Brevant;

/// <summary>Beside an item: the level that it has, and the one that it needs before it can become something else.</summary>
public partial class ReforgeRequireItemLevel : Component
{
    /// <summary>Others write the item's level there.</summary>
    public TextWrapper? currentLevel;

    public TextWrapper? requireLevelText;
    public string requireLevelFormat = "";
    public string notReachRequireLevelFormat = "";
    public int requireLevel;

    private UICharacterItem? ui;
    private CharacterItem? currentItem;
    private string? writtenLevel;

    public void Clear() => requireLevelText?.text = "";

    protected override void OnStarted() => ui = Get<UICharacterItem>();

    protected override void OnFrame()
    {
        if (ui.Exists() && ui.CharacterItem.NotEmptySlot())
        {
            // The level may be written a frame later than the item, and rises with each refining.
            var level = currentLevel?.text;
            if (ui.CharacterItem == currentItem && level == writtenLevel)
                return;
            (currentItem, writtenLevel) = (ui.CharacterItem, level);
            if (level is { Length: > 0 } && Write(level, currentItem))
                return;
        }
        else
        {
            currentItem = null;
        }
        Clear();
    }

    private bool Write(string levelText, CharacterItem item)
    {
        if (!int.TryParse(levelText, NumberStyles.Integer, CultureInfo.InvariantCulture, out var level))
        {
            Log.Error($"TryParse currentLevel failed: {levelText}");
            return false;
        }
        if (item.GetItem()?.reforgedItem is not { } reforged)
            return false;
        // Honours are given at any level.
        var needed = reforged.DefaultTitle.Contains("honor", StringComparison.OrdinalIgnoreCase) ? level : requireLevel;
        requireLevelText?.text = TextFormat.Format(level < needed ? notReachRequireLevelFormat : requireLevelFormat, level, needed);
        return true;
    }
}
