/*
 * Measures whether a player gets back into a game after the other side was struck at a chosen
 * moment. Run makes one player, whose constructor takes him into a game once to learn how long the
 * way is; Interrupt then sends him out again and again, strikes, and times his return. Live is the
 * player's hand, clicking whatever leads on, while Plays is the proof that he has arrived. A
 * player is kept until he fails to return, and then a new one takes over with the next moment,
 * while the others stay the same for the whole run.
 */
using System.Diagnostics;
using Brevant;
using Engine.Devices;
using Engine.Net;
using Engine.Storage;
using Engine.Widgets;
using Online;
using Play;
using Torvane.MMO;

namespace Screens;

/// <summary>
/// Somebody on his way from the start menu into a game, online or as a guest, while the others are killed or can't be heard. He does
/// what the screen offers him, and has to be playing again in the end.
/// </summary>
internal sealed class Interruptions : ScreenTest
{
    /// <summary>
    /// In seconds of Time.RealNow, like the other times here. Reaching it counts as never
    /// returning.
    /// </summary>
    private const double LongestReturn = 180;
    private const double BetweenClicks = 0.3;
    private const string Name = "Ada";

    /// <summary>
    /// All four are tried, since something may stand in his way on one side.
    /// </summary>
    private static readonly Key[] ways = [Key.W, Key.A, Key.S, Key.D];

    private readonly Others others;
    private readonly Random random;
    private readonly Queue<string> log = new();
    private double nextClick;
    /// <summary>
    /// Seconds from the menu into the game. It is first measured by the constructor, and Interrupt
    /// lowers it whenever he arrives sooner.
    /// </summary>
    private double longestWay;
    private string lastClick = "";

    private Interruptions(Others others, int seed)
    {
        this.others = others;
        random = new Random(seed);
        // Heard from the beginning, so that Describe has the last lines even if the first way
        // fails.
        Log.Written += Hear;
        GameInstance.Singleton.SaveSystem.SaveCharacter(NewCharacter("Guardian", Name));
        if (others.IsOnline)
            Assets.Instantiate("MMOClientInstance")!.Get<MMOClientInstance>()!.networkSettings =
                [new() { Name = "Here", defaultTitle = "Here", networkPort = others.Port }];
        others.Settle(NewCharacter("Guardian", Name));
        Preferences.SetString("LastHost", "127.0.0.1");
        GameInstance.Singleton.NetworkSetting.networkPort = others.Port;
        ReachStart();
        longestWay = Until(Plays);
        if (longestWay >= LongestReturn)
            throw new TimeoutException($"nobody gets in at all\n{Describe()}");
    }

    /// <summary>How often somebody couldn't play again.</summary>
    /// <param name="first">To go on after a fault.</param>
    public static int Run(string kind, int moments, int seed, int first = 0)
    {
        Log.ToConsole = false;
        using var others = new Others(kind == "online");
        var (faults, clock) = (0, Stopwatch.StartNew());
        // The inner loop counts on, also after a fault. The next player's seed comes from the
        // moment he begins with: after a fault at moment 6 he starts at 7 with seed + 7, just as a
        // run with first = 7 would.
        for (var moment = first; moment < moments;)
        {
            using var player = new Interruptions(others, seed + moment);
            for (var isWell = true; isWell && moment < moments; moment++)
            {
                // Steps of the golden ratio spread the moments evenly over the way, however many
                // there are: 0, 0.618, 0.236, 0.854 and so on, each moved by less than 1/moments.
                // The remainder keeps the share below 1.
                var share = (moment * 0.618034 + player.random.NextDouble() / moments) % 1;
                var (what, where, seconds) = player.Interrupt(share);
                isWell = seconds < LongestReturn;
                faults += isWell ? 0 : 1;
                // Counted from one, so the number printed with a fault is also the value of first
                // that goes on after it.
                Console.WriteLine($"{moment + 1}/{moments} after {clock.Elapsed.TotalMinutes:0.0} min: {what} {where}; {(isWell ? $"plays again after {seconds:0.0} s" : $"NEVER PLAYS AGAIN\n{player.Describe()}")}");
            }
        }
        Console.WriteLine($"{faults} times nobody could play again");
        return faults == 0 ? 0 : 1;
    }

