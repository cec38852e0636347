/*
 * Checks talks with villagers from the server's side: what is shown, which answers are taken, what
 * may be bought and when a talk ends. The constructor builds Bea's four dialogs, puts her within
 * Ann's reach and gives Ann 100 gold. Tests then activate an NPC, answer through Choose and look
 * at Talk, at Ann's purse and pack, or at heard, which gathers each dialog shown and a null when
 * the talk ends. Answers are indexes into the menus or special constants, so the order of menus
 * and nodes matters to the tests.
 */
using Engine.Space;

namespace Living;

/// <summary>Ann before Bea, who greets, sells pots, sends people home, mends things and asks for help.</summary>
public class TalkTests : VillageTest
{
    private readonly NpcDialog greeting;
    private readonly NpcDialog wares;
    private readonly NpcDialog forge;
    private readonly NpcDialog home;
    private readonly NpcDialogGraph talk;
    private readonly NpcEntity bea;
    private readonly BaseItem pot;
    private readonly List<BaseNpcDialog?> heard = [];

    public TalkTests()
    {
        pot = Add(new GeneralItem { Name = "Pot", maxStack = 20 });
        greeting = new() { title = "Bea" };
        wares = new() { title = "Pots", type = NpcDialogType.Shop, sellItems = [new() { item = pot, sellPrice = 30 }] };
        forge = new() { title = "The forge", type = NpcDialogType.RefineItem, refineItemCancelDialog = greeting };
        home = new()
        {
            title = "Home",
            type = NpcDialogType.SaveRespawnPoint,
            saveRespawnMap = Make<MapInfo>("Hill"),
            confirmRequirement = new() { gold = 40 },
            saveRespawnConfirmDialog = greeting,
        };
        // Tests answer by position: 0 shop, 1 forge, 2 home, 3 goodbye. Home keeps its place 2
        // even while it is hidden from those below level 3.
        greeting.menus =
        [
            new() { title = "Show me", dialog = wares },
            new() { title = "Mend it", dialog = forge },
            new() { title = "I'll stay", dialog = home, showConditions = [new() { conditionType = NpcDialogConditionType.LevelMoreThanOrEqual, level = 3 }] },
            new() { title = "Bye", isCloseMenu = true, dialog = greeting },
        ];
        // A dialog's Id is the graph's name and its place in this list, so the forge is "Bea 2".
        // Reordering the nodes changes the ids that the walk expects.
        talk = new() { Name = "Bea", nodes = [greeting, wares, forge, home] };
        bea = Settle(new Vector3(1, 0, 1), talk);
        Ann.NpcAction.onShowNpcDialog += heard.Add;
        Ann.Gold = 100;
        Step(3);
    }

    private PlayerCharacterNpcActionComponent Talk => Ann.NpcAction;

    [Fact]
    public void AWalkThroughATalk()
    {
        Talk.CallServerNpcActivate(bea.ObjectId);
        Choose(1);
        Choose(NpcDialog.CANCEL_MENU_INDEX);
        Choose(0);
        Assert.Equal(["Bea 0", "Bea 2", "Bea 0", "Bea 1"], heard.Select(dialog => dialog!.Id));
        Talk.CallServerBuyNpcItem(0, 3);
        Step();
        // 3 pots at 30 each leave 100 - 90 = 10 gold.
        Assert.Equal((10, 3), (Ann.Gold, Ann.CountNonEquipItems(pot.DataId)));

        Talk.CallServerNpcActivate(bea.ObjectId);
        Choose(1);
        // Seeing the forge isn't enough: its service opens only once it is confirmed, and then for
        // refining but not for repairs.
        Assert.False(Talk.IsServed(NpcDialogType.RefineItem));
        Choose(NpcDialog.CONFIRM_MENU_INDEX);
        Assert.Equal((true, false), (Talk.IsServed(NpcDialogType.RefineItem), Talk.IsServed(NpcDialogType.RepairItem)));
        // With a full purse, only the distance can be the reason why the second purchase fails.
        // The first leaves 100 - 30 = 70 gold and makes 3 + 1 = 4 pots.
        Ann.Gold = 100;
        Talk.CallServerBuyNpcItem(0, 1); // whoever forges also sells what that takes
        Ann.Transform.Position = new Vector3(20, 0, 0);
        Step(2);
        Talk.CallServerBuyNpcItem(0, 1);
        Step();
        Assert.Equal((70, 4), (Ann.Gold, Ann.CountNonEquipItems(pot.DataId)));
        Assert.False(Talk.IsServed(NpcDialogType.RefineItem));
        Assert.Null(heard[^1]);
    }

    [Fact]
    public void DeathEndsATalk()
    {
        Talk.CallServerNpcActivate(bea.ObjectId);
        Fell(Ann);
        Ann.CurrentHp = 100;
        // The two heard are the greeting and the null that dying brought. Nobody had to close the
        // talk.
        Assert.Equal((2, true), (heard.Count, heard[^1] is null && Talk.Partner is null));
        Talk.CallServerNpcActivate(bea.ObjectId);
        Assert.Same(greeting, heard[^1]);
    }

