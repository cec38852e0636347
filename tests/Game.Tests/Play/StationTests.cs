/*
 * Crafts, repairs and opens stations in the village and judges most of it by what is left in the
 * hero's bags. A Guardian is put into play before each test; the helpers hand him goods with Give,
 * set him beside a station with StandAt, send a recipe with Craft and read the stock with Count.
 * Craft returns nothing, so a refusal shows only as an unchanged stock. Distance matters: at 2 m
 * he is served, at 8 m he isn't.
 */
using Brevant;

namespace Play;

/// <summary>What the village's stations do for who stands at them.</summary>
public class StationTests : PlayTest
{
    public StationTests() => PlayAlone(NewCharacter("Guardian", "Ada"));

    [Fact]
    public void ACookGetsBetterAndSoDoHisMeals()
    {
        StandAt<CampfireEntity>();
        Give("RawMeat", 80);
        Give("Berries", 80);
        Give("Herb", 40);
        Give("water_bottle", 40);
        StepUntil(() => Station<CampfireEntity>().IsFire, "the fire doesn't burn");
        Craft<CampfireEntity>("CookStew", 10);
        // Each stew takes two pieces of meat and raises the skill by one: 10 leave 60 of 80, 30
        // more use up the rest, and the single one after that has nothing to cook from.
        Assert.Equal((10, 60, 10), (Hero.GetSkillLevel("Cooking"), Count("RawMeat"), Meals()));
        Craft<CampfireEntity>("CookStew", 30);
        Assert.Equal((40, 0, 40), (Hero.GetSkillLevel("Cooking"), Count("RawMeat"), Meals()));
        Craft<CampfireEntity>("CookStew", 1);
        Assert.Equal(40, Meals());

        // A stew may turn out as any of four dishes, so the tests rely on their sum.
        int Meals() => Count("ThinSoup") + Count("MeatStew") + Count("HeartyStew") + Count("HuntersFeast");
    }

    /// <summary>Lessons point at recipes by their places.</summary>
    [Fact]
    public void TheCampfiresRecipesKeepTheirPlaces()
    {
        var formulas = Station<CampfireEntity>().craftFormulas;
        string[] things =
            ["water_bottle", "roasted_chicken", "StoneBlade", "StonePickaxe", "StoneKnife", "StoneAxe", "wooden_spear", "Poultice", "basic_armor"];
        // things[i] is expected at formulas[places[i]]; places 1, 3 and 5 are left open. A recipe
        // inserted before these moves them and fails here.
        int[] places = [0, 2, 4, 6, 7, 8, 9, 10, 11];
        Assert.Equal(things, places.Select(place => formulas[place].ItemCraft.CraftingItem!.Id));
        // Here the place counts among the equipment recipes alone: 6 is the seventh of them.
        var wearable = formulas.Where(formula => formula.CategoryCraft == ECategoryItem.EQUIPMENT).ToArray();
        Assert.Equal("bag_basic_pouch", wearable[6].ItemCraft.CraftingItem!.Id);
    }

    [Fact]
    public void OreBecomesASword()
    {
        Give("IronOre", 10);
        Give("Log", 6);
        Give("Hide", 1);
        StandAt<FurnaceEntity>();
        Craft<FurnaceEntity>("BurnCharcoal", 5);
        Craft<FurnaceEntity>("SmeltIron", 5);
        // Five logs become the charcoal that five bars use up, with two ore to a bar: 6 logs leave
        // 1 and 10 ore leave 0.
        Assert.Equal((0, 5, 0, 1), (Count("IronOre"), Count("IronBar"), Count("Charcoal"), Count("Log")));
        StandAt<AnvilEntity>();
        var swords = Count("IronSword");
        Craft<AnvilEntity>("MakeSword", 1);
        Assert.Equal((swords + 1, 0), (Count("IronSword"), Count("IronBar")));
    }

    [Theory]
    [InlineData("SmeltIron", 0)]
    [InlineData("SmeltIron", -3)]
    [InlineData("SmeltIron", 1 << 30)]
    [InlineData("SmeltIron", 2)]
    [InlineData("MakeSword", 1)]
    public void NothingIsMadeOfNothing(string formula, int multiply)
    {
        // With two ore to a bar, 2 bars would need 4, and 1 << 30 bars 2^31, one more than an int
        // can hold, so a plain int product would turn negative and look affordable. MakeSword is
        // the anvil's recipe, sent to the furnace. In each case the stock has to stay whole.
        Give("IronOre", 2);
        Give("Charcoal", 1);
        StandAt<FurnaceEntity>();
        Craft<FurnaceEntity>(formula, multiply);
        Assert.Equal((2, 1, 0), (Count("IronOre"), Count("Charcoal"), Count("IronBar")));
    }

    [Fact]
    public void StationsServeNobodyFromAfar()
    {
        Give("Log", 1);
        // One log is enough for the recipe, so only the distance stands in the way.
        StandAt<FurnaceEntity>(8);
        Craft<FurnaceEntity>("BurnCharcoal", 1);
        Assert.Equal(1, Count("Log"));
    }

