/*
 * Checks how quests count kills, harvests, crafts and talks, how their counts look as text, and
 * when a quest may be taken. Take builds a quest with one task, registers it in
 * GameInstance.Quests and returns the character's record of it. The tests then feed that record,
 * or go through GetQuest to the shared quest to change its rules. HomeTime replaces the clock
 * where days and weeks matter.
 */
using System.Globalization;

namespace Records;

public class QuestTests : RecordTest
{
    private readonly PlayerCharacterData character = new();

    [Fact]
    public void Kills_count_for_those_who_were_named()
    {
        var wolf = Make<MonsterCharacter>("Wolf");
        var quest = Take(new QuestTask { monsterCharacterAmount = new() { monster = wolf, amount = 2 } });
        // A kill counts for the monster the task names and no other, and the same id given as a
        // harvest is refused because this isn't a harvest task.
        Assert.Equal((true, false, false), (quest.AddKillMonster(wolf.DataId, 1), quest.AddKillMonster(5, 1), quest.TryAddHarvestable(wolf.DataId, 1)));
        Assert.Equal(1, quest.GetProgress(character, 0, out var title, out var target, out var isComplete));
        Assert.Equal(("Wolf", 2, false), (title, target, isComplete));
        quest.AddKillMonster(wolf.DataId, 1);
        Assert.True(quest.IsAllTasksDone(character, out _));
    }

    [Fact]
    public void Harvests_count_though_the_quest_never_said_what_it_is_about()
    {
        // With no Harvestable named the task takes any id; once a tree is named, 500 is refused.
        var any = Take(new QuestTask { taskType = QuestTaskType.Harvest, Value = 1 });
        Assert.True(any.TryAddHarvestable(500, 1));
        var tree = Make<Harvestable>("Tree");
        var one = Take(new QuestTask { taskType = QuestTaskType.Harvest, Value = 1, Harvestable = tree });
        Assert.Equal((false, true), (one.TryAddHarvestable(500, 1), one.TryAddHarvestable(tree.DataId, 1)));
    }

    [Fact]
    public void Crafts_count_by_item_or_by_what_they_earn()
    {
        // Sword_Epic is an item of its own that must count as a Sword, and its 2 are added under
        // Sword's id: 1 + 2 = 3, beyond the 1 that was asked for.
        var rareSword = Add(new WeaponItem { Name = "Sword_Epic" });
        var swords = Take(new QuestTask { taskType = QuestTaskType.Crafting, Value = 1, CraftItem = Sword });
        Assert.Equal((true, true, false), (swords.TryAddCraft(Sword, 1, ""), swords.TryAddCraft(rareSword, 2, ""), swords.TryAddCraft(Vest, 1, "")));
        Assert.Equal(3, swords.CountObjectives(Sword.DataId));

        var food = Take(new QuestTask { taskType = QuestTaskType.Crafting, Value = 1 });
        Assert.False(food.TryAddCraft(Potion, 1, "CookingPoint"));
        // With no CraftItem the task goes by the names of the reward currencies, so nothing could
        // count before this line.
        food.GetQuest()!.rewardCurrencies = [new CurrencyAmount { currency = Make<Currency>("CookingPoint"), amount = 1 }];
        Assert.Equal((false, true), (food.TryAddCraft(Potion, 1, "CraftingPoint"), food.TryAddCraft(Potion, 1, "CookingPoint")));
        food.GetProgress(character, 0, out var title, out _, out _);
        Assert.Equal("any food", title);
    }

    [Fact]
    public void A_last_talk_must_be_with_the_right_person()
    {
        var quest = Take(new QuestTask { taskType = QuestTaskType.TalkToNpc, completeAfterTalked = true });
        // Talking needs no count: progress is 1 and complete from the start. What still holds the
        // quest open is hasTalk, which demands the right person, and null is nobody.
        Assert.Equal((1, true), (quest.GetProgress(character, 0, out var isComplete), isComplete));
        Assert.True(quest.IsAllTasksDone(character, out var hasTalk));
        Assert.Equal((true, false), (hasTalk, quest.IsAllTasksDoneAndIsCompletingTarget(character, null)));
    }

    [Fact]
    public void Counts_as_text()
    {
        var quest = new CharacterQuest { objectiveCompleted = { [101] = 3, [7] = 5 }, completedTasks = { 2, 0 } };
        Assert.Equal(("101:3;7:5;", "2;0;"), (quest.WriteObjectives(), quest.WriteCompletedTasks()));
        // A key met twice keeps its last value, so 1 ends at 4; entries without exactly two parts
        // are skipped. Completed tasks keep their duplicates.
        Assert.Equal([new(1, 4)], quest.ReadObjectives("1:2;3:4:5;;1:4"));
        Assert.Equal([6, 6], quest.ReadCompletedTasks("6;;6;"));
    }

