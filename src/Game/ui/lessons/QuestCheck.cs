/*
 * Gathers quests, dialogs, maps, areas and common items from the assets, then looks for quests
 * that can't be got, can't be finished or pay badly. Check sorts each asset into the fields and
 * judges a quest by itself through CheckTasks. CheckAll compares the quests with each other, with
 * the lists of 'QuestDatabase' and with the world, so it must run after Check has been given the
 * assets. Both return sentences, and those from FindDeadEnds are endings that CheckAll puts after
 * the quest's name.
 */
namespace Torvane;

/// <summary>Refuses quests that nobody gives, that can't be done, or that an earlier one's reward does.</summary>
internal sealed class QuestCheck : IContentCheck
{
    // In levels: the work itself brings one.
    private const int LongestWait = 1;

    private readonly List<Quest> quests = [];
    private readonly List<NpcDialog> offers = [];
    private readonly List<BaseMapInfo> maps = [];
    private readonly HashSet<string> areas = [];
    /// <summary>
    /// What shops sell and drop tables may leave; only equipment among it matters later.
    /// </summary>
    private readonly HashSet<BaseItem> common = [];

    /// <summary>
    /// The fields are filled during the call, but the tasks of a quest are examined only when the
    /// result is walked through.
    /// </summary>
    public IEnumerable<string> Check(EngineObject asset)
    {
        switch (asset)
        {
            case Quest quest:
                quests.Add(quest);
                return CheckTasks(quest);
            // Dialogs of types other than quest and shop fall through to the empty result.
            case NpcDialog { type: NpcDialogType.Quest } dialog:
                offers.Add(dialog);
                break;
            case NpcDialog { type: NpcDialogType.Shop } shop:
                common.UnionWith(shop.sellItems.Select(offer => offer.item).OfType<BaseItem>());
                break;
            case ItemDropTable left:
                common.UnionWith(left.randomItems.Select(drop => drop.item).OfType<BaseItem>());
                break;
            case BaseMapInfo map:
                maps.Add(map);
                break;
            case GameObject thing:
                areas.UnionWith(thing.GetAllInChildren<GameArea>().Select(area => area.GameObject.Name));
                break;
        }
        return [];
    }

    public IEnumerable<string> CheckAll()
    {
        var lists = Assets.Load<QuestDataBase>("QuestDatabase")!;
        // Null entries are dropped. Lessons are excused from having a giver, and from their last
        // person knowing of them.
        var lessons = lists.GetMainQuestsList().Concat(lists.GetSideQuestList()).OfType<Quest>().ToHashSet();
        // The library may be absent; then no quest counts as taught, and one outside the lessons
        // needs a dialog that offers it.
        var library = Assets.Has("TutorialLibrary") ? Assets.Load<TutorialTemplateLibrary>("TutorialLibrary") : null;
        var taught = (library?.ListTutorialTemplate ?? []).Concat(library?.ListTutorialAwait ?? []).Select(template => template.QuestId).ToHashSet();
        var classes = Assets.LoadAll<PlayerCharacter>("playerClasses");
        var others = lists.otherQuests.Concat(lists.dailyQuests).ToHashSet();
        foreach (var quest in quests)
        {
            // The second test is reached only by listed quests, so a quest gets one of these two
            // messages at most.
            if (!lessons.Contains(quest) && !others.Contains(quest))
                yield return $"the quest '{quest.Id}' stands in none of the lists of 'QuestDatabase'";
            else if (!lessons.Contains(quest) && !taught.Contains(quest.Id) && offers.TrueForAll(dialog => dialog.quest != quest))
                yield return $"nobody gives the quest '{quest.Id}'";
            foreach (var problem in quest.randomTasks.SelectMany(set => set.tasks ?? []).SelectMany(task => FindDeadEnds(quest, task, lessons.Contains(quest))))
                yield return $"the quest '{quest.Id}' {problem}";
            // Reported once for each class, since a choice that suits one may leave another with
            // nothing.
            foreach (var playerClass in classes.Where(playerClass => IsLeftOut(playerClass, quest)))
                yield return $"the quest '{quest.Id}' pays with a choice of arms, and none of them suits a {playerClass.Id}";
            foreach (var (playerClass, gift) in classes.SelectMany(playerClass => FindUseless(playerClass, quest).Select(gift => (playerClass, gift))))
                yield return $"the quest '{quest.Id}' gives a {playerClass.Id} '{gift.Id}', which is nothing for his hands: let him choose";
            foreach (var gift in quest.rewardItems.Select(gift => gift.item).OfType<BaseEquipmentItem>().Where(common.Contains))
                yield return $"the quest '{quest.Id}' pays with '{gift.Id}', which is sold or left by foes, so many have one by then";
            // Goes through all quests that must come before, not just the direct ones: if C needs
            // B and B needs A, gifts of A are compared with what C asks for.
            foreach (var earlier in FindEarlier(quest, []))
            {
                foreach (var item in FindGifts(earlier).Intersect(FindAskedFor(quest)))
                    yield return $"the quest '{quest.Id}' asks for what '{earlier.Id}' before it has given, {item.Id}";
            }
            // A payer with a higher minimum level is passed over. At equal levels two quests can
            // each be reported against the other.
            foreach (var payer in others.Where(payer => payer != quest && others.Contains(quest) && payer.requirement.minLevel <= quest.requirement.minLevel && DoesAllOf(payer, quest)))
                yield return $"the quest '{quest.Id}' is done by what '{payer.Id}' pays with";
        }
    }

