using Torvane;

namespace Brevant;

/// <summary>Of all people here who have work for the player, the one whose work leads him on.</summary>
internal static class NextStep
{
    // Until then the lessons say where to go.
    private const int FirstLevel = 3;

    private const int Anything = 0;

    /// <summary>For whoever has nothing to do.</summary>
    public static NpcQuestIndicator? ForIdle =>
        GameInstance.PlayingCharacter is { Level: >= FirstLevel } player && !HasOpen(player, static quest => !IsExercise(quest)) ? Find() : null;

    public static string Tell(NpcEntity somebody) =>
        TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_HAS_WORK"), somebody.ShortName);

    /// <summary>None: nobody here has any, or he is in the middle of the story.</summary>
    public static NpcQuestIndicator? Find()
    {
        if (GameInstance.PlayingCharacter is not { } player || HasOpen(player, static quest => quest.isStory))
            return null;
        NpcQuestIndicator? next = null;
        foreach (var sign in NpcQuestIndicator.All)
        {
            // Things that speak are for whoever finds them.
            if (sign is { Offer: { } offer, npcEntity: { isThing: false } somebody } && somebody.Exists()
                && (next is null || offer.Lead.CompareTo(next.Offer!.Lead) > 0))
                next = sign;
        }
        return next;
    }

    // What comes by itself each day and can be done with anything leads nowhere.
    private static bool IsExercise(Quest quest) => quest.CacheObjectiveIds.Contains(Anything);

    private static bool HasOpen(IPlayerCharacterData player, Predicate<Quest> isMeant)
    {
        for (var i = 0; i < player.Quests.Count; i++)
        {
            if (!player.Quests[i].isComplete && player.Quests[i].GetQuest() is { } quest && isMeant(quest))
                return true;
        }
        return false;
    }
}