    // Where the player lives it's five hours earlier than at Greenwich.
    [Theory]
    [InlineData(QuestRepeatType.None, "2026-03-04 10:00", "2027-01-01 00:00", false)]
    [InlineData(QuestRepeatType.AnyTime, "2026-03-04 10:00", "2026-03-04 10:00", true)]
    [InlineData(QuestRepeatType.Daily, "2026-03-04 23:59", "2026-03-05 00:00", true)]
    [InlineData(QuestRepeatType.Daily, "2026-03-04 00:01", "2026-03-04 23:59", false)]
    [InlineData(QuestRepeatType.Weekly, "2026-03-07 20:00", "2026-03-08 00:00", true)]
    [InlineData(QuestRepeatType.Weekly, "2026-03-08 00:00", "2026-03-14 23:59", false)]
    [InlineData(QuestRepeatType.LoopTime, "2026-03-04 10:00", "2026-03-05 10:00", true)]
    [InlineData(QuestRepeatType.LoopTime, "2026-03-04 10:00", "2026-03-05 09:59", false)]
    // The clock was ahead, or that of another server is.
    [InlineData(QuestRepeatType.None, "2027-03-04 10:00", "2026-03-04 10:00", false)]
    [InlineData(QuestRepeatType.Daily, "2027-03-04 10:00", "2026-03-04 10:00", true)]
    [InlineData(QuestRepeatType.LoopTime, "2027-03-04 10:00", "2026-03-04 10:00", true)]
    [InlineData(QuestRepeatType.Daily, "2026-03-05 00:01", "2026-03-04 23:59", false)]
    public void What_is_done_can_be_done_again_in_time(QuestRepeatType repeatType, string done, string now, bool isDue)
    {
        // Times are in the player's zone. 23:59 and the following 00:00 are 04:59 and 05:00 UTC,
        // the same UTC day, so that Daily row holds only if days turn at local midnight. Weeks
        // turn as Saturday becomes Sunday. A completion a year ahead counts as due, one two
        // minutes ahead doesn't.
        var clock = new HomeTime(now);
        Time.Provider = clock;
        var quest = Take(new QuestTask()).GetQuest()!;
        quest.repeatType = repeatType;
        quest.requirement.timeLoopHour = 24;
        character.Quests = [new() { dataId = quest.DataId, isComplete = true, completeTime = new HomeTime(done).GetUtcNow().ToUnixTimeSeconds() }];
        Assert.Equal(isDue, quest.CanReceiveQuest(character));
    }

    [Fact]
    public void Whoever_is_too_old_goes_on_with_what_he_began()
    {
        var earlier = Take(new QuestTask()).GetQuest()!;
        var quest = Take(new QuestTask()).GetQuest()!;
        quest.requirement = new() { minLevel = 2, maxLevel = 10, completedQuests = [earlier] };
        character.Quests = [new() { dataId = earlier.DataId, isComplete = true }];
        // Level 2 is enough and 10 is too much: the lower bound is included, the upper isn't.
        Assert.Equal([false, true, true, false], new[] { 1, 2, 9, 10 }.Select(CanAt));
        // With the quest itself under way, the upper bound no longer applies at 12.
        character.Quests = [new() { dataId = earlier.DataId, isComplete = true }, new() { dataId = quest.DataId }];
        Assert.True(CanAt(12));
        character.Quests = [new() { dataId = earlier.DataId }];
        Assert.False(CanAt(5));

        bool CanAt(int level)
        {
            character.Level = level;
            return quest.CanReceiveQuest(character);
        }
    }

    /// <summary>
    /// A CharacterQuest names its quest by dataId, so the quest must be registered under that id
    /// for GetQuest to find it.
    /// </summary>
    private static CharacterQuest Take(QuestTask task)
    {
        var quest = Make<Quest>(GenericUtils.GetUniqueId());
        quest.randomTasks = [new QuestTasks { tasks = [task] }];
        GameInstance.Quests.Add(quest.DataId, quest);
        return CharacterQuest.Create(quest);
    }

    private sealed class HomeTime(string now) : TimeProvider
    {
        public override TimeZoneInfo LocalTimeZone { get; } = TimeZoneInfo.CreateCustomTimeZone("Home", TimeSpan.FromHours(-5), "Home", "Home");

        /// <summary>
        /// The offset turns a local 10:00 into the instant 15:00 UTC.
        /// </summary>
        public override DateTimeOffset GetUtcNow() => new(DateTime.Parse(now, CultureInfo.InvariantCulture), TimeSpan.FromHours(-5));
    }
}
