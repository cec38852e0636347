/*
 * Drives the running game with seeded random input: each round of Play waits for the world or
 * tries one weighted action, steps the game a little, and turns exceptions and log lines into
 * counted faults. The constructor subscribes to the log and enters the game, and Dispose
 * unsubscribes; Run does this once per seed and reports. Actions that count call Tell before they
 * touch the game, so Note can say what preceded a fault. The log event and the mobile input switch
 * are static, so one player must be disposed before the next is built.
 */
using System.Text.RegularExpressions;
using Brevant;
using Engine.Devices;
using Engine.Widgets;

namespace Screens;

/// <summary>
/// Clicks, types, drags, talks and dies at random in the real game. Whatever the log complains of is a fault, and so is a game
/// in which nobody can walk any more.
/// </summary>
internal sealed partial class RandomPlayer : ScreenTest
{
    private const int ActionsBetweenWalks = 500;

    private static readonly Key[] keys = [.. Enum.GetValues<Key>().Where(key => key != Key.None)];
    /// <summary>
    /// Awkward input: format braces and a tag, the name that Begin brings in, a trailing space,
    /// non-Latin script, and a number beyond the 32-bit range.
    /// </summary>
    private static readonly string[] texts = ["a{0}<b>", "/w Bob 1", "12", "an ordinary sentence with a space at its end ", "ไก่", "-", "99999999999"];

    /// <summary>They are right to be there.</summary>
    private static readonly string[] wantedWarnings = ["min amount is more than max amount"];

    private readonly Random random;
    private readonly string className;
    /// <summary>
    /// Keyed by the message with its digits masked; First keeps the context of the first occurrence
    /// only.
    /// </summary>
    private readonly Dictionary<string, (int Count, string First)> faults = [];
    private string last = "";

    public RandomPlayer(int seed)
    {
        random = new Random(seed);
        className = seed % 2 == 0 ? "Hunter" : "Guardian";
        // The seed fixes the whole setup: 4 gives a Hunter with mobile input, 9 a Guardian with
        // mobile input, 5 a Guardian without.
        InputManager.useMobileInputOnNonMobile = seed % 5 == 4;
        // Subscribed before Begin, so that complaints while entering the game count too.
        Log.Written += Hear;
        Begin();
    }

    /// <summary>That were really carried out; waiting is none.</summary>
    public int Actions { get; private set; }

    /// <summary>What went wrong, how often, and after which action first.</summary>
    public IEnumerable<string> Faults =>
        faults.OrderByDescending(fault => fault.Value.Count).Select(fault => $"{fault.Value.Count} x {fault.Key}\n  {fault.Value.First}");

    /// <summary>Several players one after the other, each with a seed of its own.</summary>
    public static int Run(int actions, int firstSeed, int seeds)
    {
        Log.ToConsole = false;
        var (done, isSound) = (0, true);
        for (var seed = firstSeed; seed < firstSeed + seeds; seed++)
        {
            // Disposed at the end of each pass; otherwise this player would go on hearing the log
            // of the next seed.
            using var player = new RandomPlayer(seed);
            player.Play(actions);
            done += player.Actions;
            Console.WriteLine($"seed {seed}: {player.Actions} actions, {player.faults.Count} faults");
            foreach (var fault in player.Faults)
                Console.WriteLine(fault);
            // One bad seed makes the result 1, yet the remaining seeds are still played.
            isSound &= player.faults.Count == 0 && player.Actions >= actions;
        }
        Console.WriteLine($"{done} actions in all");
        return isSound ? 0 : 1;
    }

