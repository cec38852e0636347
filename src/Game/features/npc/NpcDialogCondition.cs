/*
 * Judges one character against one condition, with conditionType deciding which field is compared.
 * NpcDialogMenu.IsPassConditions awaits IsPass for its conditions and wants all of them true. Some
 * code reads the fields without calling IsPass: NpcDialog.FindWork looks for QuestTasksCompleted,
 * and NpcDialogMenu.IsOffer for QuestNotStarted.
 */
namespace Torvane;

/// <summary>To whom an answer is offered.</summary>
public partial struct NpcDialogCondition
{
    public NpcDialogConditionType conditionType;
    public PlayerCharacter? playerCharacter;
    public Faction? faction;
    public Quest? quest;
    /// <summary>
    /// Inclusive both ways: with 10 here, a character of level 10 passes either level check.
    /// </summary>
    public int level;
    public BaseCustomNpcDialogCondition? customConditionScriptableObject;

    [NpcDialogConditionData]
    public NpcDialogConditionData? customConditionCallback;

    public readonly async Task<bool> IsPass(IPlayerCharacterData character)
    {
        // Without a quest, or with one that isn't in the log, entry stays null: QuestNotStarted
        // passes and the other quest types fail. A completed quest still has its entry, so it
        // doesn't count as not started.
        var index = quest.Exists() ? character.IndexOfQuest(quest.DataId) : -1;
        var entry = index >= 0 ? character.Quests[index] : null;
        return conditionType switch
        {
            NpcDialogConditionType.LevelMoreThanOrEqual => character.Level >= level,
            NpcDialogConditionType.LevelLessThanOrEqual => character.Level <= level,
            NpcDialogConditionType.QuestNotStarted => entry is null,
            NpcDialogConditionType.QuestOngoing => entry is { isComplete: false },
            NpcDialogConditionType.QuestTasksCompleted => entry is { isComplete: false } && entry.IsAllTasksDone(character, out _),
            NpcDialogConditionType.QuestCompleted => entry is { isComplete: true },
            NpcDialogConditionType.FactionIs => faction.Exists() && character.FactionId == faction.DataId,
            NpcDialogConditionType.PlayerCharacterIs => playerCharacter.Exists() && character.DataId == playerCharacter.DataId,
            NpcDialogConditionType.CustomByScriptableObject =>
                customConditionScriptableObject.Exists() && await customConditionScriptableObject.IsPass(character),
            NpcDialogConditionType.CustomByCallback => customConditionCallback?.Invoke(character.Id) == true,
            _ => true,
        };
    }
}