    /// <summary>
    /// Fills the one set that is handed down, so the inner result can be ignored. Add returns false
    /// for a quest already in it, which ends the recursion even if quests require each other in a
    /// circle.
    /// </summary>
    private static HashSet<Quest> FindEarlier(Quest quest, HashSet<Quest> found)
    {
        foreach (var earlier in quest.requirement.completedQuests ?? [])
        {
            if (found.Add(earlier))
                FindEarlier(earlier, found);
        }
        return found;
    }

    // Whoever is paid would give it back on the spot.
    private static bool DoesAllOf(Quest payer, Quest quest) =>
        quest.randomTasks.Any(set => set.tasks is { Length: > 0 } tasks && tasks.All(task =>
            task is { taskType: QuestTaskType.CollectItem, itemAmount: { item: { } asked } wanted }
            && payer.rewardItems.Concat(payer.selectableRewardItems).Any(gift => gift.item == asked && gift.amount >= wanted.amount)));

    /// <summary>
    /// Fixed, chosen and random rewards all count here, as any of them may already be in the
    /// character's hands.
    /// </summary>
    private static IEnumerable<BaseItem> FindGifts(Quest quest) =>
        quest.rewardItems.Concat(quest.selectableRewardItems).Select(gift => gift.item).Concat(quest.randomRewardItems.Select(gift => gift.item)).OfType<BaseItem>();

    /// <summary>
    /// Only collecting asks for items; what is needed for other kinds of task isn't looked at.
    /// </summary>
    private static IEnumerable<BaseItem> FindAskedFor(Quest quest) =>
        quest.randomTasks.SelectMany(set => set.tasks ?? []).Where(task => task.taskType == QuestTaskType.CollectItem).Select(task => task.itemAmount.item).OfType<BaseItem>();

    private static IEnumerable<string> CheckTasks(Quest quest)
    {
        foreach (var tasks in quest.randomTasks.Select(set => set.tasks ?? []))
        {
            // Counted within one set of tasks: a set of kills beside a set of harvests passes,
            // both in the same set don't. Several kills together are one kind and pass.
            var counted = tasks.Select(task => task.taskType)
                .Where(type => type is QuestTaskType.KillMonster or QuestTaskType.Harvest or QuestTaskType.Crafting);
            if (counted.Distinct().Count() > 1)
                yield return "kills, harvests and crafts are counted for one kind of task only, and the quest has several";
            if (tasks.Any(task => task is
            {
                taskType: QuestTaskType.KillMonster,
                monsterCharacterAmount.monster: null
            } or { taskType: QuestTaskType.CollectItem, itemAmount.item: null }))
                yield return "a task doesn't say of what";
        }
        // A byte reaches 255, so 255 rewards to choose from pass and 256 don't.
        if (quest.selectableRewardItems.Length > byte.MaxValue)
            yield return "nobody can choose among so many rewards";
        var gifts = quest.selectableRewardItems.Select(gift => gift.item).ToList();
        foreach (var gift in gifts.Concat(quest.rewardItems.Select(gift => gift.item)).OfType<BaseEquipmentItem>())
        {
            // A minimum level below 1 counts as 1. A quest without one may pay with equipment of
            // level 2 but not 3; one from level 5 may pay with level 6 but not 7.
            if (gift.requirement.level > Math.Max(1, quest.requirement.minLevel) + LongestWait)
                yield return $"whoever is paid with '{gift.Id}' can't use it for long";
        }
    }