    public void Play(int actions)
    {
        // Consecutive rounds in which Actions did not rise: waiting, resting, finding no target,
        // or an action that threw.
        var idle = 0;
        while (Actions < actions)
        {
            var before = Actions;
            try
            {
                if (!GameInstance.PlayingCharacterEntity.Exists() || UIManager.Instance is not { IsFadeIn: true, IsFading: false })
                    WaitForTheWorld();
                else if (TryAct())
                    Actions++;
                Step(random.Next(3));
                // Without the first test, idle rounds at a multiple of 500 would walk again and
                // again; the second leaves the last walk to the end. With 1000 actions, it walks
                // here at 500 and after the loop at 1000.
                if (Actions > before && Actions < actions && Actions % ActionsBetweenWalks == 0)
                    Walk();
            }
            catch (Exception error) when (error is not OutOfMemoryException)
            {
                Note($"{error.GetType().Name}: {error.Message}", $"{error}");
            }
            idle = Actions > before ? 0 : idle + 1;
            if (idle < 2000)
                continue;
            Note("stuck: there is nothing left to do", "");
            return;
        }
        Walk();
    }

    public override void Dispose()
    {
        // Unsubscribed first, so that what the teardown logs is not counted.
        Log.Written -= Hear;
        base.Dispose();
        InputManager.useMobileInputOnNonMobile = false;
    }

    // With enough of everything that something can be done on each page.
    private void Begin()
    {
        Enter(className);
        // Sorting by DataId before the shuffle makes the 25 items depend on the seed and not on
        // the order in which Items yields them.
        foreach (var item in GameInstance.Items.Values.OrderBy(item => item.DataId).Take(200).OrderBy(_ => random.Next()).Take(25))
            Hero.IncreaseItems(CharacterItem.Create(item, 1, 2));
        (Hero.Gold, Hero.StatPoint, Hero.SkillPoint, Hero.Level, Hero.Exp) = (100_000, 50, 50, 40, 0);
        Bring("Bob");
    }

    /// <summary>
    /// Waits up to 200 times 5 steps. If the start menu turns up, the game is entered afresh
    /// through Begin; if neither happens, the exception is caught in Play and becomes a fault.
    /// </summary>
    private void WaitForTheWorld()
    {
        for (var i = 0; i < 200; i++)
        {
            Step(5);
            if (GameInstance.PlayingCharacterEntity.Exists() && UIManager.Instance is { IsFadeIn: true, IsFading: false })
                return;
            if (Scenes.FindFirst<StartMenu>() is null)
                continue;
            ReachStart();
            Begin();
            return;
        }
        throw new InvalidOperationException("stuck: the world doesn't come back");
    }

    /// <summary>
    /// The bounds are cumulative: 52 in 100 click, 25 press a key, 13 drag, and so on, so 76
    /// presses and 77 drags. The result tells Play whether to count the round.
    /// </summary>
    private bool TryAct() => random.Next(100) switch
    {
        < 52 => TryClick(),
        < 77 => Press(),
        < 90 => TryDrag(),
        < 94 => Type(),
        < 96 => Suffer(),
        < 98 => TryTalk(),
        _ => Rest(),
    };

    private bool TryClick()
    {
        var seen = Scenes.FindAll<Selectable>().Where(item => item.GameObject.ActiveInHierarchy && item.CanBeUsed).ToArray();
        if (seen.Length == 0)
            return false;
        var chosen = seen[random.Next(seen.Length)];
        Tell($"click {chosen.Transform.Parent?.GameObject.Name}/{chosen.GameObject.Name} '{chosen.GameObject.GetInChildren<Label>()?.Text}'");
        Click(chosen, random.Next(6) == 0 ? MouseButton.Right : MouseButton.Left);
        return true;
    }

    private bool Press()
    {
        var key = keys[random.Next(keys.Length)];
        Tell($"key {key}");
        Press(key);
        return true;
    }

    private bool TryDrag()
    {
        var from = Scenes.FindAll<UIDragHandler>().Where(item => item.GameObject.ActiveInHierarchy).ToArray();
        Component[] to = [.. Scenes.FindAll<UICharacterHotkey>(), .. Scenes.FindAll<UICharacterItem>()];
        to = [.. to.Where(item => item.GameObject.ActiveInHierarchy && item.Transform is RectTransform)];
        if (from.Length == 0 || to.Length == 0)
            return false;
        var (thing, place) = (from[random.Next(from.Length)], to[random.Next(to.Length)]);
        Tell($"drag {thing.GameObject.Name} to {place.GameObject.Name}");
        Drag(thing, place);
        return true;
    }