    [Fact]
    public void NobodyBuysWhatHeCantPayOrCarryOrWasntOffered()
    {
        Talk.CallServerNpcActivate(bea.ObjectId);
        // The greeting is open but not the shop, so there is nothing on offer yet.
        Buy(0, 1);
        Choose(0);
        // Pots are the only ware, so 0 is the only index that exists.
        Buy(-1, 1);
        Buy(1, 1);
        Buy(int.MaxValue, 1);
        // 4 pots cost 120, more than the 100 that Ann has.
        Buy(0, 4);
        Buy(0, 21);
        Buy(0, 0);
        // In 32 bits, 30 times this wraps to 0, so a look at the price alone would let it through.
        Buy(0, int.MinValue);
        // 30 times this is 32 in 32 bits.
        Buy(0, 143165578);
        // With no slots at all, a pot that Ann can pay for must still be refused. Simple is put
        // back afterwards so that the later refusals can't be put down to a full pack.
        Game.inventorySystem = InventorySystem.LimitSlots;
        Game.baseSlotLimit = 0;
        Ann.ForceMakeCaches();
        Buy(0, 1);
        Game.inventorySystem = InventorySystem.Simple;
        Ann.ForceMakeCaches();
        Talk.CallServerHideNpcDialog();
        Buy(0, 1);
        Talk.CallServerNpcActivate(bea.ObjectId);
        Choose(0);
        Ann.Transform.Position = new Vector3(20, 0, 0);
        Step(2);
        Buy(0, 1);
        Assert.Equal((100, 0), (Ann.Gold, Ann.CountNonEquipItems(pot.DataId)));

        // The client's own checks are no help to the server.
        void Buy(int index, int amount)
        {
            // Looked up by name, so renaming ServerBuyNpcItem still compiles but breaks this test
            // when it runs.
            typeof(PlayerCharacterNpcActionComponent)
                .GetMethod("ServerBuyNpcItem", System.Reflection.BindingFlags.NonPublic | System.Reflection.BindingFlags.Instance)!
                .Invoke(Talk, [index, amount]);
            Step();
        }
    }

    [Fact]
    public void OnlyWhoStandsThereIsAnswered()
    {
        // The same talk held too far away, then a creature that isn't an NPC, then an id at the
        // very end of the range: none may open a dialog, and the answer that follows has nothing
        // to answer.
        var far = Settle(new Vector3(30, 0, 0), talk);
        Talk.CallServerNpcActivate(far.ObjectId);
        Talk.CallServerNpcActivate(Wolf.ObjectId);
        Talk.CallServerNpcActivate(uint.MaxValue);
        Choose(0);
        Assert.Null(Talk.CurrentNpcDialog);
        Talk.CallServerNpcActivate(bea.ObjectId);
        Choose(0);
        // Ann dies with the shop open. It must close to her, and of the three requests only hiding
        // the dialog may still be sent.
        Ann.CurrentHp = 0;
        Ann.Killed(Wolf.GetInfo());
        Assert.False(Talk.AccessingNpcShopDialog(out _));
        Assert.Equal((false, false, true), (Talk.CallServerNpcActivate(bea.ObjectId), Talk.CallServerBuyNpcItem(0, 1), Talk.CallServerHideNpcDialog()));
    }

    [Fact]
    public void OnlyWhatWasOfferedCanBeAnswered()
    {
        Talk.CallServerNpcActivate(bea.ObjectId);
        // There is no menu 200, so the answer is passed over and the greeting stays open. Menu 2
        // does exist, but its condition fails at Ann's level, and that ends the talk.
        Choose(200);
        Assert.Same(greeting, Talk.CurrentNpcDialog);
        Choose(2); // for those who have seen more
        Assert.Null(Talk.CurrentNpcDialog);

        Ann.Level = 3;
        Ann.Gold = 50;
        Ask(2, NpcDialog.CONFIRM_MENU_INDEX);
        Assert.Equal(("Hill", 10), (Ann.RespawnMapName, Ann.Gold));
        // The first stay cost 40 of 50 gold. The 10 left can't pay for another, so the talk ends
        // and nothing is taken.
        Ask(2, NpcDialog.CONFIRM_MENU_INDEX);
        Assert.Equal((null, 10), (Talk.CurrentNpcDialog, Ann.Gold));

        void Ask(params byte[] answers)
        {
            Talk.CallServerNpcActivate(bea.ObjectId);
            Array.ForEach(answers, Choose);
        }
    }

