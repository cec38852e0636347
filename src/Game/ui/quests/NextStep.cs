using Torvane;

namespace Brevant;

/// <summary>Of all people here who have work for the player, the one whose work leads him on.</summary>
internal static class NextStep
{
    // Until then the lessons say where to go.
    private const int FirstLevel = 3;

    // Whoever has grown up without the story's first fight is past it.
    private const int LastBeginners = 4;

    private const int Anything = 0;

    /// <summary>For whoever has nothing to do, or only what leads nowhere now.</summary>
    public static NpcQuestIndicator? ForIdle =>
        GameInstance.PlayingCharacter is { Level: >= FirstLevel } player && !HasOpen(player, static (entry, quest) => !IsExercise(quest) && QuestPlaces.Of(entry).Place is not null)
            ? Find() : null;

    public static string Tell(NpcEntity somebody) =>
        TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_HAS_WORK"), somebody.ShortName);

    /// <summary>None: nobody here has any, or he is in the middle of the story.</summary>
    public static NpcQuestIndicator? Find()
    {
        if (GameInstance.PlayingCharacter is not { } player || HasOpen(player, static (_, quest) => quest.isStory))
            return null;
        NpcQuestIndicator? next = null;
        foreach (var sign in NpcQuestIndicator.All)
        {
            // Things that speak are for whoever finds them.
            if (sign is { Offer: { } offer, npcEntity: { isThing: false } somebody } && somebody.Exists()
                && (next is null || Rank(offer, player).CompareTo(Rank(next.Offer!, player)) > 0))
                next = sign;
        }
        return next;
    }

    private static (bool, (bool, bool, int)) Rank(Quest offer, IPlayerCharacterData player) =>
        (player.Level <= LastBeginners || !offer.IsForAnybody, offer.Lead);

    // What comes by itself each day and can be done with anything leads nowhere.
    private static bool IsExercise(Quest quest) => quest.CacheObjectiveIds.Contains(Anything);

    private static bool HasOpen(IPlayerCharacterData player, Func<CharacterQuest, Quest, bool> isMeant)
    {
        for (var i = 0; i < player.Quests.Count; i++)
        {
            if (player.Quests[i] is { isComplete: false } entry && entry.GetQuest() is { } quest && isMeant(entry, quest))
                return true;
        }
        return false;
    }
}
