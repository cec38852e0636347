using Torvane;

namespace Brevant;

/// <summary>All open quests that lead somewhere on this map, also those for which there is no room beside the world.</summary>
internal static class QuestsOnMap
{
    private static readonly List<(CharacterQuest Quest, int Number, Vector3 At)> found = [];

    /// <summary>By the numbers of their pins. The list is good until the next call.</summary>
    public static List<(CharacterQuest Quest, int Number, Vector3 At)> Find()
    {
        found.Clear();
        if (GameInstance.PlayingCharacter is not { } player || QuestListPanel.Followed is not { } list)
            return found;
        foreach (var entry in player.Quests)
        {
            if (!entry.isComplete && entry.GetQuest() is not null && QuestPlaces.Of(entry).Place is { } place)
                found.Add((entry, list.FindNumber(entry.dataId), place));
        }
        found.Sort(static (one, other) => one.Number.CompareTo(other.Number));
        return found;
    }

    /// <summary>As it is told beside the world, if it is.</summary>
    public static string TellDistance(int number, Vector3 place)
    {
        var metres = QuestDistance.FindMetres(number)
            ?? (GameInstance.PlayingCharacterEntity is { } player && player.Exists() ? DistanceText.MetresBetween(place, player.EntityTransform.Position) : 0);
        return DistanceText.TellMetres(metres);
    }
}
