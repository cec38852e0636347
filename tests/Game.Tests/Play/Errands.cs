namespace Play;

/// <summary>Asks everybody on the map what he needs, does it and hands it in. How the player talks is up to who is asked to.</summary>
internal sealed class Errands(Func<BasePlayerCharacterEntity> player, Action<NpcEntity, byte[]> talk)
{
    private BasePlayerCharacterEntity Player => player();

    /// <summary>Of all that people give, what the player hasn't done.</summary>
    public IEnumerable<string> FindUndone()
    {
        var lists = Assets.Load<QuestDataBase>("QuestDatabase")!;
        var library = Assets.Load<TutorialTemplateLibrary>("TutorialLibrary")!;
        var lessons = library.ListTutorialTemplate.Concat(library.ListTutorialAwait).Select(lesson => lesson.QuestId);
        var done = Player.Quests.Where(quest => quest.isComplete).Select(quest => quest.GetQuest()!.Id);
        return lists.otherQuests.Concat(lists.dailyQuests).Select(quest => quest!.Id).Except(lessons).Except(done);
    }

    public void HelpEverybody()
    {
        bool hasHelped;
        do
        {
            hasHelped = false;
            foreach (var person in Scenes.FindAll<NpcEntity>().Where(person => person.Identity.IsSpawned))
            {
                while (Help(person))
                {
                    hasHelped = true;
                    Assert.Empty(FindWrongSigns());
                }
            }
        }
        while (hasHelped);
    }

    /// <summary>Who has a sign for new work over his head and offers none, or offers some without it.</summary>
    public IEnumerable<string> FindWrongSigns() =>
        from person in Scenes.FindAll<NpcEntity>()
        where person.Identity.IsSpawned && !person.HaveInProgressQuests(Player).Result && !person.HaveTasksDoneQuests(Player).Result
        let isOffered = FindWay(person, (NpcDialog)person.StartDialog!, [])?[^1] == NpcDialog.QUEST_ACCEPT_MENU_INDEX
        where person.HaveNewQuests(Player).Result != isOffered
        select $"{person.Title} at level {Player.Level} after {Player.Quests.LastOrDefault()?.GetQuest()?.Id}";

    /// <summary>Takes a quest and does it, or hands one in. False if there is none.</summary>
    private bool Help(NpcEntity person)
    {
        if (FindWay(person, (NpcDialog)person.StartDialog!, []) is not { } answers)
            return false;
        Player.IsImmune = true;
        Player.Teleport(person.EntityTransform.Position + person.EntityTransform.Forward * 1.2f, Quaternion.Identity, false);
        talk(person, answers);
        if (answers[^1] == NpcDialog.QUEST_ACCEPT_MENU_INDEX)
            Do(Player.Quests[^1]);
        else
            EmptyBag();
        return true;
    }

    /// <summary>The answers that lead to a quest which can be taken or handed in.</summary>
    private byte[]? FindWay(NpcEntity person, NpcDialog dialog, HashSet<NpcDialog> known)
    {
        if (!known.Add(dialog))
            return null;
        var choices = dialog.FindChoices(Player, person).Result;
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

    // Of what he was given. What somebody farther away waits for stays.
    private void EmptyBag()
    {
        Player.NonEquipItems.Clear();
        foreach (var errand in Player.Quests.Where(errand => !errand.isComplete))
            Fetch(errand);
    }

    private void Fetch(CharacterQuest errand)
    {
        foreach (var task in errand.GetQuest()!.GetTasks(errand.randomTasksIndex).Where(task => task.taskType == QuestTaskType.CollectItem))
            Player.IncreaseItems(CharacterItem.Create(task.itemAmount.item!, 1, task.itemAmount.amount));
    }

    private void Do(CharacterQuest errand)
    {
        Fetch(errand);
        foreach (var task in errand.GetQuest()!.GetTasks(errand.randomTasksIndex))
        {
            for (var i = 0; task.taskType == QuestTaskType.Harvest && i < task.Value; i++)
                Player.OnHarvestDone(task.Harvestable);
            if (task.taskType != QuestTaskType.KillMonster)
                continue;
            var beast = Scenes.FindAll<BaseMonsterCharacterEntity>().FirstOrDefault(beast => beast.CharacterDatabase == task.monsterCharacterAmount.monster);
            Assert.True(beast.Exists(), $"{errand.GetQuest()!.Id} sends the player to another map");
            for (var i = 0; i < task.monsterCharacterAmount.amount; i++)
                Player.OnKillMonster(beast);
        }
    }
}
