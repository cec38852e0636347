/*
 * Exercises numbered events, a dialogue popup with answer buttons, and buildings that change their
 * model when upgraded. Small subclasses make the results visible: Visit records what its event
 * hears, Popup takes the widgets that Make builds, and Camp records the outcome of upgrades. Where
 * something needs time, such as a popup closing or a model loading, the test moves the engine on
 * with Step before it looks.
 */
using Engine.Widgets;

public class EventTests : EngineTest
{
    [Fact]
    public void EventsAreRegisteredUpToTheFirstThatComesTwice()
    {
        var events = new BaseEventController();
        var visit = new Visit(events, 2);
        // The second event with id 1 ends the registration. Event 2 stands before it and is kept,
        // event 3 comes after it and is never reached.
        events.InitEvent([new BaseEvent(events, 1), visit, new BaseEvent(events, 1), new BaseEvent(events, 3)]);
        // No event is running yet, so nobody hears this response.
        events.EventGetResponse("early");
        Assert.True(events.TryStartEvent(2));
        Assert.False(events.TryStartEvent(3));
        // The refused start of event 3 leaves event 2 running, so the response goes there.
        events.EventGetResponse("welcome");
        Assert.Equal(["start", "welcome"], visit.Heard);
    }

    /// <summary>
    /// The listed buttons get the value and the others its opposite: 0 and 2 with true show as x.x.
    /// and with false as .x.x.
    /// </summary>
    [Theory]
    [InlineData(new[] { 0, 2 }, true, "x.x.", true)]
    [InlineData(new[] { 0, 2 }, false, ".x.x", true)]
    [InlineData(new[] { 3 }, true, "...x", true)]
    public void SomeAnswersAreOffered(int[] buttons, bool value, string shown, bool isContainerShown)
    {
        var popup = Make(out var container, out var answers);
        popup.ToggleEveryButtonExcept(buttons, value);
        Assert.Equal(shown, string.Concat(answers.Select(answer => answer.GameObject.ActiveSelf ? 'x' : '.')));
        Assert.Equal(isContainerShown, container.ActiveSelf);
        popup.ToggleInteractButton(1, false);
        Assert.False(answers[1].IsInteractable);
    }

    [Fact]
    public void AQuestionIsAnsweredAndTheLastWordCloses()
    {
        var popup = Make(out var container, out _);
        var heard = new List<string>();
        popup.SetChoiceDialogue(new Conversation { name = "Smith", message = "Buy?" }, () => heard.Add("yes"), () => heard.Add("no"));
        Assert.Equal(("Smith", "Buy?"), popup.Texts);
        popup.SendNo();
        Assert.False(container.ActiveSelf);
        // This last line closes the popup by itself after the delay: it is still there after nine
        // steps and gone by the twelfth.
        popup.ChangeDialogue(new Conversation { message = "Then go." }, true, 500, () => heard.Add("closed"));
        Step(9);
        Assert.True(popup.Exists());
        Step(3);
        Assert.False(popup.Exists());
        // After closing, an answer has no effect: neither "yes" nor a second "closed" is heard.
        popup.SendYes();
        Assert.Equal(["no", "closed"], heard);
    }

    [Fact]
    public void UpgradesChangeWhatIsSeen()
    {
        // The names match Hut.AssetKey for levels 1 to 3. Hut3 exists although maxLevel is 2, so
        // the later refusal can't come from a missing template.
        ContentFolder.Open("template Hut1\n\ntemplate Hut2\n\ntemplate Hut3");
        var camp = new Camp();
        var place = new GameObject("Place").Transform;
        camp.InitMasterData([new HutKind { id = 1, maxLevel = 2 }]);
        var hut = new Hut { id = 5, masterId = 1, slotId = 9, level = 1 };
        // The first goal is fulfilled by its flag alone, as it has no operator or target. The
        // second needs a Number of at least 1.
        var (done, open) = (new Goal { IsFulFilled = true }, new Goal { operatorType = 4, value = 1 });
        // The list is indexed by the current level: entry 1 holds what a hut of level 1 needs, so
        // entry 0 is only a filler.
        hut.UpgradeConditions = [[], [done, open]];
        // The hut's slotId 9 picks the transform under which its model is put.
        camp.InitData([hut], new() { [9] = place });
        Assert.True(camp.IsInitialized);
        Step(6);
        Assert.Equal(["Hut1"], Seen());
        Assert.False(camp.IsUpgradable(5));
        open.Number = 1;
        Assert.True(camp.IsUpgradable(5));
        Assert.True(camp.TryUpgrade(5));
        // The old model stays until the new one has loaded, so the place is not empty in between.
        Assert.Equal(["Hut1"], Seen()); // until the next is there
        Step(6);
        Assert.Equal(["Hut2"], Seen());
        // The hut is now at its highest level, and id 6 does not exist. Both calls return false
        // and report a message, and the level stays 2.
        Assert.False(camp.TryUpgrade(5));
        Assert.False(camp.TryUpgrade(6));
        Assert.Equal(2, hut.level);
        Assert.Equal(["5", "Upgrade failed: level is already max.", "Upgrade id 6 failed: not found id"], camp.Told);

        IEnumerable<string> Seen() => place.Children.Select(child => child.GameObject.Name);
    }

    private static Popup Make(out GameObject container, out Button[] answers)
    {
        var item = RectTransform.Make("Popup");
        container = RectTransform.Make("Answers", item);
        // A lambda can't capture an out parameter, so the container is copied to a local first.
        var parent = container;
        answers = [.. Enumerable.Range(0, 4).Select(_ => RectTransform.Make("Answer", parent).Add<Button>())];
        var popup = item.Add<Popup>();
        popup.Use(container, answers);
        return popup;
    }

    private sealed class Visit(BaseEventController controller, uint id) : BaseEvent(controller, id)
    {
        public readonly List<object?> Heard = [];

        public override void OnEventStart() => Heard.Add("start");

        public override void OnEventReceiveResponse(object? response) => Heard.Add(response);
    }

    private sealed class Popup : BaseDialogueChoiceEventPopup
    {
        /// <summary>
        /// Use must have run before this is read, as it creates both labels.
        /// </summary>
        public (string, string) Texts => (npcNameText!.Text, npcDialogueText!.Text);

        public void Use(GameObject container, Button[] buttons)
        {
            (dialogueButtonContainer, dialogueButtons) = (container, buttons);
            npcNameText = RectTransform.Make("Name", GameObject).Add<Label>();
            npcDialogueText = RectTransform.Make("Text", GameObject).Add<Label>();
        }
    }

    private sealed class HutKind : UpgradableMasterData
    {
        public override string DisplayName => "Hut";

        public override string Description => "";
    }

    private sealed class Hut : UpgradableData<HutKind>
    {
        /// <summary>
        /// The key follows the level, so raising the level is enough to name the next model.
        /// </summary>
        public override string AssetKey => $"Hut{level}";
    }

    private sealed class Camp : UpgradableController<HutKind, Hut, Goal>
    {
        public readonly List<string> Told = [];

        public override void OnUpgradeSuccess(uint id) => Told.Add($"{id}");

        public override void OnUpgradeFailed(string message) => Told.Add(message);
    }
}
