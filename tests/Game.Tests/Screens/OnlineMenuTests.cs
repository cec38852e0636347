/*
 * Drives the online menu with clicks and typed text against a central server that runs in the same
 * process on a database in memory. A test first prepares accounts, a SecretStore or a token, then
 * Start opens the server and reaches the start menu. From there Click, Fill and Await lead on;
 * Await steps until a label appears, because answers come over the network. SignInAndStay enters
 * with a password and ComeBackSignedIn with a token that both sides already know.
 */
using System.Collections.Concurrent;
using Brevant;
using Engine.Devices;
using Engine.Net;
using Engine.Storage;
using Engine.Widgets;
using Online;
using Torvane.MMO;

namespace Screens;

/// <summary>The way online, by mouse and keys, with a central server in the same process.</summary>
public sealed class OnlineMenuTests : ScreenTest
{
    private readonly MemoryDatabase database = new();
    private readonly CentralNetworkManager central;

    public OnlineMenuTests() => central = new GameObject("Central").Add<CentralNetworkManager>();

    /// <summary>
    /// Port 0 lets the system choose a free one, so the real port is known only after StartServer
    /// and is then handed to the client's settings. The client instance has to be there before
    /// ReachStart: after a start without this method the menu offers no way online.
    /// </summary>
    private void Start()
    {
        (central.networkPort, central.clusterServerPort, central.DatabaseClient) = (0, 0, database);
        Assert.True(central.StartServer());
        Assets.Instantiate("MMOClientInstance")!.Get<MMOClientInstance>()!.networkSettings = [new() { Name = "Here", networkPort = central.Server.Port }];
        ReachStart();
    }

    public override void Dispose()
    {
        // The client leaves before its server stops. In a test that never called Start there may
        // be no client, hence the null check.
        MMOClientInstance.Singleton?.StopCentralClient();
        central.StopServer();
        base.Dispose();
    }

    /// <summary>
    /// A label has to show exactly this text; a part of it isn't enough.
    /// </summary>
    private static void Await(string text) => Await(() => Scenes.FindAll<Label>().Any(label => label.Text == text), $"'{text}' doesn't appear", 0.05);

    // As fast hands do: the next text begins before Tab is let go.
    private static void Fill(params string[] texts)
    {
        foreach (var text in texts)
        {
            Type(text);
            // From the second text on, this lets go of the Tab of the pass before. A key that
            // stays down can't be pressed anew, so the next field would not be reached.
            Keyboard.Set(Key.Tab, false);
            Step();
            Keyboard.Set(Key.Tab, true);
            Step();
        }
        Keyboard.Set(Key.Tab, false);
        Step();
    }

    [Fact]
    public void SomebodyNewMakesAnAccountAndACharacter()
    {
        Start();
        Click("Play online");
        Await("New here?");
        Step(30);
        Click("Create an account");
        Step(30);
        // The second password is wrong on purpose, so that the first press on Make is refused by
        // the form.
        Fill("ada", "secret", "secrets");
        var make = Scenes.FindAll<Button>().Single(button => button.GameObject.Name == "Make");
        Click(make);
        var form = First<UIMmoRegister>();
        // The fault has to stand directly below the field it is about, which means the next place
        // among the siblings.
        Assert.Equal(form.uiTextConfirmPassword!.Transform.SiblingIndex + 1, form.GameObject.GetInChildren<FormFault>()!.Transform.SiblingIndex);
        var ring = form.uiTextConfirmPassword.Get<InputField>()!.FocusRing!;
        Assert.Equal((true, Theme.Bad), (ring.GameObject.ActiveInHierarchy, ring.Colour));
        form.uiTextConfirmPassword.text = "secret";
        // No step lies between the correction and this check: the ring changes with the text
        // itself and not with the next frame.
        Assert.Equal(Theme.Ink, ring.Colour);
        Step(15);
        Click(make);
        Await("Create");
        Step(30);
        Type("Ada");
        Click("Create");
        Await("Sign out");
        Await("Ada");
        // The database is asked, not the menu, so the character is known to have reached the
        // server.
        Assert.Equal("Ada", Assert.Single(database.Characters.Values).CharacterName);
        Click("Sign out");
        Await("New here?");
        Step(30);
        Click("Play offline");
        Step(5);
        Assert.IsType<LanRpgNetworkManager>(BaseGameNetworkManager.Singleton);
        Assert.Contains(Scenes.FindAll<Label>(), label => label.Text == "Play online");
    }

    [Fact]
    public void WhoIsSignedInComesBackToHisCharacters()
    {
        ComeBackSignedIn();
        Await("Bea");
        Await("Channel: Default");
        Assert.True(MMOClientInstance.IsInCluster);
    }

    [Fact]
    public void WhoWantsToIsSignedInByItselfAfterAStart()
    {
        var store = new Drawer();
        // The store has to be in place before the sign-in, which writes the password to it.
        SecretStore.Current = store;
        SignInAndStay("Sign in automatically");
        // The secrets may be written by another thread while no frame is stepped, so the count is
        // waited for in real time, for at most 5000 milliseconds.
        Assert.True(SpinWait.SpinUntil(() => store.Kept.Count == 2, 5000));
        Assert.All(store.Kept.Values, secret => Assert.Equal("secret", secret));
        Assert.DoesNotContain("secret", Preferences.GetString("REMEMBER_USER_LIST"));

        Click("Play offline");
        (GameInstance.UserId, GameInstance.UserToken) = ("", "");
        // Id, token and credentials are all wiped, so the kept secret is what remains to sign in
        // with. Reaching Create without typing shows that it was used.
        Credentials.Forget();
        Step(5);
        Click("Play online");
        Await("Create");
        Assert.True(SpinWait.SpinUntil(() => store.Kept.Count == 2, 5000));
    }

