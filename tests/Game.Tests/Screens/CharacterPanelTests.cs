/*
 * Checks what the character sheet, the lists of effects and the global question dialogs write and
 * how they react. The tests of plain texts build single components with Make and Text below a
 * canvas of their own, assign Data and read the text straight afterwards. Those that depend on a
 * played hero enter the game first and change the hero's data, then look at what the panel made of
 * it. The dialogs belong to the one UISceneGlobal, where a new question takes the place of the one
 * before, so these tests follow which callbacks run and in what order.
 */
using System.Net.Sockets;
using Engine.Devices;
using Engine.Net;
using Engine.Widgets;

namespace Screens;

public class CharacterPanelTests : ScreenTest
{
    /// <summary>
    /// The test framework makes a new instance of the class for each test, so the tests don't share
    /// this canvas.
    /// </summary>
    private readonly GameObject screen = Canvas.Make("screen").GameObject;

    private static DamageElement Physical => GameInstance.Singleton.DefaultDamageElement;

    [Fact]
    public void AmountsAreWrittenAsWhatTheyAre()
    {
        var strength = GameInstance.Attributes.Values.First(attribute => attribute.Id == "Strength");
        var agility = GameInstance.Attributes.Values.First(attribute => attribute.Id == "Agility");
        var attributes = Make<UIAttributeAmounts>();
        (attributes.uiTextAllAmounts, attributes.inactiveIfAmountZero) = (Text(), true);
        var (place, around) = (Text(), new GameObject("around", screen));
        attributes.textAmounts = [new() { attribute = agility, uiText = place, root = around }];
        // An amount of zero gets no line in the joint text. Its own place still reads \"Agility:
        // 0\", but the object around it is switched off.
        Assert.Equal("Strength: 2", Show(new() { [strength] = 2, [agility] = 0 }));
        Assert.Equal(("Agility: 0", false), (place.text, around.ActiveSelf));
        attributes.isBonus = true;
        // A bonus carries its sign, and an amount below zero counts as being there, so the object
        // around agility comes back.
        Assert.Equal("Strength: +2\nAgility: -1", Show(new() { [strength] = 2, [agility] = -1 }));
        Assert.True(around.ActiveSelf);
        attributes.displayType = UIAttributeAmounts.DisplayType.Rate;
        // A rate is a fraction that is written times a hundred with two places: 0.155 becomes
        // 15.50%. The sign is there because isBonus is still set.
        Assert.Equal("Strength: +15.50%", Show(new() { [strength] = 0.155f }));
        attributes.displayType = UIAttributeAmounts.DisplayType.Requirement;
        // Nobody is played yet, so the hero's own amount counts as 0 and the requirement of 10 is
        // red.
        Assert.Equal("Strength: <color=red>0/10</color>", Show(new() { [strength] = 10 }));
        PlayAlone(NewCharacter("Guardian", "Ada"));
        var own = Hero.CachedData.Attributes[strength];
        // A requirement that is just met is written as a plain number, without the own amount and
        // without red.
        Assert.Equal($"Strength: {own:0}", Show(new() { [strength] = own }));
        attributes.Data = [];
        Assert.False(attributes.uiTextAllAmounts.GameObject.ActiveSelf);

        string Show(Dictionary<Torvane.Attribute, float> amounts)
        {
            attributes.Data = amounts;
            return attributes.uiTextAllAmounts.text;
        }
    }

