/*
 * Plays a house of the hero's own from the first visit to a finished bedroom, and also the cases
 * where the game stops while the ruin is open or the house is still on its way. The tests use the
 * screen as a player would, by clicks and keys, and wait between them until the picture is bright
 * or the controls are on again. Building takes time by the clock in Time.Provider, which the
 * constructor replaces with one that a test can set forward.
 */
using Brevant;
using Engine.Devices;
using Engine.Widgets;
using Play;

namespace Screens;

/// <summary>A house of one's own, from the ruin to the first room.</summary>
public class HomeScreenTests : ScreenTest
{
    private readonly MovedTime time = new(TimeSpan.Zero);

    public HomeScreenTests() => Time.Provider = time;

    [Fact]
    public void ARuinBecomesAHouseAndThenAHome()
    {
        Enter();
        // Checked before level and gold are raised below. The button has to be usable by the time
        // GoHome clicks it.
        Assert.False(GenericLayoutPanel.Instance!.HomeButton!.IsInteractable);
        (Hero.Level, Hero.Gold) = (5, 500);
        Give("oak_wood", 5);
        Give("Log", 10);
        GoHome<BeginHouse>();
        Click("Make it a home");
        Click("Build"); // the flint is missing
        Step(10);
        // The level of this skill is the state of the house: 0 is the ruin, 1 the house once it is
        // built. A click without the flint must leave it at 0.
        Assert.Equal(0, Hero.GetSkillLevel("hs_house"));
        Press(Key.Escape);
        StepUntil(() => Scenes.FindFirst<BeginHouse>() is null && AreControlsOn, "the ruin stays");

        Give("flint", 5);
        GoHome<BeginHouse>();
        Click("Make it a home");
        Click("Build");
        StepUntil(() => Scenes.FindFirst<HomeSystemPanel>() is not null && IsBright, "no house");
        Assert.Equal(1, Hero.GetSkillLevel("hs_house"));

        // Timber for a bed, out of the bag.
        Hero.IncreaseCurrency(GameInstance.Currencies[BaseGameData.MakeDataId("HomeFood")], 10);
        Click("Building supplies");
        Click(First<CurrencyInputOutput>(row => row.Currency?.Id == "HomeWood").DepositButton);
        var log = First<SelectItemAmountItem>(row => row.Item?.Id == "Log");
        Assert.Equal("First choose what to use.", First<ExchangePopup>().exchangeButton.Refusal);
        Step(2);
        Assert.Equal(Theme.Ink, First<Label>(label => label.Text == "First choose what to use.").Colour); // nothing is wrong yet
        // Eight clicks less one leave seven logs chosen; the +21 expected below means that each
        // gives three wood. With something chosen, the refusal has to be empty again.
        for (var i = 0; i < 8; i++)
            Click(log);
        Click(log.minusButton);
        Assert.Equal(("+21", ""), (First<ExchangePopup>().addAmount.text, First<ExchangePopup>().exchangeButton.Refusal));
        Click("Put to use");
        StepUntil(() => log.IsDestroyed, "the logs stay");
        Assert.Equal("21", First<CurrencyInputOutput>(row => row.Currency?.Id == "HomeWood").amountText!.text);
        Press(Key.Escape);

        Click("Bedroom");
        Step(5);
        Click("Raise");
        Step(5);
        // Five steps have passed since the click on Raise, so the first of the thirty seconds may
        // or may not have run out.
        Assert.Matches("^(29|30)s$", First<HomeSystemPanel>().buildTimeText.text);
        Click("Leave the house");
        StepUntil(() => AreControlsOn && IsBright, "the controls stay off");
        GoHome<HomeSystemPanel>();
        StepUntil(() => IsBright, "the house stays dark");
        Step(5);
        var house = First<HomeSystemPanel>();
        var bedroom = (RectTransform)house.roomDatas.Single(room => room.Id == "hs_bedroom").Image.Transform;
        // The remaining time has to stand on the room that is being built, so its position must
        // lie within the bedroom's picture.
        Assert.True(bedroom.WorldRect.Contains(new(house.buildTimeObject.Transform.Position.X, house.buildTimeObject.Transform.Position.Y)));
        Hero.GuildId = 1;
        Step(2);
        Click("Ask the guild to help");
        StepUntil(() => Scenes.FindAll<Label>().Any(label => label.Text == "Your guild can't help you here."), "nobody tells him why not");
        Press(Key.Escape);
        Click("Kitchen");
        Step(5);
        // The bedroom is still being built, and that alone keeps the kitchen back here.
        Assert.Equal("*other construction is not completed", First<HomeDetailPopup>().message.text);
        Click("Building supplies");
        StepUntil(() => Scenes.FindFirst<HomeDetailPopup>() is null, "the kitchen covers the supplies");
        // Forty seconds are more than the thirty that building takes, so the bedroom is due at
        // once and nobody has to wait for it.
        time.Offset += TimeSpan.FromSeconds(40);
        StepUntil(() => Hero.GetSkillLevel("hs_bedroom") == 1 && UIManager.Instance is { IsLoading: false }, "the bedroom isn't finished");
        Assert.False(First<HomeSystemPanel>().buildTimeObject.ActiveSelf);
        Click("Leave the house");
        StepUntil(() => AreControlsOn && IsBright, "the controls stay off");
    }

