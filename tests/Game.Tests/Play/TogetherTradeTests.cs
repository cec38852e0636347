/*
 * Plays a host in the test and lets guests join through Invite, each driven by text orders given
 * to Tell. Indexing a guest reads what he last reported under a subject, while his Character is
 * the entity that the test sets up and inspects directly. So a test waits with Until for the
 * guest's own report, then compares gold, items or quests on the Character. The tests cover
 * talking, shopping, quests, trade, stalls and duels, and several also send false requests and
 * check that nothing was gained.
 */
namespace Play;

/// <summary>What friends give, sell and owe each other.</summary>
public sealed class TogetherTradeTests : TogetherTest
{
    [Fact]
    public void WhoComesRunningIsHeardAtHisFirstWord()
    {
        Host();
        Line = new(0.25, 0.05, 0.02, 7);
        var guest = Invite("Guardian", "Bob");
        var mira = Scenes.FindAll<NpcEntity>().First(npc => npc.Identity.IsSpawned && npc.EntityTitle.StartsWith("Mira", StringComparison.Ordinal)).EntityTransform;
        // He starts twelve units in front of her, so he has to run before he can greet her.
        guest.Character!.Teleport(mira.Position + mira.Forward * 12, Quaternion.Identity, false);
        guest.Tell("run and greet");
        // Waits for any talk at all instead of the right one, so that a wrong first answer shows
        // in the Assert. Live goes on for a while before it, and a second answer to the same
        // greeting would show there too.
        Until(() => guest["talk"] is not null, "he doesn't greet her");
        Live(1);
        Assert.Equal("Mira 0", guest["talk"]);
    }

    [Fact]
    public void AGuestBuysAtTheMarketAndALiarGetsNothing()
    {
        Host();
        Line = new(0.05, 0.05, 0.02, 5);
        var guest = Invite("Guardian", "Bob");
        guest.Character!.Gold = 100;
        var merchant = Scenes.FindAll<NpcEntity>().Single(npc => npc.Graph!.Name == "Mira");
        guest.Character.Teleport(merchant.EntityTransform.Position + merchant.EntityTransform.Forward * 1.5f, Quaternion.Identity, false);
        guest.Tell("talk");
        Until(() => guest["talk"] == "Mira 0", "nobody greets him");
        // The answer is a place in the menu, looked up in the dialog graph by its Shop type, so
        // reordering the menus doesn't break the test.
        guest.Tell($"answer {Array.FindIndex(((NpcDialog)merchant.StartDialog!).menus, menu => menu.dialog is NpcDialog { type: NpcDialogType.Shop })}");
        Until(() => guest["talk"] == "Mira 1", "he sees no wares");
        // Counted just before he buys, since he may own things already. The purchase costs 15 of
        // his 100 gold and brings three items, hence 85 and owned + 3.
        var owned = Owned();
        guest.Tell("buy");
        Until(() => guest["gold"] == "85", "he buys nothing");
        Assert.Equal((85, owned + 3), (guest.Character.Gold, Owned()));

        // From 1.5 units away he is put 9 away, which must end the talk. The lies that follow are
        // then told without any open dialog.
        guest.Character.Teleport(merchant.EntityTransform.Position + merchant.EntityTransform.Forward * 9, Quaternion.Identity, false);
        Until(() => guest["talk"] == "nothing", "she goes on talking when he has gone");
        guest.Tell("lie");
        // The lies are counted by the guest himself. Without waiting for more than five, the next
        // check could pass before any had been told.
        Until(() => guest["lies"] is { } lies && int.Parse(lies) > 5, "he doesn't lie");
        Assert.Equal((85, owned + 3, null), (guest.Character.Gold, Owned(), guest.Character.NpcAction.CurrentNpcDialog));
        Assert.Equal("0", guest["errors"]);

        // Adds up amounts and not slots, so three things in one stack count as three.
        int Owned() => guest.Character.NonEquipItems.Sum(item => item.amount);
    }