    [Fact]
    public void NobodyGetsAQuestThatHeCantHave()
    {
        var quest = Make<Quest>("Wolves");
        quest.requirement.minLevel = 5;
        GameInstance.AddQuests([quest]);
        var asking = new NpcDialog { title = "Wolves", type = NpcDialogType.Quest, quest = quest, questAcceptedDialog = greeting };
        var cal = Settle(new Vector3(-1, 0, 1), new() { Name = "Cal", nodes = [asking] });
        Talk.CallServerNpcActivate(cal.ObjectId);
        Choose(NpcDialog.QUEST_ACCEPT_MENU_INDEX);
        // A refused quest leaves the question open, so Ann can accept it in the same talk once she
        // has the level.
        Assert.Same(asking, Talk.CurrentNpcDialog);
        Ann.Level = 5;
        Assert.Equal([0, 1], Now(asking.FindChoices(Ann, cal)));
        Choose(NpcDialog.QUEST_ACCEPT_MENU_INDEX);
        Assert.Same(greeting, Talk.CurrentNpcDialog);

        // A finished quest is neither new nor in progress. Only being repeatable makes it new
        // again.
        Ann.Quests = [new() { dataId = quest.DataId, isComplete = true }];
        Assert.Equal((false, false), (Now(cal.HaveNewQuests(Ann)), Now(cal.HaveInProgressQuests(Ann))));
        quest.repeatType = QuestRepeatType.AnyTime;
        Assert.True(Now(cal.HaveNewQuests(Ann)));
        Ann.Quests = [new() { dataId = quest.DataId }];
        // The quest has no tasks, so it counts as in progress and as done at the same time.
        Assert.Equal((false, true, true), (Now(cal.HaveNewQuests(Ann)), Now(cal.HaveInProgressQuests(Ann)), Now(cal.HaveTasksDoneQuests(Ann))));
    }

    [Fact]
    public void NobodyIsOfferedTheBedThatHeHas()
    {
        greeting.menus = [new() { dialog = home, showConditions = [new() { conditionType = NpcDialogConditionType.CustomByScriptableObject, customConditionScriptableObject = new BedCondition { bed = home } }] }];
        Assert.Equal([0], Now(greeting.FindChoices(Ann, bea)));
        (Ann.RespawnMapName, Ann.RespawnPosition) = (home.saveRespawnMap!.Id, home.saveRespawnPosition);
        Assert.Empty(Now(greeting.FindChoices(Ann, bea)));
    }

    [Fact]
    public void ASlowAnswerIsWaitedForAndNoGoldIsOwed()
    {
        // Its answer stays open until the test gives one, which holds the server in the middle of
        // a choice.
        var thought = new SlowThought();
        greeting.menus[0].showConditions =
            [new() { conditionType = NpcDialogConditionType.CustomByScriptableObject, customConditionScriptableObject = thought }];
        DecreaseGoldDialogAction toll = new() { gold = 60 };
        wares.enterDialogActionOnServer = toll;
        // The toll of 60 is set in both places, yet Ann must end with 100 - 60 = 40 and not be
        // charged 120.
        wares.enterDialogActionsOnServer = [new DecreaseGoldDialogAction { gold = 60 }];
        Assert.Equal((true, false), (wares.Validate(), wares.Validate()));
        Talk.CallServerNpcActivate(bea.ObjectId);
        Choose(0);
        // Saying goodbye while the first choice is still being weighed must not count: the shop
        // opens all the same once the answer comes.
        Choose(3);
        Assert.Equal(100, Ann.Gold);
        thought.Answer.SetResult(true);
        Step(2);
        Assert.Equal((40, wares), (Ann.Gold, Talk.CurrentNpcDialog));
        greeting.menus[0].showConditions = [];
        Talk.CallServerNpcActivate(bea.ObjectId);
        Choose(0);
        // 40 gold can't pay the toll of 60, so the shop stays shut, the talk ends and the gold is
        // left alone.
        Assert.Equal((40, null), (Ann.Gold, Talk.CurrentNpcDialog));
    }

    /// <summary>
    /// For conditions that answer at once. Checking first means that a pending answer fails the
    /// test, where reading Result would block it.
    /// </summary>
    private static T Now<T>(Task<T> answer)
    {
        Assert.True(answer.IsCompleted);
        return answer.Result;
    }

    /// <summary>
    /// Steps before answering so that an earlier request has been dealt with, and after it so that
    /// the outcome can be read at once.
    /// </summary>
    private void Choose(byte answer)
    {
        Step();
        Talk.CallServerSelectNpcDialogMenu(answer);
        Step();
    }

    /// <summary>
    /// Position and graph are set before the spawn, so the NPC enters the village with its place
    /// and its talk. The steps after it come before any test speaks to the NPC.
    /// </summary>
    private NpcEntity Settle(Vector3 position, NpcDialogGraph graph)
    {
        var body = new GameObject(graph.Name);
        body.Transform.Position = position;
        body.Add<CapsuleCollider>();
        var npc = body.Add<NpcEntity>();
        npc.graph = graph;
        Manager.Assets.NetworkSpawn(npc.Identity);
        Step(3);
        return npc;
    }

    private sealed class SlowThought : BaseCustomNpcDialogCondition
    {
        public TaskCompletionSource<bool> Answer { get; } = new();

        /// <summary>
        /// Hands out the same task each time, so one SetResult answers everybody who has asked or
        /// will ask.
        /// </summary>
        public override Task<bool> IsPass(IPlayerCharacterData character) => Answer.Task;
    }
}
