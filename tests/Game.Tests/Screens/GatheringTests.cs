/*
 * Leads the hero to trees, bushes and things on the ground and checks that the key shown there is
 * the one that works. The long test goes through the quests, sends him off with Errand, reads
 * Hints, presses with Work and gathers faults, so that one run names each quest that fails. The
 * others look at single cases: a bush, a tree felled with the key held or after being led there,
 * and a thing lying beside a trunk. They share the static hero, so each sets up his place and
 * tools before it looks.
 */
using Brevant;
using Engine.Devices;
using Engine.Widgets;

namespace Screens;

/// <summary>Whoever is led to what a quest asks for is told the key that takes it.</summary>
public class GatheringTests : ScreenTest
{
    /// <summary>
    /// Used twice: to fill the bag, and as the order in which TakeToolFor tries them.
    /// </summary>
    private static readonly string[] tools = ["WoodAxe", "StonePickaxe"];

    /// <summary>
    /// Read anew at each use. Exactly one WorkHint must exist, and caps that are hidden, themselves
    /// or through a parent, don't count, so the list may be empty.
    /// </summary>
    private static List<string> Hints =>
        [.. Scenes.FindAll<WorkHint>().Single().GameObject.GetAllInChildren<KeyCap>().Where(cap => cap.GameObject.ActiveInHierarchy)
            .Select(cap => cap.GameObject.GetInChildren<Label>()!.Text)];