    private bool Type()
    {
        var text = texts[random.Next(texts.Length)];
        Tell($"type '{text}'");
        Type(text);
        return true;
    }

    private bool Suffer()
    {
        Tell("wounds or healing");
        // Read before CurrentHp changes, so both decisions below rest on the same state. A living
        // hero drops to 0 or 1, a dead one gets 100 and the respawn call.
        var wasDead = Hero.IsDead();
        Hero.CurrentHp = wasDead ? 100 : random.Next(2);
        if (wasDead)
            Hero.CallAllOnRespawn();
        return true;
    }

    private bool TryTalk()
    {
        var people = Scenes.FindAll<NpcEntity>().Where(npc => npc.Identity.IsSpawned).ToArray();
        if (people.Length == 0)
            return false;
        var npc = people[random.Next(people.Length)];
        Tell($"talk to {npc.Graph?.Name}");
        Hero.Teleport(npc.EntityTransform.Position + npc.EntityTransform.Forward * 1.2f, Quaternion.Identity, false);
        Step(5);
        npc.OnActivate();
        Step(8);
        return true;
    }

    private bool Rest()
    {
        Step(random.Next(40));
        // False, so that resting does not use up the action budget.
        return false;
    }

    /// <summary>Whatever is open can be closed with Escape, and then the character walks.</summary>
    private void Walk()
    {
        if (!GameInstance.PlayingCharacterEntity.Exists())
            return;
        Tell("walk");
        // Gives up after 40 presses and tries to walk anyway; the note below then lists the
        // dialogs still open.
        for (var i = 0; i < 40 && (GameplayScreen.AreKeysTaken || !PanelAccess.IsNoneOpen || HomeSystemController.IsPlayerAtHome); i++)
        {
            Press(Key.Escape);
            Step(10);
        }
        if (!Hero.Exists() || Hero.IsDead())
            return;
        // Taken once, so the distance is measured from the start over all four keys; a wall on one
        // side is no fault.
        var place = Hero.EntityTransform.Position;
        foreach (var way in (Key[])[Key.W, Key.A, Key.S, Key.D])
        {
            Keyboard.Set(way, true);
            Step(15);
            // Released before the check, as the return would otherwise leave the key held down.
            Keyboard.Set(way, false);
            Step();
            if (!Hero.Exists() || Vector3.Distance(place, Hero.EntityTransform.Position) > 0.3f)
                return;
        }
        Note("stuck: nobody walks", $"""
            at {place}, may move: {Hero.CanMove()}, keys taken: {GameplayScreen.AreKeysTaken}, controls off: {InputSettingManager.Singleton is { inputActionAsset.IsOn: false }}
            open: {string.Join(", ", Scenes.FindAll<BaseDialog>().Where(dialog => dialog.GameObject.ActiveInHierarchy).Select(dialog => dialog.GetType().Name))}
            """);
    }

    /// <summary>
    /// The number is the count before the action, so the first one reads 0.
    /// </summary>
    private void Tell(string action) => last = $"{Actions}: {action}";

    private void Hear(LogLine line)
    {
        if (line.Kind >= Engine.LogKind.Warning && !wantedWarnings.Any(line.Text.Contains))
            Note(line.Text, line.StackTrace);
    }

    private void Note(string text, string trace)
    {
        // Masking lets messages that differ only in numbers share one entry: "slot 12 of 30"
        // becomes "slot # of #".
        var kind = Digits().Replace(text, "#");
        faults[kind] = faults.TryGetValue(kind, out var old)
            ? (old.Count + 1, old.First)
            : (1, string.Join("\n  ", [$"after {last}", .. trace.Split('\n').Take(10)]));
    }

    [GeneratedRegex("[0-9]+")]
    private static partial Regex Digits();
}