    public override void Dispose()
    {
        // The event would otherwise keep this player alive and go on filling his log during the
        // next one's turn.
        Log.Written -= Hear;
        MMOClientInstance.Singleton?.StopMapClient();
        MMOClientInstance.Singleton?.StopCentralClient();
        base.Dispose();
    }

    /// <summary>Leaves, sets out again, and is interrupted when he has that share of the way behind him, or a little after he has arrived.</summary>
    private (string What, string Where, double Seconds) Interrupt(double share)
    {
        Leave();
        var begin = Time.RealNow;
        // The added second lets high shares fall after the arrival. With a way of 20 s, a share of
        // 0.5 strikes after 10.5 s. If he is already there after 8 s, the way becomes 8 and the
        // strike comes less than a second later.
        var moment = share * (longestWay + 1);
        while (Time.RealNow - begin < moment)
        {
            Live();
            if (!IsBright || !Hero.Exists() || Time.RealNow - begin > longestWay)
                continue;
            // The first way was the longest: everything had to be read.
            longestWay = Time.RealNow - begin;
            moment = Math.Min(moment, longestWay + random.NextDouble());
        }
        var where = $"{Time.RealNow - begin:0.0} s on the way ({DescribePlace()})";
        var (what, areBack) = others.Strike(random);
        // The order matters: Plays holds keys down and asks the server, so it is tried only once
        // the others are back. The time runs from the strike and includes their own return.
        return (what, where, Until(() => areBack() && Plays()));
    }

    private void Leave()
    {
        var begin = Time.RealNow;
        // The network may stop before the menu is there, so all three must hold. The exit is
        // clicked again in each bright frame until then.
        while (BaseGameNetworkManager.Singleton is { IsNetworkActive: true } || GameInstance.IsOnline || !IsBright)
        {
            if (IsBright && BaseUISceneGameplay.Singleton is UISceneGameplay screen)
                screen.OnClickExit();
            Pass();
            if (Time.RealNow - begin > LongestReturn)
                throw new TimeoutException($"nobody can leave\n{Describe()}");
        }
        // Some begin with their password, some from their characters.
        if (others.IsOnline && random.Next(2) == 0)
            Scenes.FindFirst<OnlineMenu>()?.Leave();
    }

    /// <summary>
    /// Gives the time that passed, not whether it succeeded: less than LongestReturn means that
    /// isDone was true. A success that comes only after the limit counts as a failure.
    /// </summary>
    private double Until(Func<bool> isDone)
    {
        var begin = Time.RealNow;
        while (!isDone() && Time.RealNow - begin < LongestReturn)
            Live();
        return Time.RealNow - begin;
    }

    /// <summary>
    /// Without a UIManager it is dark, but without a loading popup nothing is loading.
    /// </summary>
    private static bool IsBright =>
        UIManager.Instance is { IsFadeIn: true, IsFading: false } ui && ui.LoadingScenePopup is not { GameObject.ActiveInHierarchy: true };

    /// <summary>He sees the world and can walk.</summary>
    private bool Plays()
    {
        if (!IsBright || !Hero.Exists() || BaseGameNetworkManager.Singleton is not { IsClientConnected: true } || Hero.IsDead())
            return false;
        var place = Hero.EntityTransform.Position;
        foreach (var way in ways)
        {
            Keyboard.Set(way, true);
            for (var end = Time.RealNow + 0.4; Time.RealNow < end;)
                Pass();
            Keyboard.Set(way, false);
            Pass();
            if (!Hero.Exists())
                return false;
            // Measured from where he stood at first, not from the last key. Walking alone isn't
            // enough, so the server has to answer, too.
            if (Vector3.Distance(place, Hero.EntityTransform.Position) > 0.3f)
                return IsHeard();
        }
        return false;
    }

