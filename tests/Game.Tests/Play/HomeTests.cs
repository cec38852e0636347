/*
 * Checks what a home costs, how long its rooms take, and that its state outlives restarts, kills
 * and a wrong clock. The tests send the hero's requests through small helpers that also step the
 * game, and let building time pass by moving the offset of a shared clock. ComeBack and BeKilled
 * stop the host and enter again with the saved character, so what is asserted afterwards comes
 * from the save. Rooms can be built only once the home has been activated.
 */
using Engine.Storage;


namespace Play;

public class HomeTests : PlayTest
{
    private readonly MovedTime time = new(TimeSpan.Zero);

    public HomeTests()
    {
        // The clock is replaced before the game is entered, so no time of the real one gets into
        // what is saved.
        Time.Provider = time;
        Enter(NewCharacter("Guardian", "Ada"));
        (Hero.Level, Hero.Gold) = (5, 1000);
        Hero.IncreaseItems(CharacterItem.Create(Item("oak_wood"), 1, 5));
        Hero.IncreaseItems(CharacterItem.Create(Item("flint"), 1, 5));
    }

    [Fact]
    public void RoomsTakeWhatTheyCostAndTheirTimeAlsoWhileNobodyPlays()
    {
        Supply();
        Build("hs_kitchen");
        Assert.Equal(0, Hero.BuildRoomId); // not before there is a house

        Hero.CallServerToActivateHomeSystem(false);
        Step(5);
        // The house has taken 50 of the 1000 gold and all five pieces of oak_wood.
        Assert.Equal((1, 950, 0), (Level("hs_house"), Hero.Gold, Hero.CountNonEquipItems("oak_wood")));

        var food = Amount("HomeFood");
        Build("hs_kitchen");
        Build("hs_library"); // one after the other
        // The library's request changes nothing while the kitchen is under way: only the kitchen's
        // 20 food are gone.
        Assert.Equal((Id("hs_kitchen"), food - 20), (Hero.BuildRoomId, Amount("HomeFood")));
        // No time has passed on the clock, so this report comes too early and must not finish the
        // room.
        Report();
        Assert.Equal(0, Level("hs_kitchen"));

        ComeBack();
        Assert.Equal(Id("hs_kitchen"), Hero.BuildRoomId);
        time.Offset += TimeSpan.FromSeconds(40);
        Report();
        Assert.Equal((1, 0), (Level("hs_kitchen"), Hero.BuildRoomId));
        // A second report for the same room must not raise it again.
        Report();
        Assert.Equal(1, Level("hs_kitchen"));

        ComeBack();
        Assert.Equal((1, 0), (Level("hs_kitchen"), Hero.BuildRoomId));
        Build("hs_kitchen"); // not beyond the house
        Build("hs_house"); // and not before all rooms are there
        Assert.Equal(0, Hero.BuildRoomId);
    }

    [Fact]
    public void AClockThatWasAheadHoldsUpNoRoom()
    {
        Supply();
        Hero.CallServerToActivateHomeSystem(false);
        Step(5);
        // The room is begun under a clock 400 days ahead, so once that is set right its beginning
        // lies in the future. It must still be done 40 seconds later, even with another return at
        // 20 seconds.
        time.Offset = TimeSpan.FromDays(400);
        Build("hs_kitchen");
        time.Offset = TimeSpan.Zero;
        ComeBack();
        time.Offset = TimeSpan.FromSeconds(20);
        ComeBack();
        time.Offset = TimeSpan.FromSeconds(40);
        Report();
        Assert.Equal((1, 0), (Level("hs_kitchen"), Hero.BuildRoomId));
    }

    [Fact]
    public void AHouseGrowsRoomByRoomThoughTheProgramIsKilledEachTime()
    {
        Hero.Level = 20;
        Hero.CallServerToActivateHomeSystem(false);
        Step(5);
        // Sorting gives the rooms the same order on each run.
        var rooms = GameInstance.Skills.Values.OfType<HomeSkill>().Where(skill => skill.Id != "hs_house").Select(skill => skill.Id).Order().ToArray();
        Assert.Equal(12, rooms.Length);
        // The house last: it waits for all the rooms.
        foreach (var skill in (string[])[.. rooms, "hs_house"])
        {
            // Gold and supplies are filled up each round, so that no room fails for want of means.
            Hero.Gold = 1000;
            Supply();
            var before = Level(skill);
            Build(skill);
            // The first kill falls while the room is being built, the second after it is finished;
            // both states must come back from the save.
            BeKilled();
            Assert.Equal(Id(skill), Hero.BuildRoomId);
            time.Offset += TimeSpan.FromDays(1);
            Report();
            BeKilled();
            Assert.Equal((before + 1, 0), (Level(skill), Hero.BuildRoomId));
        }
        Assert.Equal((2, 1), (Level("hs_house"), Hero.GetOverallHomeSkillLevel()));
    }

