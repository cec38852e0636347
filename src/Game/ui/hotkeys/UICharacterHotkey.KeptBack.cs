/*
 * Dims the skill or item on a hotkey while the character is kept from using it, and gives it full
 * opacity again afterwards. Each WidgetGroup is looked up or added once, then kept in its field.
 */
using Brevant;
using Engine.Widgets;

namespace Torvane;

// Whatever a press couldn't use now is faint.
public partial class UICharacterHotkey
{
    private WidgetGroup? _skillFace;
    private WidgetGroup? _itemFace;

    private void ShowWhatIsKeptBack()
    {
        if (GameInstance.PlayingCharacterEntity is not { } player || !player.Exists())
            return;
        if (_usingSkill is not null && uiCharacterSkill.Exists())
            (_skillFace ??= uiCharacterSkill.GetOrAdd<WidgetGroup>()).Opacity = player.IsKeptFrom(_usingSkill, _usingSkillLevel) ? RollFace.Faint : 1;
        if (hasItem && uiCharacterItem.Exists())
            (_itemFace ??= uiCharacterItem.GetOrAdd<WidgetGroup>()).Opacity = player.CachedData.DisallowUseItem ? RollFace.Faint : 1;
    }
}
