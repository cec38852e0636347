using Torvane;

namespace Brevant;

/// <summary>Of all people here who have work for the player, the one whose work leads him on.</summary>
internal static class NextStep
{
    // Until then the lessons say where to go.
    private const int FirstLevel = 3;

    /// <summary>For whoever has nothing to do. What his own hands ask of him each day leads nowhere.</summary>
    public static NpcQuestIndicator? ForIdle =>
        QuestListPanel.Followed is { HasOnlyChores: true } && GameInstance.PlayingCharacter is { Level: >= FirstLevel } ? Find() : null;

    public static string Tell(NpcEntity somebody) =>
        TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_HAS_WORK"), somebody.ShortName);

    /// <summary>None: nobody here has any, or he is in the middle of the story.</summary>
    public static NpcQuestIndicator? Find()
    {
        if (GameInstance.PlayingCharacter is not { } player || IsInStory(player))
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

    private static bool IsInStory(IPlayerCharacterData player)
    {
        for (var i = 0; i < player.Quests.Count; i++)
        {
            if (!player.Quests[i].isComplete && player.Quests[i].GetQuest() is { isStory: true })
                return true;
        }
        return false;
    }
}
