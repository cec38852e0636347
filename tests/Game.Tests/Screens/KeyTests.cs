/*
 * Drives the game through simulated key presses, mouse clicks and typed characters, and asserts
 * that one input has one effect: it goes to the chat, a dialog or a panel, and not to a second one
 * as well. Each test enters a scene, sends input, steps the game so that it can react, then reads
 * state such as Focus, PanelAccess and UIChatHistory. That state is static, so tests that change
 * bindings or the account put it back before they end. Many checks come in pairs, where a repeated
 * input must work once whatever held it back is gone.
 */
using Brevant;
using Engine.Devices;
using Engine.Widgets;

namespace Screens;

/// <summary>A press of a key does one thing.</summary>
public class KeyTests : ScreenTest
{
    [Fact]
    public void EscapeLeavesTheChatAndOpensNothing()
    {
        Enter();
        Press(Key.Enter);
        Type("I");
        Press(Key.Escape);
        Step(8);
        // Both values are compared at once: the first Escape has to end the typing and yet leave
        // every panel closed. Only the second, with no chat left to leave, may open one.
        Assert.Equal((false, true), (Focus.IsTyping, PanelAccess.IsNoneOpen));
        Press(Key.Escape);
        Step(8);
        Assert.False(PanelAccess.IsNoneOpen);
    }

    [Fact]
    public void OneEscapeClosesTheWholeChat()
    {
        Enter();
        Click(First<MiniChatPanel>().openChatButton!);
        Step(12);
        Type("I");
        Press(Key.Escape);
        Step(8);
        Assert.Equal((null, false, true), (Scenes.FindFirst<ChatPopup>(), Focus.IsTyping, PanelAccess.IsNoneOpen));

        // So does the line that one was about to go on with.
        Press(Key.Enter);
        Type("You");
        // Taking the focus away neither sends nor discards "You", so the next Enter returns to a
        // waiting line. Escape must then hide the field, not merely leave it.
        Focus.Set(null);
        Step(3);
        Press(Key.Enter);
        Press(Key.Escape);
        Step(3);
        Assert.False(First<UIChatHandlerAll>().EnterChatFieldVisible);
    }

    [Fact]
    public void ALineThatWasLeftIsGoneOnWithAndNotSaidAloud()
    {
        Enter();
        Press(Key.Enter);
        Type("/w Bob");
        Focus.Set(null);
        Step(3);
        Press(Key.Enter);
        Type(" psst");
        Step(8);
        // Enter on a waiting draft has to give the focus back instead of submitting, so " psst"
        // lands behind "/w Bob". The history check that follows catches a draft that was sent on
        // the way.
        Assert.Equal("/w Bob psst", InputField.Active?.Text);
        Assert.DoesNotContain(UIChatHistory.ChatMessages, line => line.message == "/w Bob");
    }

    [Fact]
    public void WhoeverIsInterruptedByAMessageGoesOnWriting()
    {
        Enter();
        Press(Key.Enter);
        Type("One");
        UISceneGlobal.Singleton!.ShowMessageDialog("Well", "done");
        Step(5);
        // This Enter belongs to the dialog. Had it reached the chat as well, "One" would have been
        // sent and the text below would be " two" alone.
        Press(Key.Enter);
        Step(5);
        Type(" two");
        Assert.Equal("One two", InputField.Active?.Text);
    }

    [Fact]
    public void WhomTheLastLineWentToIsNotSaidAloud()
    {
        Enter();
        Press(Key.Enter);
        Type("/w Bob psst");
        for (var i = 0; i < 3; i++) // says it, opens the chat again and leaves it
        {
            Press(Key.Enter);
            Step(3);
        }
        Step(8);
        // The third Enter meets a chat that was opened again with nothing new typed. If an
        // addressee kept from the last line were sent as text, the newest message would no longer
        // be "psst".
        Assert.Equal((false, "psst"), (Focus.IsTyping, UIChatHistory.ChatMessages[^1].message));
    }

    [Fact]
    public void ADoubleClickThatClosesAPanelSendsNobodyOff()
    {
        Enter();
        var controller = (BrevantCharacterController)BasePlayerCharacterController.Singleton!;
        var isClosed = false;
        UISceneGlobal.Singleton!.ShowMessageDialog("Well", "done", onClickOkay: () => isClosed = true);
        Step(12);
        var button = UISceneGlobal.Singleton.GameObject.GetAllInChildren<Button>().First(button => button.CanBeUsed && button.GameObject.ActiveInHierarchy);
        Click(button);
        // The pointer isn't moved after the button is clicked, so these clicks fall on the spot
        // where the dialog has just closed. They must not be taken for an order to walk.
        for (var i = 0; i < 2; i++)
            ClickAgain();
        Assert.Equal((true, false), (isClosed, controller.IsOnTheWay));
        // After a pause the same click does send the character off, which proves that the spot can
        // be walked to and that the earlier clicks were really held back.
        Step(20);
        ClickAgain();
        Assert.True(controller.IsOnTheWay);

        static void ClickAgain()
        {
            // Press and release get a step each; set within one frame, the button would be up
            // again before the game looked.
            Mouse.Set(MouseButton.Left, true);
            Step();
            Mouse.Set(MouseButton.Left, false);
            Step();
        }
    }