    [Fact]
    public void WhoLacksSomethingForHisHouseIsLedToItsNearestSource()
    {
        Enter();
        StepUntil(() => Scenes.FindAll<HarvestableEntity>().Any(IsBoulder), "no boulder lies there", 60);
        Hero.Level = 5;
        Give("oak_wood", 5);
        GoHome<BeginHouse>();
        Click("Make it a home");
        Step(2);
        Assert.Contains(Scenes.FindAll<Label>(), label => label.Text.StartsWith("Flint: Hides in every other boulder", StringComparison.Ordinal));
        Click("Show me the way");
        StepUntil(() => AreControlsOn && IsBright && Errand.IsOnTheWay, "he stays");
        // What lies far off he only knows by the place where it grows again.
        var boulders = Scenes.FindAll<HarvestableEntity>().Where(IsBoulder).Select(work => work.EntityTransform.Position);
        // An area counts if any of its kinds is the boulder. The way may end at a boulder that is
        // there now or at such an area, within 4 of it as measured by MapPlane.Along.
        var places = Scenes.FindAll<HarvestableSpawnArea>().Where(area => area.Kinds.Any(IsBoulder)).Select(area => area.Transform.Position);
        Assert.Contains(boulders.Concat(places), place => MapPlane.Along(place - Errand.EndOfWay).Length() < 4);

        static bool IsBoulder(HarvestableEntity work) => work.Harvestable.Name == "StoneBoulder";
    }

    [Fact]
    public void WhoeverIsTakenOutOfHisHouseCanMoveAgain()
    {
        Enter();
        Hero.Level = 5;
        Press(Key.M);
        StepUntil(() => !PanelAccess.IsNoneOpen, "no map");
        GenericLayoutPanel.Instance!.StartHomeSystem();
        StepUntil(() => Scenes.FindFirst<BeginHouse>() is not null && IsBright, "no home");
        // The map was open when the house was asked for; it has to be gone once the ruin is shown.
        Assert.Null(Scenes.FindFirst<BigMapPopup>());
        Assert.False(AreControlsOn);
        Manager.StopHost();
        StepUntil(() => Scenes.FindFirst<BeginHouse>() is null, "the ruin stays");
        Step(2);
        Assert.True(AreControlsOn);
    }

    // It is still being fetched when the game ends.
    [Fact]
    public void AHouseThatComesTooLateStaysAwayAndHoldsNoKeys()
    {
        Enter();
        Hero.Level = 5;
        var home = HomeSystemController.Instance!;
        // GoHome would wait until a house is on the screen. Here the controller is started
        // directly, so that the game can be stopped while the controls are already off.
        home.state.Change(HomeSystemState.Initialize, null);
        home.Start();
        Step(40);
        Assert.False(AreControlsOn);
        Manager.StopHost();
        ReachStart();
        Assert.True(AreControlsOn);
        // This stands for the late arrival: the state changes only after the start menu is
        // reached. The forty steps leave time for a house to show itself, which must not happen.
        home.ChangeState(HomeSystemState.Idle);
        Step(40);
        Assert.True(IsBright);
        Assert.Null(Scenes.FindFirst<HomeScreen>());
    }

    private static bool AreControlsOn => InputSettingManager.Singleton!.inputActionAsset!.IsOn;

    /// <summary>
    /// False as well while there is no UIManager, so a wait for brightness simply goes on until
    /// there is one.
    /// </summary>
    private static bool IsBright => UIManager.Instance is { IsFadeIn: true, IsFading: false };

    /// <summary>
    /// T says which screen is expected behind the same button: BeginHouse as long as there is only
    /// the ruin, HomeSystemPanel once the house stands. It returns only when that screen is there
    /// and the fade is over.
    /// </summary>
    private static void GoHome<T>() where T : HomeScreen
    {
        Step(2);
        Click(GenericLayoutPanel.Instance!.HomeButton!);
        StepUntil(() => Scenes.FindFirst<T>() is not null && IsBright, "no home");
    }

    private static void Give(string id, int amount) =>
        Hero.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId(id)], 1, amount));
}
