/*
 * Checks the way from an empty game to the home state: GameInstance starts, a database loads the
 * game data, and the state changes only when that succeeds. The data ends up in static members of
 * GameInstance, which the tests read afterwards. Some tests let the instance start by itself and
 * wait with Step, others disable it and call LoadData directly. The rest look at what the loaded
 * data and the chosen language show to the player.
 */
namespace Core;

public class BootTests : EngineTest
{
    /// <summary>
    /// Runs after the base class's constructor and before each test, so that each begins with no
    /// game instance and in the state that loading has to leave.
    /// </summary>
    public BootTests()
    {
        GameInstance.Singleton = null!;
        GameInstance.CurrentState = AppState.InitialGame;
    }

    [Fact]
    public void TheGameStartsWithAllItsData()
    {
        Assets.Instantiate("GameInstance");
        // Loading is spread over several steps. The limit of 100 turns a game that never gets home
        // into a failed assertion instead of an endless loop.
        for (var i = 0; i < 100 && GameInstance.CurrentState != AppState.Home; i++)
            Step();
        Assert.Equal(AppState.Home, GameInstance.CurrentState);
        Assert.Equal([(1, 2), (2, 3), (3, 4)], GameInstance.VipDatas!.Take(3).Select(row => (row.Vip, row.GoldReward)));
        Assert.Equal(["Guardian", "Hunter"], GameInstance.PlayerCharacters.Values.Select(player => player.Id).Order());
        // Data of these kinds lying in the "data" group must also be registered with the game, so
        // an asset that the database does not reach fails here.
        Assert.All(
            Assets.LoadAll<BaseGameData>("data").Where(data => data is BaseItem or BaseSkill or BaseCharacter or Torvane.Attribute or BaseMapInfo),
            data => Assert.Contains(data, GameInstance.AllGameData()));
        // The key has to be the very skill that FindSkill returns, which shows that the references
        // in the monster's data were resolved.
        Assert.Contains(GameInstance.FindSkill("WolfBite"), GameInstance.Characters[BaseGameData.MakeDataId("Wolf_MonsterCharacter")].CacheSkillLevels.Keys);
        Assert.Equal("Food Poisoning", GameInstance.Foodpoisoning.statusEffect?.Title);
    }

    [Fact]
    public void MessagesAndNumbersFollowTheChosenLanguage()
    {
        Assets.Instantiate("GameInstance");
        var label = new GameObject("Gold").Add<TextWrapper>();
        var setter = label.GameObject.Add<TextSetterByLocaleKey>();
        setter.textWrapper = label;
        setter.localeKeySetting = new UILocaleKeySetting { customKey = "UI_ERROR_NOT_ENOUGH_GOLD" };
        setter.defaultText = LanguageManager.GetText("UI_ERROR_NOT_ENOUGH_GOLD");
        var armour = new GameObject("Armour").Add<UIArmorAmount>();
        armour.uiTextTitleWithAmount = new GameObject("Amount").Add<TextWrapper>();
        armour.Data = new UIArmorAmountData(new DamageElement(), 1250);
        var shown = new List<string>();
        // English comes first and last, so the labels must also change back. Numbers follow the
        // language too: 1250 has a point in Vietnamese and a comma in the others.
        foreach (var language in (string[])["ENG", "THAI", "VIET", "FIL", "ENG"])
        {
            LanguageManager.ChangeLanguage(language);
            // The texts are read only after a step, which gives the widgets the chance to react to
            // the new language.
            Step();
            shown.Add($"{label.text}, {armour.uiTextTitleWithAmount.text}");
        }
        Assert.Equal(
            ["Not enough gold, Armor: 1,250", "ทองไม่พอ, เกราะ: 1,250", "Không đủ vàng, Giáp: 1.250", "Kulang ang ginto, Baluti: 1,250", "Not enough gold, Armor: 1,250"],
            shown);
    }

    [Fact]
    public void WithoutItsDataTheGameDoesNotBegin()
    {
        var game = new GameObject("Game").Add<GameInstance>();
        // Disabled before any step, so that the only loading is the one the test calls.
        game.IsEnabled = false;
        // No asset has the label "nothing". The attributes are loaded by then and stay, but the
        // task fails and the state does not move on.
        var loading = new GameDatabase { attributesLabel = "attributes", skillsLabel = "nothing" }.LoadData(game);
        Finish(loading);
        // A task wraps its failure in an AggregateException, so the real one is the inner
        // exception.
        Assert.IsType<InvalidDataException>(loading.Exception?.InnerException);
        Assert.NotEmpty(GameInstance.Attributes);
        Assert.Equal(AppState.InitialGame, GameInstance.CurrentState);
    }

    [Fact]
    public void ADatabaseCanTakeWhateverThereIs()
    {
        var game = new GameObject("Game").Add<GameInstance>();
        game.IsEnabled = false;
        Finish(new ResourcesFolderGameDatabase().LoadData(game));
        // Copied, because Items is static and the second database loads into it as well. Equal
        // counts then mean that the listed database brings in as many items as a search of
        // everything.
        var found = GameInstance.Items.Values.ToHashSet();
        Finish(Assets.Load<GameDatabase>("GameDatabase")!.LoadData(game));
        Assert.Equal(found.Count, GameInstance.Items.Count);
        Assert.NotEmpty(GameInstance.PlayerCharacterEntities);
        Assert.Equal(AppState.Home, GameInstance.CurrentState);
    }

    [Fact]
    public void NamesOfRareThingsCanBeReadOnPanels()
    {
        var game = new GameObject("Game").Add<GameInstance>();
        game.IsEnabled = false;
        Finish(new ResourcesFolderGameDatabase().LoadData(game));
        var panel = Lightness(Colour.Parse("#1b222d"));
        // The quotient is the contrast ratio known from WCAG, with 4.5 as its lower bound for
        // normal text. The panel has a lightness of about 0.016, so a name needs about 0.25.
        // Rarity 0 has no colour of its own, and rarity 1 uses the first entry, hence the minus
        // one.
        Assert.Empty(
            from item in GameInstance.Items.Values
            where item.rarity > 0 && (Lightness(Colour.Parse($"#{item.RarityColor[item.rarity - 1]}")) + 0.05) / (panel + 0.05) < 4.5
            select item.Id);

        static double Lightness(Colour colour) => Linear(colour.R) * 0.2126 + Linear(colour.G) * 0.7152 + Linear(colour.B) * 0.0722;

        // Undoes the sRGB curve, as the weights above apply to linear light. A part runs from 0 to
        // 1.
        static double Linear(float part) => part <= 0.04045 ? part / 12.92 : Math.Pow((part + 0.055) / 1.055, 2.4);
    }

    [Fact]
    public void AToolCanListWhatTheListedDataRefersTo()
    {
        var element = new DamageElement { Name = "Frost" };
        var skill = new GuildSkill { Name = "Banner" };
        // The element can be reached only through the skill's buff and its resistance, so the
        // database must follow references through nested data to list it.
        skill.buff.increaseResistances = [new ResistanceIncremental { damageElement = element }];
        var database = new GameDatabase { guildSkills = [skill] };
        database.LoadReferredData();
        Assert.Equal([element], database.damageElements);
    }
}