    [Fact]
    public void EnterThatEndsATalkDoesntOpenTheChat()
    {
        Enter();
        TalkTo("Mira");
        NpcDialogPopup.Instance!.GameObject.GetAllInChildren<Button>().Last(button => button.CanBeUsed).TakeFocus();
        Press(Key.Enter);
        Step(5);
        Assert.False(Focus.IsTyping);
    }

    [Fact]
    public void ALetterIsWrittenWithoutTheMouse()
    {
        Enter();
        UIManager.Instance!.CreateDialog<MailboxPopup>().Forget();
        Step(8);
        First<MailboxPopup>().Transform.Find("Write")!.GameObject.SetActive(true); // as online
        Click("Write");
        Step(3);
        var send = First<NeedsWords>().Get<Button>()!;
        Assert.Equal("First say who it's for.", send.Refusal);
        // All in one slow frame.
        Write("Bob", Key.Tab);
        // No step lies between these calls, so text and Tab or Enter wait together for one frame.
        // They have to be handled in the order they came, or words would end up in the wrong
        // field.
        Write("Ink", Key.Enter);
        Write("I am out of it.", Key.Tab);
        Step(6);
        var sheet = First<UISendMail>();
        Assert.Equal(("Bob", "Ink", "I am out of it."), (sheet.inputReceiverName!.text, sheet.inputTitle!.text, sheet.inputContent!.text));
        Assert.Empty(send.Refusal);
        Assert.Null(CharacterPopup.Instance);

        static void Write(string text, Key end)
        {
            foreach (var letter in text)
            {
                if (char.IsLetter(letter))
                {
                    // Counts from Key.A by the letter's distance from 'A': 'b' becomes 'B', one
                    // further, which gives Key.B. This needs the letter keys to follow one another
                    // in the enum; spaces and full stops are only typed, with no key press.
                    Keyboard.Set(Key.A + char.ToUpperInvariant(letter) - 'A', true);
                    Keyboard.Set(Key.A + char.ToUpperInvariant(letter) - 'A', false);
                }
                Keyboard.Type(letter);
            }
            Keyboard.Set(end, true);
            Keyboard.Set(end, false);
        }
    }

    [Fact]
    public void KeysRestBehindAQuestion()
    {
        Enter();
        var isRefused = false;
        UIManager.Instance!.ConfirmPopup("Skip it?", "", () => { }, () => isRefused = true);
        Step(8);
        Press(Key.I);
        Step(8);
        Assert.Null(CharacterPopup.Instance);
        var isHeld = true;
        InputSettingManager.Singleton!.inputActionAsset!.HoldWhile(() => isHeld); // as at home and in a lesson
        Press(Key.Escape);
        isHeld = false;
        Assert.True(isRefused);
        Step(8);
        Press(Key.I);
        Step(8);
        Assert.NotNull(CharacterPopup.Instance);
    }

    [Theory]
    [InlineData("Bag", Key.Digit1, true)]
    [InlineData("Bag", Key.V, true)] // strikes
    [InlineData("Bag", Key.M, true)]
    [InlineData("Bag", Key.Z, false)] // only other games crawl
    [InlineData("Activate", Key.E, false)] // turns buildings, too
    public void AKeyThatDoesSomethingIsntGivenAway(string name, Key key, bool isRefused)
    {
        Enter();
        var row = Assets.Load<GameObject>("Popups/KeyRow")!.Copy(UISceneGlobal.Singleton!.GameObject).Get<KeyRow>()!;
        row.Show(name);
        var before = InputSettingManager.Singleton!.GetKeySetting(name, 0);
        row.GameObject.GetInChildren<Button>()!.Press();
        Press(key);
        var after = InputSettingManager.Singleton.GetKeySetting(name, 0);
        var isAsking = UISceneGlobal.Singleton.IsAsking;
        // The bindings are reset before the assertion, since a failure there would otherwise leave
        // the changed key to later tests.
        InputSettingManager.Singleton.ResetSettings();
        // A refused key must raise a question and leave the old binding, as with Digit1 for "Bag".
        // An accepted one, such as Z, must raise none and be stored in its converted form.
        Assert.Equal((isRefused, isRefused ? before : KeyConvertUtils.KeyToKeyCode(key)), (isAsking, after));
    }

    [Fact]
    public void TheNextAccountDoesntReadWhatTheLastWasTold()
    {
        Enter();
        ClientGenericActions.ClientReceiveChatMessage(new() { senderName = "Bob", message = "psst" });
        Assert.NotEmpty(UIChatHistory.ChatMessages);
        GameInstance.UserId = "another";
        Assert.Empty(UIChatHistory.ChatMessages);
        // The user id is static and would otherwise follow into the next test.
        GameInstance.UserId = null;
    }
}