    [Fact]
    public void CrystalsBuildAtOnceAndEndWhatWasUnderWay()
    {
        Supply();
        Hero.CallServerToActivateHomeSystem(false);
        Step(5);
        Build("hs_forge");
        Build("hs_forge", isQuick: true); // without any
        // Without crystals the quick request is refused, and the slow building goes on untouched.
        Assert.Equal((0, Id("hs_forge")), (Level("hs_forge"), Hero.BuildRoomId));

        Hero.UserCash = 5;
        Build("hs_forge", isQuick: true);
        // Two of the five crystals are spent, and the building that was under way is cleared.
        Assert.Equal((1, 3, 0), (Level("hs_forge"), Hero.UserCash, Hero.BuildRoomId));
        Build("hs_forge", isQuick: true); // beyond the house
        Assert.Equal((1, 3), (Level("hs_forge"), Hero.UserCash));
    }

    /// <summary>
    /// Three logs give 9, so one is worth 3; three branches add 3, so one is worth 1. A gain of 0
    /// stands for a request refused as a whole: an item named twice, a negative amount, more than
    /// he has, a thing or currency without a rate, or nothing given.
    /// </summary>
    [Theory]
    [InlineData("HomeWood", 9, "Log", 3)]
    [InlineData("HomeWood", 12, "Log", 3, "Branch", 3)]
    [InlineData("HomeWood", 0, "Log", 3, "Log", 3)]
    [InlineData("HomeWood", 0, "Log", -3)]
    [InlineData("HomeWood", 0, "Log", int.MaxValue)]
    [InlineData("HomeWood", 0, "Log", 1, "Stone", 1)]
    [InlineData("HomeWood", 0)]
    [InlineData("Fame", 0, "Log", 1)]
    public void ThingsAreWorthWhatTheRatesSayAndMustBeThere(string currency, int gained, params object[] given)
    {
        foreach (var item in (string[])["Log", "Branch", "Stone"])
            Hero.IncreaseItems(CharacterItem.Create(Item(item), 1, 5));
        // The flat arguments are read in pairs, so "Log", 3, "Branch", 3 becomes two entries.
        var amounts = given.Chunk(2).Select(pair => new ItemDataIdAmount { ItemDataId = Item((string)pair[0]).DataId, Amount = (int)pair[1] });
        Hero.CallServerExchangeCurrency(BaseGameData.MakeDataId(currency), new() { ItemAmounts = [.. amounts] });
        Step(3);
        // Five of each of three things make 15. A refusal leaves all of them, while three logs and
        // three branches leave 9.
        var left = gained == 0 ? 15 : 15 - given.Chunk(2).Sum(pair => (int)pair[1]);
        Assert.Equal((gained, left),
            (Amount(currency), Hero.NonEquipItems.Where(entry => entry.GetItem()?.Id is "Log" or "Branch" or "Stone").Sum(entry => entry.amount)));
    }

    [Fact]
    public void RoomsCantBeLearntLikeSkills()
    {
        Supply();
        Hero.CallServerToActivateHomeSystem(false);
        Step(5);
        // He has points to spend, so a lack of them can't be why the kitchen stays at 0.
        Hero.SkillPoint = 5;
        GameInstance.ClientCharacterHandlers!.RequestIncreaseSkillLevel(new() { dataId = Id("hs_kitchen") }, null);
        Step(5);
        Assert.Equal(0, Level("hs_kitchen"));
    }

    private static BaseItem Item(string id) => GameInstance.Items[BaseGameData.MakeDataId(id)];

    private static int Id(string skill) => BaseGameData.MakeDataId(skill);

    private static int Level(string skill) => Hero.GetSkillLevel(skill);

    private static int Amount(string currency) => Hero.GetCurrencyAmount(GameInstance.Currencies[BaseGameData.MakeDataId(currency)]);

    private static void Supply()
    {
        foreach (var currency in GameInstance.Currencies.Values.Where(currency => currency.Id.StartsWith("Home", StringComparison.Ordinal)))
            Hero.IncreaseCurrency(currency, 500);
    }

    private static void Build(string skill, bool isQuick = false)
    {
        Hero.CallServerUpgradeHomeSkill(Id(skill), isQuick);
        Step(5);
    }

    private static void Report()
    {
        Hero.CallServerBuildRoomCompleted();
        Step(5);
    }

    private void Enter(PlayerCharacterData character)
    {
        PlayAlone(character);
        Step(5);
    }

    private void ComeBack()
    {
        Manager.Save(null, true, true);
        Step(5);
        Manager.StopHost();
        Step(5);
        // Single throws unless exactly one character is saved, so a lost or doubled save fails
        // here.
        Enter(GameInstance.Singleton.SaveSystem.LoadCharacters().Single());
    }

    // Whatever a program still does when it ends in order is undone.
    private void BeKilled()
    {
        Manager.Save(null, true, true);
        Step(5);
        // The files are kept as they are after the save but before the host stops, since stopping
        // may write more.
        var files = SaveFile.List().ToDictionary(file => file, File.ReadAllBytes);
        Manager.StopHost();
        Step(5);
        SaveFile.List(); // waits until the last one is written
        // This must come after the wait above, or a write still pending could replace the restored
        // bytes.
        foreach (var (file, bytes) in files)
            File.WriteAllBytes(file, bytes);
        Enter(GameInstance.Singleton.SaveSystem.LoadCharacters().Single());
    }
}
