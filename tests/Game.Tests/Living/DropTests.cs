/*
 * Covers who may take what lies on the ground, for how long, and what others get when somebody
 * takes it. Most drops come from the Drop helper, which lays two fists beside the wolf that belong
 * to Ann, or from killing the wolf with a sure drop in its table. ProceedPickingUpAtServer does
 * the taking, and IsAbleToLoot asks without taking. GoTogether puts Ann and Bob in a party while
 * the given action runs. Later tests cover finds that belong to the map and come back by
 * themselves.
 */
namespace Living;

public class DropTests : VillageTest
{
    private ItemDropEntity parcel = null!;

    /// <summary>
    /// Dropped items are made from this prefab, so it has to be in place before a test drops
    /// anything.
    /// </summary>
    protected override void Prepare()
    {
        parcel = Assets.Load<GameObject>("Parcel")!.Get<ItemDropEntity>()!;
        Game.itemDropEntityPrefab = parcel;
    }

    [Fact]
    public void OthersWaitForFiveSeconds()
    {
        var bob = EnterPlayer("Bob");
        var (first, second) = (Drop(), Drop());
        // The message tells two refusals apart: Bob has no right to the drop yet, while Ann's
        // second try below fails without an error.
        Assert.False(first.ProceedPickingUpAtServer(bob, out var message));
        Assert.Equal(UITextKeys.UI_ERROR_NOT_ABLE_TO_LOOT, message);
        Assert.True(first.ProceedPickingUpAtServer(Ann, out _));
        Assert.False(first.ProceedPickingUpAtServer(Ann, out message));
        Assert.Equal(UITextKeys.NONE, message); // it is hers already
        // The wait ends between the 99th and the 102nd step, and Bob is tried on both sides of it.
        Step(99);
        Assert.False(second.ProceedPickingUpAtServer(bob, out _));
        Step(3);
        Assert.True(second.ProceedPickingUpAtServer(bob, out _));
        Assert.Equal((2, 2), (Ann.CountNonEquipItems(Fist.DataId), bob.CountNonEquipItems(Fist.DataId)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void FriendsWhoShareNeedNotWait(bool shares)
    {
        var bob = EnterPlayer("Bob");
        GoTogether(bob, shares, () =>
        {
            // A drop rate of 1 makes the loot certain, so only the sharing decides what Bob may
            // do.
            Beast.itemDropManager.randomItems = [new() { item = Fist, dropRate = 1, minAmount = 1, maxAmount = 1 }];
            Hit(Ann, Wolf, 5000);
            var drop = Scenes.FindFirst<ItemDropEntity>()!;
            Assert.Equal((true, shares), (drop.IsAbleToLoot(Ann), drop.IsAbleToLoot(bob)));
        });
    }

    [Fact]
    public void WhatOnlyOneOfThemCouldWearIsLeftForHimFirst()
    {
        var bob = EnterPlayer("Bob");
        var kind = new WeaponType { Name = "Bow" };
        var (bow, longbow) = (MakeBow("Bow", 5), MakeBow("Longbow", 9));
        // The longbow is of the same weapon type as Bob's bow and does 9 damage instead of 5, so
        // it is better for him. Ann fights with her fists and has no use for it, although she made
        // the kill.
        bob.EquipWeapons = new() { rightHand = CharacterItem.Create(bow) };
        Ann.EquipWeapons = new() { rightHand = CharacterItem.Create(Fist) };
        GoTogether(bob, true, () =>
        {
            Beast.itemDropManager.randomItems = [new() { item = longbow, dropRate = 1, minAmount = 1, maxAmount = 1 }];
            Hit(Ann, Wolf, 5000);
            var drop = Scenes.FindFirst<ItemDropEntity>()!;
            Assert.Equal((false, true), (drop.IsAbleToLoot(Ann), drop.IsAbleToLoot(bob)));
            // As many steps as a stranger has to wait, and then the drop is open to Ann as well.
            Step(102);
            Assert.True(drop.IsAbleToLoot(Ann)); // he doesn't want it
        });

        WeaponItem MakeBow(string name, float damage) =>
            Add(new WeaponItem { Name = name, weaponType = kind, damageAmount = new() { amount = new() { baseAmount = new(damage, damage) } } });
    }

    [Fact]
    public void FriendsFindWhatTheirQuestsAskForToo()
    {
        var bob = EnterPlayer("Bob");
        // Bob's quest asks for five fists and each drop holds two, so he goes 2, 4 and then 5: the
        // last share is cut to what he still needs.
        var quest = new Quest { Name = "Fists", randomTasks = [new() { tasks = [new() { taskType = QuestTaskType.CollectItem, itemAmount = new() { item = Fist, amount = 5 } }] }] };
        GameInstance.AddQuests([quest]);
        Game.partyShareItemDistance = 40;
        GoTogether(bob, false, () =>
        {
            Take(RewardGivenType.KillMonster, 0); // nobody has asked him for any
            bob.Quests = [new() { dataId = quest.DataId }];
            Take(RewardGivenType.KillMonster, 2);
            // Something a player threw down gives no share, so his count stays at 2.
            Take(RewardGivenType.PlayerDrop, 2); // or they would double what they have
            Take(RewardGivenType.Harvestable, 4);
            Take(RewardGivenType.KillMonster, 5);
            bob.NonEquipItems = [];
            bob.CurrentHp = 0; // he has fallen for it
            Take(RewardGivenType.KillMonster, 2);
            bob.NonEquipItems = [];
            // He is now 20 away, within the 40 that the party may share over. The next move takes
            // him to 50, and there he gets nothing.
            bob.EntityTransform.Position += new Vector3(0, 0, 20);
            bob.IsInSafeArea = true; // at the gate of a village he is as near
            Take(RewardGivenType.KillMonster, 2);
            bob.NonEquipItems = [];
            bob.EntityTransform.Position += new Vector3(0, 0, 30);
            Take(RewardGivenType.KillMonster, 0);
        });
        // Eight drops of two each are all Ann's. What Bob receives is extra and is not taken from
        // her.
        Assert.Equal(16, Ann.CountNonEquipItems(Fist.DataId));

        // Ann does the taking, and the number expected is what Bob holds afterwards in total, not
        // what this drop added.
        void Take(RewardGivenType type, int expected)
        {
            Assert.True(Drop(type).ProceedPickingUpAtServer(Ann, out _));
            Assert.Equal(expected, bob.CountNonEquipItems(Fist.DataId));
        }
    }

    /// <summary>Whoever wants to see it may ask later.</summary>
    [Fact]
    public void FriendsEachFindWhatIsOnlyToBeShown()
    {
        var bob = EnterPlayer("Bob");
        var quest = new Quest { Name = "Fists", randomTasks = [new() { tasks = [new() { taskType = QuestTaskType.CollectItem, itemAmount = new() { item = Fist, amount = 1 }, doneByOwning = Fist }] }] };
        GameInstance.AddQuests([quest]);
        GoTogether(bob, false, () =>
        {
            // Bob hasn't taken the quest yet and gets a fist all the same, because doneByOwning
            // makes it something he can show later. The second drop adds nothing, as one is
            // enough.
            Take(1);
            Take(1);
            (bob.NonEquipItems, bob.Quests) = ([], [new() { dataId = quest.DataId, isComplete = true }]);
            Take(0);
        });

        void Take(int expected)
        {
            Assert.True(Drop(RewardGivenType.KillMonster).ProceedPickingUpAtServer(Ann, out _));
            Assert.Equal(expected, bob.CountNonEquipItems(Fist.DataId));
        }
    }

    [Fact]
    public void FriendsFindWhatTheirFirstHouseTakesToo()
    {
        var bob = EnterPlayer("Bob");
        var house = new HomeSkill { Name = "hs_house", requirementEachLevels = [new() { characterLevel = 5, itemAmounts = [new() { item = Fist, amount = 3 }] }] };
        GameInstance.AddSkills([house]);
        GoTogether(bob, false, () =>
        {
            // At level 4 the house is still out of reach and Bob gets nothing. At level 5 he gets
            // two, then only one more to make the three it costs, and then none.
            foreach (var (level, expected) in ((int, int)[])[(4, 0), (5, 2), (5, 3), (5, 3)])
            {
                bob.Level = level;
                Assert.True(Drop(RewardGivenType.Harvestable).ProceedPickingUpAtServer(Ann, out _));
                Assert.Equal(expected, bob.CountNonEquipItems(Fist.DataId));
            }
        });
    }

    [Fact]
    public void FriendsHearWhoHasWhatCanBeWorn()
    {
        var bob = EnterPlayer("Bob", 7);
        var bread = Add(new GeneralItem { Name = "Bread" });
        var news = new News();
        GameInstance.ServerChatHandlers = news;
        GoTogether(bob, true, () =>
        {
            // Bread can't be worn, so taking it must stay silent. Only the fist after it makes a
            // message.
            Assert.True(ItemDropEntity.Drop(Wolf, RewardGivenType.KillMonster, CharacterItem.Create(bread), [])!.ProceedPickingUpAtServer(Ann, out _));
            Assert.True(Drop().ProceedPickingUpAtServer(Ann, out _));
        });
        // The handler is static and would go on listening in later tests.
        GameInstance.ServerChatHandlers = null;
        // Exactly one message, and it goes to Bob alone: Ann isn't told what she has just taken
        // herself.
        var (listener, message) = Assert.Single(news.Heard);
        Assert.Equal(bob.ConnectionId, listener);
        Assert.True(ServerSentences.Says(message, ServerSentences.IsTaken));
    }

    /// <summary>
    /// Keeps only messages sent to a single connection and drops general chat, so the list shows
    /// who was told what.
    /// </summary>
    private sealed class News : IServerChatHandlers
    {
        public List<(long Listener, string Message)> Heard { get; } = [];

        public void OnChatMessage(ChatMessage message) { }

        public bool CanSendSystemAnnounce(string sender) => false;

        public void SystemDirectMessage(long connectionId, ChatMessage message) => Heard.Add((connectionId, message.message));
    }

    [Fact]
    public void WhatTwoFindTogetherIsForEachOnceAndForAll()
    {
        var sack = new GameObject("Sack") { PlaceNumber = 1_000_000 };
        sack.SetActive(false); // until it is filled
        var find = sack.Add<ItemDropEntity>();
        // The find carries its own drop table, with a single fist that is certain.
        find.itemDropManager = new() { randomItems = [new() { item = Fist, dropRate = 1, minAmount = 1, maxAmount = 1 }] };
        sack.SetActive(true);
        // Objects of the map have to be registered before they can be spawned.
        Manager.Assets.RegisterSceneObjects();
        Manager.Assets.SpawnSceneObjects();
        var bob = EnterPlayer("Bob");
        foreach (var finder in (BasePlayerCharacterEntity[])[Ann, bob])
        {
            // Bob finds a fist although Ann has already taken hers, while a second try by the same
            // finder fails.
            Assert.True(find.ProceedPickingUpAtServer(finder, out _));
            Assert.False(find.ProceedPickingUpAtServer(finder, out _));
            Assert.Equal(1, finder.CountNonEquipItems(Fist.DataId));
            // The find must remember the finder itself. If it looked into the bag, an empty one
            // would open it again.
            finder.NonEquipItems = []; // sold, or thrown away
            Assert.False(find.IsAbleToLoot(finder));
        }

        // But nobody is sent for something that he can't find.
        var quest = new Quest { Name = "A fist", randomTasks = [new() { tasks = [new() { taskType = QuestTaskType.CollectItem, itemAmount = new() { item = Fist, amount = 1 } }] }] };
        GameInstance.AddQuests([quest]);
        bob.Quests = [new() { dataId = quest.DataId }];
        // A quest that asks for the fist opens the find for Bob once more, while Ann, who has no
        // such quest, stays shut out.
        Assert.Equal((false, true), (find.IsAbleToLoot(Ann), find.IsAbleToLoot(bob)));
    }

    [Theory]
    [InlineData(5, true)]
    [InlineData(8, true)]
    [InlineData(11, false)]
    [InlineData(4, false)] // nothing can be handed in yet
    public void WhoeverHandsInWhatAnotherQuestCountsIsTold(int owned, bool isTold)
    {
        // The first quest takes 5 and the second 6, so both can be served only from 11 on.
        var (first, second) = (Collect("First", 5), Collect("Second", 6));
        GameInstance.AddQuests([first, second]);
        Ann.Quests = [new() { dataId = first.DataId }, new() { dataId = second.DataId }];
        Ann.NonEquipItems = [CharacterItem.Create(Fist, 1, owned)];
        // With 5 or 8 fists, handing in the first quest leaves the second short, so that one is
        // named. With 11 nobody loses, and with 4 the first can't be handed in at all.
        Assert.Same(isTold ? second : null, SharedGoods.FindLoser(Ann, first));
        Assert.Null(SharedGoods.FindShared(Ann, Ann.Quests[0]));
        // Seen from the second quest, the first one is the rival as long as fewer than 11 are
        // owned. The answer also carries what is owned and what both need together.
        Assert.Equal(owned < 11 ? (first, owned, 11) : null, SharedGoods.FindShared(Ann, Ann.Quests[1]));
        var progress = Ann.Quests[1].GetProgress(Ann, 0, out _);
        // What remains for the second quest after the first has taken its 5: of 8 fists 3 are
        // left, and of 4 none, never less than 0.
        Assert.Equal(Math.Max(0, owned - 5), SharedGoods.CountLeft(Ann, Ann.Quests[1], second.GetTasks(0)[0], progress));

        Quest Collect(string name, int amount) =>
            new() { Name = name, randomTasks = [new() { tasks = [new() { taskType = QuestTaskType.CollectItem, itemAmount = new() { item = Fist, amount = amount } }] }] };
    }

    [Fact]
    public void WhoeverHelpsToKillHasWhatHisQuestAsksFor()
    {
        var (bob, eve) = (EnterPlayer("Bob"), EnterPlayer("Eve"));
        var quest = new Quest { Name = "Fists", randomTasks = [new() { tasks = [new() { taskType = QuestTaskType.CollectItem, itemAmount = new() { item = Fist, amount = 5 } }] }] };
        GameInstance.AddQuests([quest]);
        bob.Quests = eve.Quests = [new() { dataId = quest.DataId }];
        Beast.itemDropManager.randomItems = [new() { item = Fist, dropRate = 1, minAmount = 1, maxAmount = 1 }];
        // One point of damage is enough to count as a helper. Eve has the same quest but never
        // struck, so she gets nothing, and none of the three is in a party.
        Hit(bob, Wolf, 1);
        Hit(Ann, Wolf, 5000);
        Assert.Equal((1, 0), (bob.CountNonEquipItems(Fist.DataId), eve.CountNonEquipItems(Fist.DataId)));
        // Bob's fist is an extra one, so the drop itself still lies there for Ann.
        Assert.True(Scenes.FindFirst<ItemDropEntity>()!.IsAbleToLoot(Ann));
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1)]
    public void ArrowsLieThereForWhoHasABow(bool hasBow, int expected)
    {
        var arrows = Make<AmmoType>("Arrows");
        var bow = Add(new WeaponItem { Name = "Bow", weaponType = new WeaponType { Name = "Bow", requireAmmoType = arrows } });
        // The bow only has to be in the bag. Without one the arrow doesn't drop, even at a rate of
        // 1.
        if (hasBow)
            Ann.NonEquipItems = [CharacterItem.Create(bow)];
        Beast.itemDropManager.randomItems = [new() { item = Add(new AmmoItem { Name = "Arrow", ammoType = arrows }), dropRate = 1, minAmount = 1, maxAmount = 1 }];
        Hit(Ann, Wolf, 5000);
        Assert.Equal(expected, Scenes.FindAll<ItemDropEntity>().Count());
    }

    /// <summary>Until one has all that travellers leave.</summary>
    [Theory]
    [InlineData("", "Hood")]
    [InlineData("Hood", "Gloves")]
    [InlineData("Hood Gloves", "Hood")]
    public void GearThatOneFindsIsNew(string owned, string found)
    {
        var (hood, gloves, bread) = (Add(new ArmorItem { Name = "Hood" }), Add(new ArmorItem { Name = "Gloves" }), Add(new GeneralItem { Name = "Bread" }));
        var table = new ItemDropTable { Name = "Remains" };
        // By chance alone it would be practically always the hood. When the gloves turn up, it is
        // because Ann has the hood and lacks the gloves. The bread has the same tiny rate and must
        // not be chosen, since it isn't gear. With both pieces owned, the rates decide again.
        table.randomItems = [
            new() { item = bread, dropRate = 1e-9f, minAmount = 1, maxAmount = 1 },
            new() { item = gloves, dropRate = 1e-9f, minAmount = 1, maxAmount = 1 },
            new() { item = hood, dropRate = 1, minAmount = 1, maxAmount = 1 },
        ];
        Beast.itemDropManager.itemDropTables = [table];
        // The row lists the owned names in one text, so an item is carried if its name occurs in
        // it.
        Ann.NonEquipItems = [.. new BaseItem[] { hood, gloves }.Where(item => owned.Contains(item.Name, StringComparison.Ordinal)).Select(item => CharacterItem.Create(item))];
        Hit(Ann, Wolf, 5000);
        Assert.Equal(found, GameInstance.Items[Assert.Single(Scenes.FindAll<ItemDropEntity>()).ItemDropData.dataId].Name);
    }

    [Theory]
    [InlineData(RewardGivenType.KillMonster, 60)]
    [InlineData(RewardGivenType.PlayerDead, 300)]
    public void ThingsLieThereForAWhile(RewardGivenType type, int seconds)
    {
        var drop = Drop(type);
        // Half-second steps up to one second before the end, 59 or 299 seconds, and then two
        // seconds more to get past it.
        Step((seconds - 1) * 2, 0.5);
        Assert.True(drop.Exists());
        Step(4, 0.5);
        Assert.False(drop.Exists());
    }

    [Fact]
    public void GoldOfTheMapCanBeTakenAgainAndAgain()
    {
        var purse = new GameObject("Purse") { PlaceNumber = 1_000_000 }.Add<GoldDropEntity>();
        Manager.Assets.RegisterSceneObjects();
        Manager.Assets.SpawnSceneObjects();
        // Set only once before the rounds, so the purse must bring its amount back by itself: two
        // rounds of 5 make the 10 gold at the end.
        purse.Amount = 5;
        for (var round = 1; round <= 2; round++)
        {
            Assert.True(purse.ProceedPickingUpAtServer(Ann, out _));
            Assert.False(purse.ProceedPickingUpAtServer(Ann, out _));
            // After 2.5 seconds the purse is still gone, and after 6 it lies there again.
            Step(10, 0.25);
            Assert.False(purse.Identity.IsSpawned);
            Step(14, 0.25);
            Assert.True(purse.Identity.IsSpawned);
        }
        Assert.Equal(10, Ann.Gold);
    }

    [Fact]
    public void WhatIsTakenLiesOnAFreePlaceAgain()
    {
        // Three places for at most three things, so the third and the replacement can each appear
        // only where nothing lies.
        var area = new Brevant.ItemDropArea
        {
            itemDropPoints =
                [.. Enumerable.Range(0, 3).Select(i => new GameObject("Place") { Transform = { Position = new Vector3(i * 5, 0, 20) } }.Transform)],
            itemDrops = [new() { ItemData = Fist, StartDropCount = 2, MaxDropCount = 3, DelaySpawn = 10 }],
        };
        area.Init();
        // Each Count lets time pass before it looks, so the order matters. About 9.5 seconds in
        // there are still two, and after 11.75 the delay of 10 is over and the third has appeared.
        Assert.Equal([2, 2, 3], [Count(0), Count(9), Count(2)]);
        Assert.True(Scenes.FindAll<ItemDropEntity>().First().ProceedPickingUpAtServer(Ann, out _));
        // The delay starts anew when something is taken: still two after 9.25 seconds, three again
        // after 11.5.
        Assert.Equal([2, 3], [Count(9), Count(2)]);

        int Count(int seconds)
        {
            // The extra quarter of a second gives the area a step to work in, even for Count(0).
            Step(seconds * 4 + 1, 0.25);
            return Scenes.FindAll<ItemDropEntity>().Count();
        }
    }

    [Fact]
    public void NothingHangsOnWhatStandsBesideTheDead()
    {
        var feet = Wolf.EntityTransform.Position;
        // The floor is 1 thick and its middle lies half of that below the feet, so its top is
        // level with them.
        Build("Floor", new Vector3(20, 1, 20), feet - new Vector3(0, 0.5f, 0));
        // The trunk stands on the floor, 1.5 high, and begins 0.3 from the wolf. A drop that came
        // to rest on it would be far above the 0.1 allowed.
        Build("Trunk", new Vector3(4, 1.5f, 1.4f), feet + new Vector3(0, 0.75f, 1));
        // Thirty tries, since a single drop might come down clear of the trunk and prove nothing.
        for (var i = 0; i < 30; i++)
            Assert.InRange(Drop().EntityTransform.Position.Y - feet.Y, -0.1f, 0.1f);

        static void Build(string name, Vector3 size, Vector3 middle)
        {
            var box = new GameObject(name).Add<Engine.Space.BoxCollider>();
            (box.Size, box.Transform.Position) = (size, middle);
        }
    }

    /// <summary>
    /// The last argument lists who may take the drop at once, here only Ann, and the others have to
    /// wait or share.
    /// </summary>
    private ItemDropEntity Drop(RewardGivenType type = RewardGivenType.KillMonster) =>
        ItemDropEntity.Drop(Wolf, type, CharacterItem.Create(Fist, 1, 2), [Ann.Id])!;
}