    /// <summary>
    /// Applies only if a weapon is among the choices. It needn't be a weapon that suits: fitting
    /// ammunition or a shield is enough.
    /// </summary>
    private static bool IsLeftOut(PlayerCharacter playerClass, Quest quest) =>
        Array.Exists(quest.selectableRewardItems, gift => gift.item is IWeaponItem)
        && !Array.Exists(quest.selectableRewardItems, gift => Suits(gift.item, playerClass));

    /// <summary>
    /// Looks at rewards that come without a choice, and only at weapons and shields; armour and
    /// ammunition are never reported here.
    /// </summary>
    private static IEnumerable<BaseItem> FindUseless(PlayerCharacter playerClass, Quest quest) =>
        quest.rewardItems.Select(gift => gift.item).Concat(quest.randomRewardItems.Select(gift => gift.item))
            .OfType<BaseItem>().Where(gift => gift is IWeaponItem or IShieldItem && !Suits(gift, playerClass));

    // Nobody changes his way of fighting for a reward.
    private static bool Suits(BaseItem? gift, PlayerCharacter playerClass)
    {
        // What a class starts with in its hands decides what suits it: weapons by the type in the
        // right hand, shields by whether the left one holds a shield.
        var held = (playerClass.RightHandEquipItem as IWeaponItem)?.WeaponType;
        return gift switch
        {
            IWeaponItem weapon => weapon.WeaponType == held,
            AmmoItem ammo => ammo.AmmoType == held?.RequireAmmoType,
            IShieldItem => playerClass.LeftHandEquipItem is IShieldItem,
            _ => false,
        };
    }

    /// <summary>
    /// Uses the gathered maps and areas, so it has to wait for CheckAll.
    /// </summary>
    private IEnumerable<string> FindDeadEnds(Quest quest, QuestTask task, bool isLesson)
    {
        // Maps list monsters by a short key: "Wolf" stands for the asset "Wolf_MonsterCharacter".
        // A task without a monster is skipped here, for CheckTasks reports it.
        if (task is { taskType: QuestTaskType.KillMonster, monsterCharacterAmount.monster: { } monster }
            && !maps.Exists(map => map.MonsterKeys.Any(key => $"{key}_MonsterCharacter" == monster.Name)))
            yield return $"asks for a monster that lives nowhere, {monster.Id}";
        // Except also removes repeats, so a place that is named twice in one task is reported
        // once.
        foreach (var area in (task.areas ?? []).Except(areas))
            yield return $"speaks of a place that no map has, '{area}'";
        if (!task.EndsWithTalk)
            yield break;
        // Maps name people by asset, so each is loaded and its NpcEntity compared with the task's.
        var place = maps.SelectMany(map => map.NpcSpawnDatas)
            .Where(person => Assets.Load<GameObject>(person.NpcAssetReference ?? "")?.Get<NpcEntity>() == task.npcEntity).ToList();
        // One place where the person's dialogs offer this very quest is enough. A person without a
        // graph gives null, which isn't true and is reported.
        if (place.Count == 0)
            yield return "ends with somebody who stands nowhere";
        else if (!isLesson && !place.Exists(person => task.npcEntity!.Graph?.GetDialogs()
            .Any(dialog => dialog is NpcDialog { type: NpcDialogType.Quest } talk && talk.quest == quest) == true))
            yield return $"ends with {task.npcEntity!.GameObject.Name}, who doesn't know of it";
    }
}