    // The world goes on for some seconds after its server has gone.
    private static bool IsHeard()
    {
        ResponseCode? answer = null;
        GameInstance.ClientMailHandlers!.RequestMailNotification((_, code, _) => answer = code);
        for (var end = Time.RealNow + 5; answer is null && Time.RealNow < end;)
            Pass();
        // Even an error shows that a server has answered. No answer within five seconds, or any
        // other code, means that he isn't heard.
        return answer is ResponseCode.Success or ResponseCode.Error or ResponseCode.Unimplemented;
    }

    private void Live()
    {
        Pass();
        if (Time.RealNow < nextClick)
            return;
        nextClick = Time.RealNow + BetweenClicks;
        // A question is answered before anything else is clicked, since it may lie over the
        // buttons.
        if (UISceneGlobal.Singleton is { IsAsking: true })
        {
            Press(Key.Enter);
            return;
        }
        if (GameInstance.IsOnline || FindNext() is not { } next)
            return;
        // The fields are filled right before the click, each time the page comes up again.
        if (next.GameObject.Name == "SignIn" && Scenes.FindFirst<UIMmoLogin>() is { } page)
            (page.uiTextUsername!.text, page.uiTextPassword!.text) = (Others.User, Others.Password);
        lastClick = next.GameObject.Name;
        Click(next);
    }

    // What leads on, the nearest to the game first.
    private Button? FindNext() => others.IsOnline
        ? Usable(Scenes.FindFirst<UIMmoCharacterList>()?.buttonStart) ?? Named("SignIn") ?? Named("Connect") ?? Named("PlayOnline")
        : Named("Join") ?? Named("JoinGame");

    /// <summary>
    /// Buttons that can't be used become null first, so one that is hidden doesn't stand in for a
    /// usable one of the same name.
    /// </summary>
    private static Button? Named(string name) => Scenes.FindAll<Button>().Select(Usable).FirstOrDefault(button => button?.GameObject.Name == name);

    private static Button? Usable(Button? button) => button is { GameObject.ActiveInHierarchy: true, CanBeUsed: true } ? button : null;

    /// <summary>
    /// One frame, with a pause that leaves the processor to the others. Every wait here goes
    /// through it, or nothing would move on.
    /// </summary>
    private static void Pass()
    {
        Thread.Sleep(10);
        Step(1, 0.02);
    }

    private static string DescribePlace() =>
        $"{MainController.Instance?.Current}, {(GameInstance.IsOnline ? "in a game" : "in the menu")}, {(IsBright ? "bright" : "dark or loading")}, {(Hero.Exists() ? "there" : "not there")}";

    /// <summary>
    /// Called when something has gone wrong, so whatever may be missing by then is asked with a
    /// question mark.
    /// </summary>
    private string Describe() => $"""
        {DescribePlace()}; client runs: {BaseGameNetworkManager.Singleton?.IsClient}, central: {MMOClientInstance.Singleton?.IsConnectedToCentralServer()}
        black: {UIManager.Instance?.IsFadeOut}, fading: {UIManager.Instance?.IsFading}, asked: {UISceneGlobal.Singleton?.uiMessageDialog.Description}
        controls on: {InputSettingManager.Singleton?.inputActionAsset?.IsOn}, last click: {lastClick}, buttons: {string.Join(", ", Scenes.FindAll<Button>().Select(Usable).OfType<Button>().Select(button => button.GameObject.Name).Distinct())}
        {others}
        {string.Join('\n', log)}
        """;

    private void Hear(LogLine line)
    {
        log.Enqueue($"  {line}");
        // Only the last forty lines are kept, enough to see what came before a fault.
        if (log.Count > 40)
            log.Dequeue();
    }
}
