namespace Torvane;

// Who may take it on, and when again.
public partial class Quest
{
    public bool CanReceiveQuest(IPlayerCharacterData character)
    {
        var index = character.IndexOfQuest(DataId);
        var isOngoing = index >= 0 && !character.Quests[index].isComplete;
        if (index >= 0 && !isOngoing && !IsDueAgain(character.Quests[index].completeTime))
            return false;
        if (character.Level < requirement.minLevel)
            return false;
        if (requirement.maxLevel >= 1 && !isOngoing && character.Level >= requirement.maxLevel)
            return false;
        if (requirement.character.Exists() && requirement.character.DataId != character.DataId)
            return false;
        if (requirement.faction.Exists() && requirement.faction.DataId != character.FactionId)
            return false;
        foreach (var earlier in requirement.completedQuests ?? [])
        {
            if (!earlier.IsDoneBy(character))
                return false;
        }
        return true;
    }

    /// <summary>Before all else comes the story, and of that what takes the highest level. What can be had again every day comes last.</summary>
    internal (bool, bool, int) Lead => (isStory, repeatType == QuestRepeatType.None, requirement.minLevel);

    /// <summary>It asks for nothing, so it is made for newcomers.</summary>
    internal bool IsForAnybody => requirement.minLevel <= 1 && requirement.completedQuests is null or [];

    public bool IsDoneBy(IPlayerCharacterData? character) =>
        character?.IndexOfQuest(DataId) is >= 0 and var index && character.Quests[index].isComplete;

    /// <summary>Days and weeks begin where the player lives. Online, they do so for everybody at once, as for events.</summary>
    private bool IsDueAgain(long completeTime)
    {
        var done = ToLocal(completeTime);
        var now = ToLocal(Time.UnixSeconds);
        return repeatType switch
        {
            QuestRepeatType.None => false,
            _ when Time.IsAhead(completeTime) => true,
            QuestRepeatType.AnyTime => true,
            QuestRepeatType.Daily => now.Date > done.Date,
            QuestRepeatType.Weekly => now.StartOfWeek(DayOfWeek.Sunday) > done.StartOfWeek(DayOfWeek.Sunday),
            QuestRepeatType.LoopTime => TimeSpan.FromSeconds(Time.UnixSeconds - Math.Max(0, completeTime)).TotalHours >= requirement.timeLoopHour,
            _ => false,
        };
    }

    // A save file may hold any number.
    private static DateTime ToLocal(long unixSeconds)
    {
        var moment = DateTimeOffset.FromUnixTimeSeconds(Math.Clamp(unixSeconds, 0, uint.MaxValue));
        return BaseGameNetworkManager.Singleton is { HoldsEvents: true }
            ? Time.ToEventTime(moment)
            : TimeZoneInfo.ConvertTime(moment, Time.Provider.LocalTimeZone).DateTime;
    }
}
