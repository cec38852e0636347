namespace Records;

public class QuestTests : RecordTest
{
    private readonly PlayerCharacterData character = new();

    [Fact]
    public void Kills_count_for_those_who_were_named()
    {
        var wolf = Make<MonsterCharacter>("Wolf");
        var quest = Take(new QuestTask { monsterCharacterAmount = new() { monster = wolf, amount = 2 } });
        Assert.Equal((true, false, false), (quest.AddKillMonster(wolf.DataId, 1), quest.AddKillMonster(5, 1), quest.TryAddHarvestable(wolf.DataId, 1)));
        Assert.Equal(1, quest.GetProgress(character, 0, out var title, out var target, out var isComplete));
        Assert.Equal(("Wolf", 2, false), (title, target, isComplete));
        quest.AddKillMonster(wolf.DataId, 1);
        Assert.True(quest.IsAllTasksDone(character, out _));
    }

    [Fact]
    public void Harvests_count_though_the_quest_never_said_what_it_is_about()
    {
        var any = Take(new QuestTask { taskType = QuestTaskType.Harvest, Value = 1 });
        Assert.True(any.TryAddHarvestable(500, 1));
        var tree = Make<Harvestable>("Tree");
        var one = Take(new QuestTask { taskType = QuestTaskType.Harvest, Value = 1, Harvestable = tree });
        Assert.Equal((false, true), (one.TryAddHarvestable(500, 1), one.TryAddHarvestable(tree.DataId, 1)));
    }

    [Fact]
    public void Crafts_count_by_item_or_by_what_they_earn()
    {
        var rareSword = Add(new WeaponItem { Name = "Sword_Epic" });
        var swords = Take(new QuestTask { taskType = QuestTaskType.Crafting, Value = 1, CraftItem = Sword });
        Assert.Equal((true, true, false), (swords.TryAddCraft(Sword, 1, ""), swords.TryAddCraft(rareSword, 2, ""), swords.TryAddCraft(Vest, 1, "")));
        Assert.Equal(3, swords.CountObjectives(Sword.DataId));

        var food = Take(new QuestTask { taskType = QuestTaskType.Crafting, Value = 1 });
        Assert.False(food.TryAddCraft(Potion, 1, "CookingPoint"));
        food.GetQuest()!.rewardCurrencies = [new CurrencyAmount { currency = Make<Currency>("CookingPoint"), amount = 1 }];
        Assert.Equal((false, true), (food.TryAddCraft(Potion, 1, "CraftingPoint"), food.TryAddCraft(Potion, 1, "CookingPoint")));
        food.GetProgress(character, 0, out var title, out _, out _);
        Assert.Equal("any food", title);
    }

    [Fact]
    public void A_last_talk_must_be_with_the_right_person()
    {
        var quest = Take(new QuestTask { taskType = QuestTaskType.TalkToNpc, completeAfterTalked = true });
        Assert.Equal((1, true), (quest.GetProgress(character, 0, out var isComplete), isComplete));
        Assert.True(quest.IsAllTasksDone(character, out var hasTalk));
        Assert.Equal((true, false), (hasTalk, quest.IsAllTasksDoneAndIsCompletingTarget(character, null)));
    }

    [Fact]
    public void Counts_as_text()
    {
        var quest = new CharacterQuest { objectiveCompleted = { [101] = 3, [7] = 5 }, completedTasks = { 2, 0 } };
        Assert.Equal(("101:3;7:5;", "2;0;"), (quest.WriteObjectives(), quest.WriteCompletedTasks()));
        Assert.Equal([new(1, 4)], quest.ReadObjectives("1:2;3:4:5;;1:4"));
        Assert.Equal([6, 6], quest.ReadCompletedTasks("6;;6;"));
    }

    private static CharacterQuest Take(QuestTask task)
    {
        var quest = Make<Quest>(GenericUtils.GetUniqueId());
        quest.randomTasks = [new QuestTasks { tasks = [task] }];
        GameInstance.Quests.Add(quest.DataId, quest);
        return CharacterQuest.Create(quest);
    }
}
