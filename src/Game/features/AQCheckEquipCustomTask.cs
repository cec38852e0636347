/*
 * A quest task for holding an item. Nothing is stored: progress is read from the right hand at
 * each call, so it falls back to 0 when the weapon is changed.
 */
namespace Torvane;

/// <summary>Done as long as the item is in the character's right hand.</summary>
public partial class AQCheckEquipCustomTask : BaseCustomQuestTask
{
    public BaseItem? item;

    public override string GetTaskDescription(IPlayerCharacterData playerCharacter, int progress)
    {
        if (!item.Exists())
            return LanguageManager.GetUnknowTitle();
        return TextFormat.Format(LanguageManager.Translate(progress < 1 ? "Equip {0}" : "Equip {0}: Complete"), item.PlainTitle);
    }

    public override int GetTaskProgress(
        IPlayerCharacterData playerCharacter, Quest quest, int taskIndex, out string targetTitle, out int maxProgress, out bool isComplete)
    {
        targetTitle = item?.PlainTitle ?? "";
        maxProgress = 1;
        // The item is checked first, since without one there's no id to compare.
        isComplete = item.Exists() && playerCharacter.EquipWeapons.rightHand.dataId == item.DataId;
        return isComplete ? 1 : 0;
    }
}