    [Fact]
    public void WhoSignsOutLeavesNoPasswordButIsStillRemembered()
    {
        SecretStore.Current = new Drawer();
        SignInAndStay();
        First<OnlineMenu>().OnClickLogout();
        Await("ada");
        Step(30);
        var page = First<UIMmoLogin>();
        // The name is still on offer in the list, but neither field is filled after signing out.
        Assert.Equal(("", ""), (page.Username, page.Password));

        // A slip doesn't replace what was right.
        (page.uiTextUsername!.text, page.uiTextPassword!.text) = ("ada", "secrte");
        SignIn();
        Await("Invalid username or password");
        // The first key after a refusal replaces the whole wrong password, so the field holds just
        // this letter, and the message goes.
        Type("s");
        Assert.Equal("s", page.Password);
        Assert.DoesNotContain(Scenes.FindAll<Label>(), label => label.Text == "Invalid username or password");
        page.TryOpenUserListPanel();
        Step(5);
        // The entry signs in with the password kept from before. Had the slip been stored, this
        // would be refused.
        Click(First<RememberUserItem>().LoginButton!);
        Await("Create");
    }

    [Fact]
    public void WhoWasReplacedIsRememberedButDoesNotThrowTheOtherOut()
    {
        SecretStore.Current = new Drawer();
        SignInAndStay("Sign in automatically");
        // One client is connected, so Single finds its link; a second one would make the test fail
        // here.
        central.KickClient(central.Server.Links.Single().ConnectionId, UITextKeys.UI_ERROR_ACCOUNT_LOGGED_IN_BY_OTHER);
        Await("Your account was logged in by other");
        Press(Key.Enter);
        Step(30);
        Click("Connect");
        Await("ada");
        Step(60);
        var page = First<UIMmoLogin>();
        // The name is filled in but no sign-in is under way. An automatic one would throw out
        // whoever has just taken over the account.
        Assert.Equal(("ada", false, ""), (page.Username, page.LoggingIn, GameInstance.UserToken));
    }

    [Fact]
    public void WhoIsNotLetIntoAMapIsBackInTheMenu()
    {
        ComeBackSignedIn();
        Await("Channel: Default");
        // An answer made by hand: it points to the central server's own port, where no map is run.
        var way = new ResponseSelectCharacterMessage { sceneName = "Map00", networkAddress = "127.0.0.1", networkPort = central.Server.Port };
        First<UIMmoCharacterList>().OnRequestedSelectCharacter(default!, ResponseCode.Success, way);
        StepUntil(() => UIManager.Instance!.IsFadeOut, "nobody sets out");
        // Stopping the map client stands for being turned away while the screen is dark;
        // afterwards it has to become bright again.
        MMOClientInstance.Singleton!.StopMapClient();
        StepUntil(() => UIManager.Instance is { IsFadeIn: true, IsFading: false }, "the screen stays dark");

        // An answer that comes after he has signed out leads nowhere.
        var list = First<UIMmoCharacterList>();
        First<OnlineMenu>().OnClickLogout();
        Await("New here?");
        list.OnRequestedSelectCharacter(default!, ResponseCode.Success, way);
        Step(30);
        Assert.True(UIManager.Instance!.IsFadeIn);
    }

    // Ada has an account, and wants to be remembered.
    private void SignInAndStay(params string[] wishes)
    {
        database.CreateUserLoginAsync(new() { Username = "ada", Password = "secret", Email = "" });
        Start();
        Click("Play online");
        Await("New here?");
        Step(30);
        Fill("ada", "secret");
        Click("Remember me");
        // The wishes are captions of further boxes to click; without any, only Remember me is
        // chosen.
        Array.ForEach(wishes, Click);
        SignIn();
        Await("Create");
    }

    private void ComeBackSignedIn()
    {
        database.CreateUserLoginAsync(new() { Username = "ada", Password = "secret", Email = "" });
        database.CreateCharacterAsync(new() { UserId = "user0", CharacterData = NewCharacter("Guardian", "Bea") });
        database.Characters.Values.Single().UserId = "user0";
        // The token has to be the same here and in GameInstance, and both are set before Start,
        // since the way online then asks for no password.
        database.Users["ada"].Token = "token";
        (GameInstance.UserId, GameInstance.UserToken) = ("user0", "token");
        Start();
        Click("Play online");
    }

    /// <summary>
    /// Found by the object's name and not by its caption. Single fails if there is none or more
    /// than one.
    /// </summary>
    private static void SignIn() => Click(Scenes.FindAll<Button>().Single(button => button.GameObject.Name == "SignIn"));

    /// <summary>
    /// Keeps secrets in memory. The concurrent dictionary lets a test count entries while another
    /// thread writes them; an unknown name reads as null, and removing one does nothing.
    /// </summary>
    private sealed class Drawer : SecretStore
    {
        public ConcurrentDictionary<string, string> Kept { get; } = new();

        public override string? Read(string name) => Kept.GetValueOrDefault(name);

        public override void Write(string name, string secret) => Kept[name] = secret;

        public override void Remove(string name) => Kept.TryRemove(name, out _);
    }

    [Fact]
    public void WithoutAServerNobodyIsSentThere()
    {
        // Start isn't called, so no client instance with server settings is created.
        ReachStart();
        Assert.DoesNotContain(Scenes.FindAll<Label>(), label => label.Text == "Play online");
    }
}