    [Fact]
    public void TheSheetTellsTheDamageThatABeastFeels()
    {
        Enter();
        // The false puts the blade into the right hand, whose damages are read from the sheet
        // below.
        Hero.SetHandItem(false, CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("WatchmansBlade")], 4, 1));
        Press(Key.P);
        Step(10);
        var shown = First<UICharacter>(sheet => sheet.uiRightHandDamages is not null).uiRightHandDamages!.Data![Physical];
        var own = Hero.CachedData.RightHandDamages[Physical];
        // Without a weapon tier above 0 and a larger number on the sheet, the comparison below
        // would prove little; the message shows the values if it fails.
        Assert.True(Hero.WeaponTier > 0 && shown.max > own.max, $"{shown} {own} {Hero.WeaponTier}");
        const float Head = 1.5f; // where blades find beasts
        // The sheet's largest damage is the hero's own, times the rate of his weapon against tier
        // 0, times the rate for the head.
        Assert.Equal(own.max * Hero.TierRateAgainst(0) * Head, shown.max, 0.01f);
    }

    [Fact]
    public void DamagesAddUpAndInflictionsSayAsWhat()
    {
        var fire = new DamageElement { defaultTitle = "Fire" };
        var damages = Make<UIDamageElementAmounts>();
        (damages.uiTextAllDamages, damages.uiTextSumDamage, damages.inactiveIfAmountZero) = (Text(), Text(), true);
        var around = new GameObject("around", screen);
        damages.textDamages = [new() { uiText = Text(), root = around }]; // no element: the physical one
        damages.Data = new() { [Physical] = new(0, 5), [fire] = new(3, 4) };
        Assert.Equal($"{Physical.Title} Damage: 0~5\nFire Damage: 3~4", damages.uiTextAllDamages.text);
        // The sum adds both ends separately: 0 + 3 and 5 + 4 give 3~9. The place of the physical
        // damage is hidden at 0 to 5, though the joint text still lists it.
        Assert.Equal(("3~9", false), (damages.uiTextSumDamage.text, around.ActiveSelf));
        damages.Data = null;
        // Without data the sum falls back to zero instead of keeping the last one.
        Assert.Equal("0~0", damages.uiTextSumDamage.text);

        var inflictions = Make<UIDamageElementInflictions>();
        inflictions.uiTextAllInflictions = Text();
        inflictions.Data = new() { [Physical] = 1.5f, [fire] = 0.2f };
        // The default element is left unnamed, while another one is added as \"as Fire damage\".
        Assert.Equal("Inflict 150% damage\nInflict 20% as Fire damage", inflictions.uiTextAllInflictions.text);
    }

    [Fact]
    public void StatsThatAreThereHaveALine()
    {
        var view = Make<UICharacterStats>();
        (view.uiTextStats, view.uiTextHp, view.uiTextFood) = (Text(), Text(), Text());
        view.Data = new() { hp = 250, criRate = 0.05f };
        // Stats at zero have no line. Hp is written as a whole number and the critical rate as a
        // percentage, 0.05 becoming 5.00%.
        Assert.Equal("Hp: 250\nCri. Rate: 5.00%", view.uiTextStats.text);
        (view.displayType, view.isBonus) = (UICharacterStats.DisplayType.Rate, true);
        // Data is assigned again because the display type has changed since. As a rate, 250 is
        // written times a hundred, with its sign.
        view.Data = new() { hp = 250 };
        Assert.Equal("Hp: +25,000.00%", view.uiTextStats.text);
        view.Data = CharacterStats.Empty;
        Assert.False(view.uiTextStats.GameObject.ActiveSelf);
    }

    /// <summary>
    /// Fractions are cut off, and up to 61 seconds are told in seconds alone. Beyond that the two
    /// largest parts are told and the rest is dropped: 3700 seconds are 1h 1m and 40 seconds, which
    /// go unsaid, and 93600 are 86400 + 7200, so 1d 2h.
    /// </summary>
    [Theory]
    [InlineData(0.5f, "0s")]
    [InlineData(45.7f, "45s")]
    [InlineData(61, "61s")]
    [InlineData(61.5f, "1m 1s")]
    [InlineData(3600, "1h 0m")]
    [InlineData(3700, "1h 1m")]
    [InlineData(93600, "1d 2h")]
    public void TimeIsToldByItsLargestParts(float seconds, string text) => Assert.Equal(text, UICharacterBuff.SecondsToHumanize(seconds));

    [Fact]
    public void AnEffectThatLastsHasASecondLeft()
    {
        var view = Make<UICharacterBuff>();
        view.uiTextRemainsDuration = Text();
        var buff = CharacterBuff.Create(BuffType.SkillBuff, GameInstance.Skills.Values.First(found => found.IsBuff).DataId);
        buff.buffRemainsDuration = 0.4f;
        view.Data = buff;
        Step();
        // The view rounds up, unlike SecondsToHumanize by itself, which makes \"0s\" of half a
        // second. An effect that is still working therefore never reads as over.
        Assert.Equal("1s", view.uiTextRemainsDuration.text);
    }

    [Fact]
    public void AChosenEffectStaysOpenUntilItIsOver()
    {
        var panel = Make<UICharacterBuffs>();
        panel.uiPrefab = Make<UICharacterBuff>();
        panel.uiDialog = Make<UICharacterBuff>();
        panel.uiContainer = new GameObject("rows", screen).Transform;
        panel.uiDialog.Hide();
        // The prefab, the dialog and the container were set after the panel had been added, so it
        // is switched off and on to be enabled again with them in place.
        panel.GameObject.SetActive(false);
        panel.GameObject.SetActive(true);
        var skill = GameInstance.Skills.Values.First(found => found.IsBuff);
        var (first, second) = (Buff(20), Buff(30));
        var character = new PlayerCharacterData { CurrentHp = 1 };
        character.Buffs = [first, second];
        panel.UpdateData(character);
        panel.CacheSelectionManager.Get(1)!.OnClickSelect();
        Assert.Equal(second.id, panel.uiDialog.Data!.id);

        character.Buffs = [second];
        panel.UpdateData(character);
        // The second effect moves from row 1 to row 0 when the first one goes. The choice has to
        // follow the effect's id; if it followed the row, the dialog would close or show another
        // effect.
        Assert.Equal((true, 0), (panel.uiDialog.IsVisible(), panel.CacheSelectionManager.SelectedUI!.IndexOfData));
        panel.uiDialog.Hide();
        // Closing the dialog also gives up the choice, so the row can be chosen afresh below.
        Assert.Null(panel.CacheSelectionManager.SelectedUI);

        panel.CacheSelectionManager.Get(0)!.OnClickSelect();
        // An effect without time left counts as over even while it is still in the character's
        // list: its row goes, its dialog closes and the first one remains.
        second.buffRemainsDuration = 0;
        character.Buffs = [first, second];
        panel.UpdateData(character);
        Assert.Equal((false, 1), (panel.uiDialog.IsVisible(), panel.CacheSelectionManager.Count));
        // A character without health shows no effects, whatever the list holds.
        character.CurrentHp = 0;
        panel.UpdateData(character);
        Assert.Equal(0, panel.CacheSelectionManager.Count);
        character.CurrentHp = 1;
        // UpdateData isn't called this time: the panel has to notice by itself that the character
        // lives again.
        Step();
        Assert.Equal(1, panel.CacheSelectionManager.Count);

        CharacterBuff Buff(float seconds)
        {
            var made = CharacterBuff.Create(BuffType.SkillBuff, skill.DataId);
            made.buffRemainsDuration = seconds;
            return made;
        }
    }

    [Fact]
    public void ThePanelFollowsWhoIsPlayedUntilItIsSomebodyElses()
    {
        Enter();
        Press(Key.P);
        Step(12);
        var panel = First<UICharacter>(found => found.uiCharacterAttributes.Length > 0);
        var strength = First<Brevant.AttributeRow>();
        var before = strength.Amount;
        Hero.Attributes.Add(CharacterAttribute.Create(strength.Attribute!, 3));
        Step(5);
        // The panel must pick up the hero's new points without being told by the test.
        Assert.Equal(before + 3, strength.Amount);
        // This is set before the other character is assigned, as the hero's change below would
        // otherwise be free to bring the hero back into the panel.
        panel.NotForOwningCharacter = true;
        var other = NewCharacter("Hunter", "Eve");
        panel.Data = other;
        Hero.Attributes.Clear();
        Step(5);
        Assert.Equal(("Eve", other), (panel.uiTextName!.text, panel.Data));
        panel.Data = null;
        Assert.Equal(("Unknow", false), (panel.uiTextName.text, panel.uiRightHandDamages!.IsVisible()));
    }

    [Fact]
    public void TheNextQuestionIsAskedFromWithinTheLast()
    {
        ReachStart();
        var global = UISceneGlobal.Singleton!;
        var said = new List<string>();
        global.ShowMessageDialog("a", "", false, true, true, onClickYes: () => said.Add("lost"),
            onClickNo: () => said.Add("no"), onGone: () => said.Add("replaced"));
        // This replaces the first question before it is answered, so only that one's onGone runs.
        // Its own onGone must stay silent although its Yes opens the next question: an answered
        // question isn't gone.
        global.ShowMessageDialog("b", "", false, true, true, onClickNo: () => said.Add("both"), onGone: () => said.Add("twice"), onClickYes: () =>
            global.ShowMessageDialog("c", "", false, true, true, onClickYes: () => said.Add("yes"), onClickNo: () =>
                global.ShowInputDialog("d", "", said.Add, "twelve")));
        Step();
        Click("Yes");
        Step();
        Click("No");
        Assert.False(global.uiMessageDialog.IsVisible());
        // The mark must neither keep Enter from confirming here nor last into the password dialog,
        // whose button is checked for its ordinary picture below.
        global.uiInputDialog.IsDanger = true; // as if something were sold
        Press(Key.Enter);
        Assert.Equal(["replaced", "twelve"], said);
        Assert.False(global.IsAsking);
        global.ShowPasswordDialog("e", "", said.Add, contentType: ContentType.Password, placeHolder: "four signs");
        Assert.Equal((ContentType.Password, "four signs"), (global.uiInputDialog.ContentType, global.uiInputDialog.PlaceHolderText));
        Assert.Equal("MainButton", global.uiInputDialog.buttonConfirm!.Get<Image>()!.Sprite?.Name);
        Press(Key.Escape);
        Assert.False(global.IsAsking);
    }

    [Fact]
    public void EnterAnswersAlsoWhenSomethingOpensBehindTheQuestion()
    {
        var isAnswered = false;
        // Only the okay callback is given. With the focus taken away, Enter still has to reach it.
        UISceneGlobal.Singleton!.ShowMessageDialog("", "", onClickOkay: () => isAnswered = true);
        Step();
        Focus.Set(null);
        Step();
        Press(Key.Enter);
        Assert.True(isAnswered);
    }

    [Fact]
    public void TheFirstNumberThatIsAskedForStaysWithinItsBounds()
    {
        var global = UISceneGlobal.Singleton!;
        var amount = 0;
        // The type written in front of entered picks the form of the dialog that asks for a whole
        // number, here from 1 to 123,456,789 and starting at 5.
        global.ShowInputDialog("", "", (int entered) => amount = entered, 1, 123_456_789, 5);
        Step();
        Type("123456781");
        // At this size a float moves in steps of 8, so a value sent through one would come back as
        // 123456784.
        Assert.Equal("123456781", global.uiInputDialog.InputFieldText); // larger than the slider can tell apart
        Type("2");
        Press(Key.Enter);
        // The added digit makes 1,234,567,812, which still fits an int but lies above the largest
        // amount, so that one is taken.
        Assert.Equal((123_456_789, false), (amount, global.IsAsking));
    }

    [Fact]
    public void TheKeyThatOpensAQuestionDoesntAnswerIt()
    {
        ReachStart();
        var global = UISceneGlobal.Singleton!;
        var opener = Assets.Load<GameObject>("Widgets/Button")!.Copy(screen).Get<Button>()!;
        opener.onClick.Add(() => global.ShowInputDialog("", "", (int _) => { }, 1, 10, 5));
        Step();
        // The second round opens a dialog that has been used before, which must need a press of
        // its own as well.
        foreach (var _ in new[] { "the first time", "again" })
        {
            opener.TakeFocus();
            Press(Key.Enter);
            Assert.True(global.IsAsking);
            Press(Key.Enter);
            Assert.False(global.IsAsking);
        }
    }

    /// <summary>
    /// A message from the server goes before the reason. Without one the reason has its own words,
    /// and a reason that has none is told as \"Unknow\".
    /// </summary>
    [Theory]
    [InlineData(DisconnectReason.Timeout, UITextKeys.UI_ERROR_KICKED_FROM_SERVER, "You have been kicked from server")]
    [InlineData(DisconnectReason.Timeout, UITextKeys.NONE, "Connection timeout")]
    [InlineData(DisconnectReason.NetworkUnreachable, UITextKeys.NONE, "Unknow")]
    public void AnEndOfTheConnectionHasItsWords(DisconnectReason reason, UITextKeys message, string text)
    {
        var global = UISceneGlobal.Singleton!;
        global.ShowDisconnectDialog(reason, SocketError.Success, message);
        Assert.Equal(("Disconnected", text), (global.uiMessageDialog.Title, global.uiMessageDialog.Description));
    }

    private T Make<T>() where T : Component, new() => new GameObject(typeof(T).Name, screen).Add<T>();

    private TextWrapper Text()
    {
        var made = new GameObject("text", screen);
        // The label is added before the wrapper, so it is already on the object when the wrapper
        // comes to it.
        made.Add<Label>();
        return made.Add<TextWrapper>();
    }
}