    [Fact]
    public void TheWayToWhatQuestsWantEndsWhereItsKeyIsShownAndWorks()
    {
        Enter();
        Hero.Level = 30;
        Hero.IsImmune = true;
        foreach (var tool in tools)
            Hero.IncreaseItems([CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId(tool)])]);
        EndBeasts();
        var portal = Scenes.FindAll<WarpPortalEntity>().Single().Transform.Position;
        List<string> faults = [];
        HashSet<Key> used = [];
        foreach (var quest in GameInstance.Quests.Values.OrderBy(quest => quest.Id))
        {
            var tasks = quest.GetTasks(0);
            // The first task of either kind stands for the quest; the index is needed again to ask
            // for its progress. It is -1 if there is none, and the quest is skipped, as it is when
            // the wanted item is made at a fire.
            var index = Array.FindIndex(tasks, task => task.taskType is QuestTaskType.Harvest or QuestTaskType.CollectItem);
            if (index < 0 || tasks[index].itemAmount.item is { } made && Materials.IsMadeAtFire(made))
                continue;
            var entry = new CharacterQuest { dataId = quest.DataId };
            // One quest at a time, so that no other quest can account for the hint or the
            // progress.
            Hero.Quests = [entry];
            if (QuestPlaces.Of(entry).Place is not { } place || place == portal) // that leads to another land
                continue;
            // He starts 9 short of the place, so that Errand has to bring him there.
            Hero.Teleport(Errand.FindGround(place + new Vector3(0, 0, -9)), Quaternion.Identity, true);
            Step(20);
            Errand.Go(QuestPlaces.Of(entry));
            var controller = (BrevantCharacterController)BasePlayerCharacterController.Singleton!;
            // Stops as soon as he has something to take or to work on, and gives up after 300
            // steps.
            for (var i = 0; i < 300 && controller.SelectedGameEntity is not (ItemDropEntity or HarvestableEntity); i++)
                Step();
            if (controller.SelectedGameEntity is not { } thing)
            {
                faults.Add($"{quest.Id}: he is led to nothing");
                continue;
            }
            Step(20);
            // G takes what lies there and plants at hand. Other things to harvest need a tool and
            // V.
            var key = Key.G;
            if (thing is HarvestableEntity work && controller.FindPlantAtHand() is null)
            {
                // Checked before the tool is taken: unless he already holds it, the hint must name
                // I, the key of the bag.
                if (!Tools.IsInHandFor(work, Hero) && !Hints.Contains("I"))
                    faults.Add($"{quest.Id}: nothing leads to the tool for {thing.Title}");
                TakeToolFor(work);
                key = Key.V;
            }
            // The key is pressed only if it is shown, so a quest yields either a wrong hint or a
            // key without effect. For things to harvest, a blow that lands is enough; otherwise
            // the quest's progress must rise above 0.
            if (!Hints.Contains(key.ToString()))
                faults.Add($"{quest.Id}: at {thing.Title} he reads '{string.Join(' ', Hints)}'");
            else if (!Work(key, () => IsStruck(thing) || entry.GetProgress(Hero, index, out _) > 0))
                faults.Add($"{quest.Id}: {key} doesn't take {thing.Title}");
            used.Add(key);
        }
        Assert.Empty(faults);
        // Both G and V must have come up, else the loop could pass without having met one of the
        // two kinds.
        Assert.Equal(2, used.Count);
    }

    /// <summary>It looks like those whose berries lie on the ground.</summary>
    [Fact]
    public void ABushThatTakesASkillIsPickedWithTheSameKey()
    {
        Enter("Hunter");
        EndBeasts();
        StepUntil(() => Scenes.FindAll<HarvestableEntity>().Any(IsBush), "no bush grows", 60);
        var bush = Scenes.FindAll<HarvestableEntity>().First(IsBush);
        // Clears the ground within 6 of the bush, so that G can't mean a thing lying there and the
        // berries must come from the bush. The array is filled before the first is destroyed, so
        // the search doesn't run on while things vanish.
        foreach (var drop in Scenes.FindAll<ItemDropEntity>().Where(drop => Vector3.Distance(drop.EntityTransform.Position, bush.EntityTransform.Position) < 6).ToArray())
            drop.NetworkDestroy();
        Hero.Teleport(bush.EntityTransform.Position + new Vector3(0, 0, -1.3f), Quaternion.Identity, false);
        Step(20);
        // The whole list is compared, so a second key shown beside G would fail too.
        Assert.Equal(["G"], Hints);
        Press(Key.G);
        StepUntil(() => Hero.CountNonEquipItems("Berries") > 0, "he doesn't pick it");

        static bool IsBush(HarvestableEntity plant) => plant.Harvestable.Id == "BerryBushes";
    }

    [Fact]
    public void WhoHoldsTheKeyFellsTheTree()
    {
        Enter();
        EndBeasts();
        StepUntil(() => Scenes.FindAll<HarvestableEntity>().Any(IsOak), "no oak grows", 60);
        var oak = Scenes.FindAll<HarvestableEntity>().First(IsOak);
        Hero.EquipWeapons = new() { rightHand = CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("WoodAxe")]) };
        Hero.Teleport(oak.EntityTransform.Position + new Vector3(0, 0, -1.3f), Quaternion.Identity, false);
        Step(20);
        // Held and not pressed, since the blows must go on by themselves until the tree is down.
        Keyboard.Set(Key.V, true);
        StepUntil(() => oak.IsHideOrDead(), "he strikes once", 60);
        Keyboard.Set(Key.V, false);
    }

    /// <summary>Also from the saddle, with a sword in hand, and with a hen before him.</summary>
    [Theory]
    [InlineData("Guardian", false)]
    [InlineData("Guardian", true)]
    [InlineData("Hunter", true)]
    public void WhoIsLedToATreeFellsItWithTheAttackKey(string className, bool isRiding)
    {
        Enter(className);
        EndBeasts();
        Hero.Level = 9;
        StepUntil(() => Scenes.FindAll<HarvestableEntity>().Any(IsOak), "no oak grows", 60);
        var oak = Scenes.FindAll<HarvestableEntity>().First(IsOak);
        // The axe goes into the bag and not into the hand, so the attack key has to see to the
        // tool as well.
        Hero.IncreaseItems([CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("WoodAxe")])]);
        Hero.Teleport(Errand.FindGround(oak.EntityTransform.Position + new Vector3(0, 0, -9)), Quaternion.Identity, true);
        Step(20);
        if (isRiding)
        {
            Hero.IncreaseItems([CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("Saddle")])]);
            // The saddle is used from its place in the bag, which is why it is added first and
            // then looked up.
            Hero.CallServerUseItem(Hero.IndexOfNonEquipItem(BaseGameData.MakeDataId("Saddle")));
            StepUntil(() => Hero.PassengingVehicleEntity is MountEntity, "no horse comes");
        }
        // The condition admits this one oak, so other things near the way can't become the goal.
        Errand.GoNear(oak.EntityTransform.Position, thing => thing == oak);
        var controller = (BrevantCharacterController)BasePlayerCharacterController.Singleton!;
        StepUntil(() => controller.SelectedGameEntity == oak, "he is led to nothing");
        // The hen appears after the oak was chosen, 2 ahead and 2 to the side, where a blow or a
        // new choice might go to her.
        var hen = Put("Chicken", Errand.FindGround(Hero.EntityTransform.Position + Hero.EntityTransform.Forward * 2 + new Vector3(2, 0, 0)));
        Step(20);
        Press(Key.V);
        StepUntil(() => oak.IsHideOrDead(), "he doesn't fell it", 60);
        // The hen is unhurt, and he no longer rides: with the saddle, he must have got off to fell
        // the tree.
        Assert.Equal((hen.MaxHp, false), (hen.CurrentHp, Hero.PassengingVehicleEntity.Exists()));
    }

    /// <summary>A blow hits a tree from further away than its trunk is wide.</summary>
    [Theory]
    [InlineData(-1, 0)]
    [InlineData(0.9f, 0.9f)]
    public void AClickOnWhatLiesBesideATreeMeansIt(float aside, float behind)
    {
        Enter();
        EndBeasts();
        StepUntil(() => Scenes.FindAll<HarvestableEntity>().Any(IsOak), "no oak grows", 60);
        var oak = Scenes.FindAll<HarvestableEntity>().First(IsOak).EntityTransform.Position;
        var controller = (BrevantCharacterController)BasePlayerCharacterController.Singleton!;
        // He stands 5 before the trunk on the z axis. The bread lies either 1 to the side or 0.9
        // to the side and 0.9 beyond it, about 1.27 from its middle.
        Hero.Teleport(Errand.FindGround(oak + new Vector3(0, 0, -5)), Quaternion.Identity, false);
        controller.FollowCamera!.yRotation = 0;
        var bread = CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("Bread")]);
        // Dropped by the hero and then moved, because this way of dropping takes him and not a
        // place.
        var drop = ItemDropEntity.Drop(Hero, RewardGivenType.KillMonster, bread, [Hero.Id])!;
        drop.Transform.Position = Errand.FindGround(oak + new Vector3(aside, 0, behind));
        Step(40);
        // Aims 0.12 above the ground where the bread lies, and turns that point into the pixel for
        // the mouse.
        var pixel = Engine.Pictures.Camera.Main!.WorldToScreen(drop.Transform.Position + new Vector3(0, 0.12f, 0));
        Mouse.MoveTo(new(pixel.X, pixel.Y));
        Step(2);
        Assert.Same(drop, controller.FindPointed(out _));
    }

    private static bool IsOak(HarvestableEntity plant) => plant.Harvestable.Id == "OakTree";

    private static void TakeToolFor(HarvestableEntity work)
    {
        foreach (var tool in tools)
        {
            // Asked before each change, so a fitting tool stays in hand. For a rock, the axe is
            // tried first and then the pickaxe, after which the loop ends without asking again.
            if (Tools.IsInHandFor(work, Hero))
                return;
            Hero.EquipWeapons = new() { rightHand = CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId(tool)]) };
            Step(10);
        }
    }

    // What it gives in the end is a matter of chance.
    private static bool IsStruck(BaseGameEntity thing) => thing is HarvestableEntity work && (!work.Exists() || work.CurrentHp < work.MaxHp);

    /// <summary>
    /// Up to five presses, each with 20 steps for the blow. It asks before each press, so nothing
    /// is struck once it is done, and again at the end, so the fifth press counts too.
    /// </summary>
    private static bool Work(Key key, Func<bool> isDone)
    {
        for (var i = 0; i < 5 && !isDone(); i++)
        {
            Press(key);
            Step(20);
        }
        return isDone();
    }
}
