/*
 * Teaches the skill at level 1 to a player who lacks it, and reports the outcome by message rather
 * than by a return value.
 */
namespace Torvane;

public partial class SkillLearnItem
{
    /// <param name="itemIndex">Negative if nothing is to be taken.</param>
    public void UseItem(BasePlayerCharacterEntity characterEntity, int itemIndex, CharacterItem characterItem)
    {
        if (!usingSkill.Exists() || !characterEntity.CanUseItem(true))
            return;
        var gameMessage = UITextKeys.NONE;
        // The unit is taken in the last branch, so an unknown or already learnt skill costs
        // nothing; if taking fails, it ends without a message.
        if (!GameInstance.Skills.ContainsKey(usingSkill.DataId))
            gameMessage = UITextKeys.UI_ERROR_INVALID_SKILL_DATA;
        else if (characterEntity.IndexOfSkill(usingSkill.DataId) >= 0)
            gameMessage = UITextKeys.UI_ERROR_DISALLOW_SKILL_LEVEL_UP;
        else if (itemIndex >= 0 && !characterEntity.DecreaseItemsByIndex(itemIndex, 1, false))
            return;
        if (gameMessage == UITextKeys.NONE)
        {
            characterEntity.FillEmptySlots();
            characterEntity.Skills.Add(CharacterSkill.Create(usingSkill, 1));
        }
        // NONE is sent on success too.
        GameInstance.ServerGameMessageHandlers?.SendGameMessage(characterEntity.ConnectionId, gameMessage);
    }
}