    [Fact]
    public void AGuestIsPaidForWhatHeDoesAndALiarForNothing()
    {
        Host();
        Line = new(0.05, 0.05, 0.02, 5);
        var guest = Invite("Guardian", "Bob");
        var hanna = Scenes.FindAll<NpcEntity>().Single(npc => npc.Graph!.Name == "Hanna");
        var hello = (NpcDialog)hanna.StartDialog!;
        var soup = GameInstance.Quests[BaseGameData.MakeDataId("ThreeChickens")];
        guest.Character!.Teleport(hanna.EntityTransform.Position + hanna.EntityTransform.Forward * 1.5f, Quaternion.Identity, false);
        // The same quest stands in Hanna's menu under different conditions: first to take it,
        // later to hand it in.
        Ask(NpcDialogConditionType.QuestNotStarted);
        guest.Tell($"answer {NpcDialog.QUEST_ACCEPT_MENU_INDEX}");
        Until(() => guest["quests"] == "ThreeChickens", "he gets no quest");
        guest.Character.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("RawChicken")], 1, 3));
        // Read after the chickens are given and before the quest is handed in, so only the reward
        // can make a difference.
        var gold = guest.Character.Gold;
        Ask(NpcDialogConditionType.QuestTasksCompleted);
        guest.Tell($"answer {NpcDialog.QUEST_COMPLETE_MENU_INDEX}");
        // This quest lets him choose a reward, so it stays open until he has named one. Choosing
        // earlier would find nothing to answer.
        Until(() => guest.Character.NpcAction.CompletingQuest == soup, "nobody asks what he wants for it");
        guest.Tell("choose the second");
        Until(() => guest["quests"] == "ThreeChickens done", "it isn't done");
        Assert.Equal((gold + soup.rewardGold, 1, 0),
            (guest.Character.Gold, guest.Character.CountNonEquipItems("ThinSoup"), guest.Character.CountNonEquipItems("RawChicken")));

        // Lessons that only talk end when the pupil says so, once.
        var (owned, others) = (Sum(guest.Character), Sum(Hero));
        guest.Tell("claim quests");
        Until(() => guest["lies"] is { } lies && int.Parse(lies) > 4, "he doesn't lie");
        guest.Tell("rest");
        Until(() => guest["quests"]!.Contains("WheatForOdo"), "what he may have he can have from afar");
        // ThreeChickens is left out because its reward is already in the expected sum. What
        // remains are the quests he got by claiming.
        var claimed = guest.Character.Quests.Where(quest => quest.isComplete).Select(quest => quest.GetQuest()!).Except([soup]).ToList();
        // A claimed quest may be complete only if it asks for no task; one with work to do must
        // have been refused.
        Assert.All(claimed, quest => Assert.Empty(quest.GetTasks(0)));
        // Each reward counts once, however often he claimed it: a second payment would raise the
        // gold above this sum. The items must not change at all.
        Assert.Equal((gold + soup.rewardGold + claimed.Sum(quest => quest.rewardGold), owned), (guest.Character.Gold, Sum(guest.Character)));
        // The host's own hero must not get quests or items through the claims of a guest.
        Assert.Equal((0, others), (Hero.Quests.Count, Sum(Hero)));
        Assert.Equal("0", guest["errors"]);

        // Begins a new talk with Hanna and answers with the menu that leads to this quest under
        // the given condition. He must stand near her. Single expects exactly one condition on
        // each menu of the quest and throws otherwise.
        void Ask(NpcDialogConditionType when)
        {
            guest.Tell("talk");
            Until(() => guest["talk"] == "Hanna 0", "nobody greets him");
            var place = Array.FindIndex(hello.menus, menu => menu.dialog is NpcDialog { quest: { } quest } && quest == soup && menu.showConditions!.Single().conditionType == when);
            guest.Tell($"answer {place}");
            Until(() => guest["talk"] != "Hanna 0", "she doesn't tell about it");
        }

        static int Sum(BasePlayerCharacterEntity player) => player.NonEquipItems.Sum(item => item.amount);
    }

    [Fact]
    public void GuestsTradeFightAndSell()
    {
        Host();
        Line = new(0.05, 0.05, 0.02, 5);
        var (bob, cyd) = (Invite("Guardian", "Bob"), Invite("Hunter", "Cyd"));
        Gather(Hero.EntityTransform.Position);
        foreach (var guest in (GuestProcess[])[bob, cyd])
        {
            guest.Character!.IsImmune = true;
            guest.Character.Gold = 100;
            // Replaces the whole bag, so that both begin with five loaves and 100 gold and the
            // sums below are exact.
            guest.Character.NonEquipItems = [CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("Bread")], 1, 5)];
        }
        Until(() => bob["Cyd"] is not null && cyd["Bob"] is not null, "they don't see each other");

        bob.Tell("ask to trade");
        Until(() => cyd.Character!.Dealing.DealingCharacter == bob.Character, "nobody asks");
        cyd.Tell("accept");
        // The message is a function, so it shows the state at the time of failure and not the one
        // before the wait.
        Until(() => bob["trade"] == "Dealing Cyd: 0 and 0 for 0 and 0", () => $"no trade begins: {bob["trade"]}");
        bob.Tell("offer");
        // Each sees his own offer first and the other's second. Bob offers one loaf and 30 gold,
        // so afterwards he has 70 gold and four loaves, Cyd 130 and six.
        Until(() => cyd["trade"] == "Dealing Bob: 0 and 0 for 1 and 30", () => $"the offer isn't seen: {cyd["trade"]}");
        bob.Tell("agree");
        cyd.Tell("agree");
        Until(() => (bob["gold"], cyd["gold"]) == ("70", "130"), "nothing changes hands");
        Assert.Equal((4, 6), (Bread(bob), Bread(cyd)));
        // Both must have left the trade before Cyd opens his stall.
        Until(() => bob["trade"]!.StartsWith("None") && cyd["trade"]!.StartsWith("None"), "the trade doesn't end");

        cyd.Tell("sell");
        Until(() => cyd.Character!.Get<PlayerCharacterVendingComponent>()!.Data.isStarted, "no stall opens");
        bob.Tell("buy from the stall");
        // One loaf for 20 gold: 70 becomes 50 and 130 becomes 150, and both have five loaves
        // again.
        Until(() => (bob["gold"], cyd["gold"]) == ("50", "150"), "nobody buys");
        Assert.Equal((5, 5), (Bread(bob), Bread(cyd)));

        EndSafeAreas();
        cyd.Tell("challenge");
        Until(() => bob.Character!.Dueling.DuelingCharacter == cyd.Character, "nobody challenges");
        bob.Tell("accept");
        Until(() => (bob["duel"], cyd["duel"]) == ("fights Cyd", "fights Bob"), "no duel begins");
        // Who has been out of sight is still the opponent.
        cyd.Tell("rest");
        bob.Tell("rest");
        var place = cyd.Character!.EntityTransform.Position;
        // Moves him 100 units along X, back towards the lower side if he stands beyond 120: from
        // 150 to 50, but from 40 to 140.
        cyd.Character.Teleport(place + new Vector3(place.X > 120 ? -100 : 100, 0, 0), Quaternion.Identity, false);
        // The duel goes on, but the name is empty as long as Bob can't see Cyd.
        Until(() => bob["duel"] == "fights ", "they see each other from everywhere");
        cyd.Character.Teleport(place, Quaternion.Identity, false);
        Until(() => (bob["duel"], cyd["duel"]) == ("fights Cyd", "fights Bob"), "they don't know each other any more");
        cyd.Kill();
        Until(() => bob["duel"] == "lost by Cyd", () => $"who leaves doesn't lose: {bob["duel"]}");
        // Only Bob is asked, since Cyd's process has been killed.
        Assert.Equal("0", bob["errors"]);

        static int Bread(GuestProcess guest) => guest.Character!.CountNonEquipItems("Bread");
    }

    [Fact]
    public void AChangedClientGainsNothing()
    {
        Host();
        var (liar, victim) = (Invite("Guardian", "Bob"), Invite("Hunter", "Cyd"));
        Gather(Hero.EntityTransform.Position);
        Until(() => liar["Cyd"] is not null, "he doesn't see his victim");
        BasePlayerCharacterEntity[] all = [Hero, liar.Character!, victim.Character!];
        // Wealth is kept as text, so gold, cash, group, guild and items are compared at once for
        // all three, the host's hero included.
        var before = all.Select(Wealth).ToArray();
        liar.Tell("lie to players");
        Live(3);
        victim.Tell("accept");
        // Shows that a trade really is open before the second Live, so the unchanged wealth isn't
        // merely due to there being none.
        Until(() => liar.Character!.IsDealing, "the liar can't even trade");
        Live(3);
        Assert.Equal(before, all.Select(Wealth));
        Assert.Equal("0", victim["errors"]);

        // The items are listed in the order of the bag, so even a changed order would fail; empty
        // slots don't count.
        static string Wealth(BasePlayerCharacterEntity player) =>
            $"{player.Gold} and {player.UserGold} in group {player.PartyId} {player.GuildId}: {string.Join(", ", player.NonEquipItems.Where(item => item.NotEmptySlot()).Select(item => $"{item.GetItem()!.Id} {item.amount}"))}";
    }
}
