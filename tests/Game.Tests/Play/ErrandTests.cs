namespace Play;

/// <summary>Ada asks everybody what he needs, on both maps, and brings it.</summary>
public class ErrandTests : PlayTest
{
    private const int LevelsOfTheCountryside = 15;
    private const int MostLevels = 30;

    [Fact]
    public void EverybodyCanBeHelped()
    {
        TutorialManager.SkipFor("Ada");
        PlayAlone(NewCharacter("Guardian", "Ada"));
        for (Hero.Level = 1; Hero.Level < LevelsOfTheCountryside; Hero.Level++)
            HelpEverybody();
        Hero.Level = MostLevels;
        // There and back with news, and there again for what comes of it.
        for (var i = 0; i < 4; i++)
        {
            Travel();
            HelpEverybody();
        }
        var lists = Assets.Load<QuestDataBase>("QuestDatabase")!;
        var library = Assets.Load<TutorialTemplateLibrary>("TutorialLibrary")!;
        var lessons = library.ListTutorialTemplate.Concat(library.ListTutorialAwait).Select(lesson => lesson.QuestId);
        var done = Hero.Quests.Where(quest => quest.isComplete).Select(quest => quest.GetQuest()!.Id);
        Assert.Empty(lists.otherQuests.Concat(lists.dailyQuests).Select(quest => quest!.Id).Except(lessons).Except(done));
    }

    private static void Travel()
    {
        var map = Hero.CurrentMapName;
        Scenes.FindAll<WarpPortalEntity>().First(portal => portal.warpToMapInfo.Exists()).EnterWarp(Hero);
        StepUntil(() => GameInstance.PlayingCharacterEntity.Exists() && Hero.CurrentMapName != map, "there is no way", 60);
        Step(20);
    }

    private static void HelpEverybody()
    {
        bool hasHelped;
        do
        {
            hasHelped = false;
            foreach (var person in Scenes.FindAll<NpcEntity>().Where(person => person.Identity.IsSpawned))
            {
                while (Help(person))
                    hasHelped = true;
            }
        }
        while (hasHelped);
    }

    /// <summary>Takes a quest and does it, or hands one in. False if there is none.</summary>
    private static bool Help(NpcEntity person)
    {
        if (FindWay(person, (NpcDialog)person.StartDialog!, []) is not { } answers)
            return false;
        Hero.IsImmune = true;
        Hero.Teleport(person.EntityTransform.Position + person.EntityTransform.Forward * 1.2f, Quaternion.Identity, false);
        Step(3);
        Hero.NpcAction.CallServerNpcActivate(person.ObjectId);
        foreach (var answer in answers)
        {
            Step();
            Hero.NpcAction.CallServerSelectNpcDialogMenu(answer);
        }
        Step();
        if (answers[^1] == NpcDialog.QUEST_ACCEPT_MENU_INDEX)
        {
            Do(Hero.Quests[^1]);
            return true;
        }
        if (Hero.NpcAction.CompletingQuest is not null)
            Hero.NpcAction.CallServerSelectQuestRewardItem(0);
        Step();
        Hero.NonEquipItems.Clear();
        return true;
    }

    /// <summary>The answers that lead to a quest which can be taken or handed in.</summary>
    private static byte[]? FindWay(NpcEntity person, NpcDialog dialog, HashSet<NpcDialog> known)
    {
        if (!known.Add(dialog))
            return null;
        var choices = dialog.FindChoices(Hero, person).Result;
        if (dialog.type == NpcDialogType.Quest)
        {
            byte[] wanted = [NpcDialog.QUEST_COMPLETE_MENU_INDEX, NpcDialog.QUEST_ACCEPT_MENU_INDEX];
            return Array.Find(wanted, answer => choices.Contains(answer)) is var found && choices.Contains(found) ? [found] : null;
        }
        if (dialog.type != NpcDialogType.Normal)
            return null;
        foreach (var choice in choices)
        {
            if (dialog.menus[choice].dialog is NpcDialog next && FindWay(person, next, known) is { } rest)
                return [(byte)choice, .. rest];
        }
        return null;
    }

    private static void Do(CharacterQuest errand)
    {
        foreach (var task in errand.GetQuest()!.GetTasks(errand.randomTasksIndex))
        {
            if (task.taskType == QuestTaskType.CollectItem)
                Hero.IncreaseItems(CharacterItem.Create(task.itemAmount.item!, 1, task.itemAmount.amount));
            if (task.taskType != QuestTaskType.KillMonster)
                continue;
            var beast = Scenes.FindAll<BaseMonsterCharacterEntity>().FirstOrDefault(beast => beast.CharacterDatabase == task.monsterCharacterAmount.monster);
            Assert.True(beast.Exists(), $"{errand.GetQuest()!.Id} sends the player to another map");
            for (var i = 0; i < task.monsterCharacterAmount.amount; i++)
                Hero.OnKillMonster(beast);
        }
    }
}
