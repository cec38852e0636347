/*
 * Plays the game with a simulated gamepad and checks what it does to widgets, hero and hints. Each
 * test enters a world, sets buttons or axes on the first pad and steps frames before it asserts,
 * because the game reads input while it steps. Press and Push let go again and step once more, so
 * the next input starts from a released pad. The tests for map and quests share a start in
 * OpenWithQuests, which fills the quest list and opens a page of the main menu.
 */
using Brevant;
using Engine.Devices;
using Engine.Widgets;

namespace Screens;

/// <summary>Nobody needs more than a gamepad. It is reported here as the window does it.</summary>
public class GamepadTests : ScreenTest
{
    /// <summary>
    /// Looked up at each use, so it needs at least one entry in the list but keeps no pad between
    /// tests.
    /// </summary>
    private static Gamepad Pad => Gamepads.All[0];

    /// <summary>
    /// xUnit builds a new instance for each test, so the pad is present again before each of them
    /// enters the world.
    /// </summary>
    public GamepadTests() => Pad.IsPresent = true;

    [Fact]
    public void TheMenuLeadsIntoTheBagAndAThingIsWorn()
    {
        Enter();
        // The bag is replaced as a whole, so that the first filled slot found below holds the axe.
        Hero.NonEquipItems = [CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("WoodAxe")])];
        Press(PadButton.Start);
        Assert.True(Gamepads.AreForWidgets);
        Press(PadButton.Down);
        Press(PadButton.Left);
        Assert.Equal("Bag", TextOf(Focus.Current!));
        Press(PadButton.South);
        StepUntil(() => CharacterPopup.Instance is not null, "no bag opens");
        Step(10);
        Assert.True(Focus.IsVisible);
        var slot = First<UINonEquipItems>().GameObject.GetAllInChildren<UICharacterItem>().First(item => item.Item is not null);
        // Remembered before the axe moves. The later check compares this id and not the kind of
        // item, so another axe in the hand would not pass.
        var weapon = slot.CharacterItem.id;
        PointAt(slot);
        // Labels come in pairs, the button and then what it does: A chooses, X puts on, B goes
        // back.
        Assert.Equal(["A", "Choose", "X", "Put on", "B", "Back"], Hints());
        Press(PadButton.West);
        Step(5);
        Assert.Equal(weapon, Hero.EquipWeapons.rightHand.id);
        Press(PadButton.East);
        Step(5);
        // One press must give the pad back to the hero. The menu from which the bag was opened may
        // not reappear, and the hints go too.
        Assert.False(Gamepads.AreForWidgets);
        Assert.Null(Scenes.FindFirst<MainMenuPopup>());
        Assert.Empty(Hints());

        static string[] Hints() => [.. First<PadHints>().GameObject.GetAllInChildren<Label>().Select(label => label.Text)];
    }

    [Fact]
    public void SticksWalkAndTurnAndButtonsFightAndHeal()
    {
        Enter();
        // Both are taken before the sticks move. Afterwards the hero must be more than 0.5 from
        // the place, and the camera's turn must differ by more than 3.
        var (place, view) = (Hero.EntityTransform.Position, Engine.Pictures.Camera.Main!.Transform.Euler.Y);
        Push(PadAxis.LeftY, 1, 20);
        Assert.True(Vector3.Distance(place, Hero.EntityTransform.Position) > 0.5f);
        Push(PadAxis.RightX, 1, 20);
        Assert.NotEqual(view, Engine.Pictures.Camera.Main!.Transform.Euler.Y, 3f);
        EndSafeAreas();
        Press(PadButton.RightTrigger);
        Step(3);
        Assert.True(Hero.IsPlayingAttackOrUseSkillAnimation());
        Step(80);
        // From 20 he has to get above 40, so the potion must give more than 20.
        Hero.CurrentHp = 20;
        Assert.Equal("LB+B", First<UICharacterHotkey>(key => key.hotkeyId == "2").GameObject.GetInChildren<KeyCap>()!.Key);
        // Set by hand and not with Press, which would let go of the shoulder before East goes
        // down. The step in between lets a frame see it held.
        Pad.Set(PadButton.LeftShoulder, true);
        Step();
        Press(PadButton.East); // the potion on the second hotkey
        Pad.Set(PadButton.LeftShoulder, false);
        Step(10);
        Assert.True(Hero.CurrentHp > 40);
    }

    /// <summary>It is the same button, and takes what is named on it.</summary>
    [Fact]
    public void WhoPicksSomethingUpBesideTheCookDoesNotTalkToHim()
    {
        Enter();
        var cook = Scenes.FindAll<NpcEntity>().First(npc => npc.Title.StartsWith("Odo", StringComparison.Ordinal) && npc.Identity.IsSpawned);
        // Only the level part of the camera's direction counts, and it isn't stretched again, so
        // the cook comes nearer than 2 when the camera looks down.
        cook.EntityTransform.Position = Hero.EntityTransform.Position + Engine.Pictures.Camera.Main!.Transform.Forward with { Y = 0 } * 2;
        var claw = CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("BearClaw")], 1, 1);
        ItemDropEntity.Drop(GameInstance.Singleton.itemDropEntityPrefab, Hero.EntityTransform.Position, Quaternion.Identity, RewardGivenType.KillMonster, claw, [Hero.Id], 60);
        var controller = (PlayerCharacterController)BasePlayerCharacterController.Singleton!;
        // Both offers must stand at the same moment, else the press below would not show which of
        // them goes first.
        StepUntil(() => controller.ShouldShowPickUpButtons() && ControllerConsolePanel.Instance!.Addressed == cook, "nothing is near");
        Press(PadButton.West);
        StepUntil(() => Hero.IndexOfNonEquipItem(claw.dataId) >= 0, "it stays there");
        // Gives a talk time to open by mistake. With the claw taken, the same button then has to
        // reach the cook.
        Step(20);
        Assert.Null(NpcDialogPopup.Instance);
        Press(PadButton.West);
        StepUntil(() => NpcDialogPopup.Instance is not null, "he doesn't answer");
    }

    [Fact]
    public void ButtonsNameOnlyWhatThePlayerHolds()
    {
        Enter();
        Press(Key.W);
        Assert.Equal("I Esc", Named());
        // The pictures of the first steps are checked while the keyboard was used last.
        Assert.All(First<FirstSteps>().Transform.Children, hint => Assert.True(hint.GameObject.Get<Image>()!.IsEnabled));
        Push(PadAxis.LeftY, 1, 3);
        Assert.Equal(" Start", Named());
        InputManager.IsPhone = true;
        Press(Key.W);
        Assert.Equal(" ", Named());

        // Joins the caps of Bag and Menu with a space. "I Esc" has both, " Start" has an empty one
        // for the bag, and " " has two empty ones. Single fails if a name has no cap or more than
        // one.
        static string Named() => string.Join(' ', from name in (string[])["Bag", "Menu"]
                                                  select Scenes.FindAll<KeyCap>().Single(
                                                      cap => cap.Transform.Parent?.GameObject.Name == name).GameObject.Get<Label>()!.Text);
    }

    [Fact]
    public void WordsAreWrittenOnABoardOfLetters()
    {
        Enter();
        Press(PadButton.Select);
        PointAt(First<MiniChatPanel>().openChatButton!);
        Press(PadButton.South);
        StepUntil(() => Scenes.FindFirst<ChatPopup>() is not null, "no chat opens");
        Step(10);
        Assert.True(Gamepads.AreForLetters);
        Press(PadButton.South); // q
        Press(PadButton.Right);
        Press(PadButton.South); // w
        Press(PadButton.Start);
        Step(8);
        // The last message of the history, so Start must have sent the two letters and not just
        // closed the board.
        Assert.Equal("qw", UIChatHistory.ChatMessages[^1].message);
        Assert.False(Gamepads.AreForLetters);
    }

    [Fact]
    public void VietnameseLettersGetTheirMarksOnTheBoard()
    {
        // Set before the world is entered, so the chat and its board open in this language.
        LocalizeManager.Instance.SetLanguage(ELanguage.VN);
        Enter();
        Press(PadButton.Select);
        PointAt(First<MiniChatPanel>().openChatButton!);
        Press(PadButton.South);
        StepUntil(() => Scenes.FindFirst<ChatPopup>() is not null, "no chat opens");
        Step(10);
        // Keys and pad write into the same field: "l", "lđ", "lđE", "lđÊ", "lđẾ". A mark replaces
        // the letter before it and keeps its capital.
        Keyboard.Type('l');
        Press(PadButton.Up);
        Press(PadButton.Up);
        Press(PadButton.Right);
        Press(PadButton.Right);
        Press(PadButton.South); // đ of ă, â, đ
        Keyboard.Type('E');
        Step(2);
        Press(PadButton.Left);
        Press(PadButton.South); // ê, the last of é, è, ẻ, ẽ, ẹ, ê
        Press(PadButton.Right);
        Press(PadButton.South); // ế
        Assert.Equal("lđẾ", InputField.Active!.Text);
    }

    [Fact]
    public void TheMapTellsAboutTheEntryWithTheFocusAndLeadsThere()
    {
        OpenWithQuests("Map");
        var list = First<MapEntityDetector>();
        foreach (var way in (PadButton[])[PadButton.Up, PadButton.Up, PadButton.Down])
        {
            Press(way);
            // Compared after each step of the focus, without a press on the entry.
            Assert.Equal(TextOf(Focus.Current!), list.title!.text);
        }
        // South moves the focus from the entry to "Set out" and Up leads back. Of the two presses
        // that follow, the first goes there again and the second sets out.
        Press(PadButton.South);
        Assert.Equal("Set out", TextOf(Focus.Current!));
        Press(PadButton.Up);
        Assert.Equal("Wheat for Odo", TextOf(Focus.Current!));
        Press(PadButton.South);
        Press(PadButton.South);
        StepUntil(() => Errand.IsOnTheWay, "he stays");
    }

    [Fact]
    public void OfQuestsTheOneWithTheFocusIsTold()
    {
        OpenWithQuests("Quests");
        // The cancel button tells the widget with the details from other quest widgets.
        var told = First<UICharacterQuest>(quest => quest.buttonCancel is not null);
        foreach (var (way, title) in ((PadButton, string)[])[(PadButton.Up, "Wheat for Odo"), (PadButton.Up, "Soup for Hanna"), (PadButton.Down, "Wheat for Odo")])
        {
            Press(way);
            // Compares the focus and the details in one go, so that neither can lag behind the
            // other.
            Assert.Equal((title, title), (TextOf(Focus.Current!), told.uiTextTitle!.text));
        }
        Press(PadButton.South); // what can be done with it
        Assert.Equal((true, "Wheat for Odo"), (Focus.Current!.Transform.IsWithin(told.Transform), told.uiTextTitle!.text));
        Press(PadButton.Left);
        Assert.Equal("Wheat for Odo", TextOf(Focus.Current!));
    }

    /// <summary>
    /// The page is found by the text on its button, and First throws if no button has it. Quests
    /// are given before the menu opens, with a few steps for the game to take them in.
    /// </summary>
    private void OpenWithQuests(string page)
    {
        Enter();
        Hero.Quests = [.. new[] { "ThreeChickens", "WheatForOdo", "StrayForRhea" }.Select(id => new CharacterQuest { dataId = BaseGameData.MakeDataId(id) })];
        Step(5);
        Press(PadButton.Start);
        PointAt(First<MainMenuPopup>().GameObject.GetAllInChildren<Button>().First(button => button.GameObject.GetInChildren<Label>()?.Text == page));
        Press(PadButton.South);
        Step(40);
    }

    private static string TextOf(GameObject widget) => widget.GetInChildren<Label>()!.Text;

    /// <summary>
    /// Down for two steps and up for three. Whoever needs a button held while another is pressed
    /// sets it on the pad himself.
    /// </summary>
    private static void Press(PadButton button)
    {
        Pad.Set(button, true);
        Step(2);
        Pad.Set(button, false);
        Step(3);
    }

    /// <summary>
    /// The axis returns to 0 afterwards, else the hero would go on walking through the next checks.
    /// </summary>
    private static void Push(PadAxis axis, float way, int frames)
    {
        Pad.Set(axis, way);
        Step(frames);
        Pad.Set(axis, 0);
        Step(2);
    }
}