    [Fact]
    public void AnAnvilMendsSteelForItsPrice()
    {
        Give("SteelSword", 1);
        Give("IronBar", 2);
        Give("Charcoal", 1);
        Hero.Gold = 30;
        Hero.UserCash = 50;
        Sword().durability = 1;
        Assert.False(Hero.Building.CallServerRepairItem(Station<AnvilEntity>().ObjectId, Place()));
        StandAt<AnvilEntity>();
        Hero.Building.CallServerRepairItem(Station<AnvilEntity>().ObjectId, Place());
        Step(3);
        // The price was 5 gold, one bar and one charcoal. The first call, made before he went to
        // the anvil, cost nothing.
        Assert.Equal((25, 1, 0), (Hero.Gold, Count("IronBar"), Count("Charcoal")));
        Assert.Equal(Sword().GetMaxDurability(), Sword().durability);

        Sword().durability = 1;
        // A bar is left but no charcoal, so the ordinary repair is refused. The quick one takes 20
        // of the 50 cash and leaves the gold alone.
        Assert.False(Hero.Building.CallServerRepairItem(Station<AnvilEntity>().ObjectId, Place()));
        Hero.Building.CallServerQuickRepairItem(Station<AnvilEntity>().ObjectId, Place());
        Step(3);
        Assert.Equal((25, 30, Sword().GetMaxDurability()), (Hero.Gold, Hero.UserCash, Sword().durability));

        // Looks the sword up anew on each call. CharacterItem is a class, so setting durability on
        // the result changes the item itself.
        CharacterItem Sword() => Hero.NonEquipItems[Place()];
        int Place() => Hero.NonEquipItems.ToList().FindIndex(item => item.NotEmptySlot() && item.GetItem()!.Id == "SteelSword");
    }

    [Fact]
    public void AStationIsUsedWithAKeyAndWithTheButtonAboveIt()
    {
        var opened = new List<StationType>();
        Action closed = () => { };
        var left = 0;
        // The events are static and outlive the test, so the finally block takes the handlers off
        // even after a failed assertion. Removing Leave before it was added does nothing.
        ClientCraftingActions.onOpenCraftStation += Open;
        try
        {
            StandAt<AnvilEntity>();
            var anvil = Station<AnvilEntity>();
            Assert.Contains(anvil, Hero.GetInChildren<DetectiveBuilding>()!.BuildingEntityList);
            anvil.OnActivate();
            StepUntil(() => Button() is not null, "there is no button");
            Assert.False(Button()!.GameObject.ActiveInHierarchy);
            closed();
            Assert.True(Button()!.GameObject.ActiveInHierarchy);
            Button()!.OnTouch();
            closed();
            // Counting starts here: the first move out to 8 m makes one, and the second, after he
            // has opened the anvil from 4 m, makes two.
            ClientCraftingActions.onLeaveCraftStation += Leave;
            StandAt<AnvilEntity>(8);
            Assert.False(Button()!.GameObject.ActiveInHierarchy);
            StandAt<AnvilEntity>(4);
            anvil.OnActivate();
            StandAt<AnvilEntity>(8);
            Assert.Equal(2, left);

            ClickWorldSpace? Button() => anvil.GameObject.GetAllInChildren<ClickWorldSpace>(true).FirstOrDefault();
        }
        finally
        {
            ClientCraftingActions.onOpenCraftStation -= Open;
            ClientCraftingActions.onLeaveCraftStation -= Leave;
        }
        Assert.Equal([StationType.Anvil, StationType.Anvil, StationType.Anvil], opened);

        void Leave(CraftStationEntity station) => left += station is AnvilEntity ? 1 : 0;

        void Open(CraftStationEntity station, StationType type, Action onCompleted)
        {
            opened.Add(type);
            closed = onCompleted;
        }
    }

    /// <summary>Beside the village's fire there are places where one may light one.</summary>
    private static T Station<T>() where T : CraftStationEntity => Scenes.FindAll<T>().Single(station => station is not CampfireEntity { isAlwaysOn: false });

    /// <summary>
    /// Station throws unless exactly one station matches; of the campfires only those that are
    /// always on count. The ten steps give the world time to notice where he now stands.
    /// </summary>
    private static void StandAt<T>(float distance = 2) where T : CraftStationEntity
    {
        Hero.Teleport(Station<T>().EntityTransform.Position + new Vector3(0, 0, distance), Quaternion.Identity, false);
        Step(10);
    }

    private static void Craft<T>(string formula, int multiply) where T : CraftStationEntity
    {
        Hero.Building.CallServerCraftItemByCraftStation(Station<T>().ObjectId, BaseGameData.MakeDataId(formula), multiply);
        Step(3);
    }

    private static void Give(string item, int amount) =>
        Hero.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId(item)], 1, amount));

    private static int Count(string item) => Hero.CountNonEquipItems(BaseGameData.MakeDataId(item));
}
