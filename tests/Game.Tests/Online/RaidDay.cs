/*
 * Plays a raid from its announcement to the rewards by moving the clock and waiting for what the
 * players hear. The guild must exist before its members arrive, and the minions must fall before
 * the boss can be hurt. At the end the rewards are checked by each player's index.
 */
namespace Online;

/// <summary>A guild goes down to the Abyssal.</summary>
public sealed class RaidDay() : EventDay("Map04_Dimensional_Bridge_MapInfo", new(2027, 3, 6, 19, 20, 0))
{
    public override void Play(int players)
    {
        ((RaidDungeonMapInfo)BaseGameNetworkManager.CurrentMapInfo!).DelayBeforeEndTime = 1;
        SetClock(new(2027, 3, 6, 19, 40, 0));
        Until(() => Heard.Contains("Raid Dungeon will start at 20:00. Prepare to join NPC Dominion."), "nobody announces the raid");
        SetClock(new(2027, 3, 6, 20, 1, 0));
        Until(() => Heard.Exists(text => text.StartsWith("The Abyssal has marched", StringComparison.Ordinal)), "the raid doesn't begin");
        LightPlayer[] members = [.. Enumerable.Range(1, players).Select(i => Lead($"Member{i}"))];
        Found("Larks", members);
        // Needs at least two players.
        Cheater = members[1];
        // The stranger comes last, so the next line finds him at the end of the list.
        Arrive([.. members, Lead("Stranger")]);
        Until(() => Players[^1].Way is not null, "somebody without a guild stays");
        Cheat();
        Leave(members[^1]);

        foreach (var minion in Scenes.FindAll<RaidDungeonMonsterEntity>())
            Fell(minion, members[0]);
        Until(() => Heard.Contains("Minions are defeated! The Abyssal is now vulnerable!"), "the Abyssal can't be hurt");
        var boss = RaidDungeonController.Instance!.boss!;
        // One blow from each who stayed, so that all of them have a part in the boss's fall.
        foreach (var member in members[..^1])
            Strike(boss, member, 1);
        Fell(boss, members[0]);
        SetClock(new(2027, 3, 7, 18, 0, 0));

        // With four players, indices 0 to 2 struck the boss and expect 2, while index 3 left early
        // and expects none. Only index 0, who felled everything, expects silver.
        AssertAllAreHome("Dawnstone", i => i < players - 1 ? 2 : 0);
        AssertAllAreHome("SilverBar", i => i == 0 ? 2 : 0);
    }
}
