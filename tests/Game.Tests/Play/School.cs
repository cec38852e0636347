/*
 * Lets a scripted pupil play the main tutorial, and checks that it can be finished even when the
 * game is killed again and again. Run starts a process with the argument "learn" and a folder,
 * reads its lines, kills it at each new one and starts the next on the same folder. Learn plays in
 * such a process: it prepares, enters the game and lets the Pupil act until the last tutorial is
 * over. Lead plays the host whom a pupil can join over the network. Prepare must come before
 * Enter, because it sets the folder from which the saved character is loaded.
 */
using System.Diagnostics;
using Brevant;
using Engine.Devices;
using Engine.Pictures;
using Engine.Storage;
using Engine.Widgets;

namespace Play;

/// <summary>
/// A pupil's days: a process each, which tells of every step that begins. With a folder for pictures it also shows all that
/// is said and pointed at.
/// </summary>
public static class School
{
    private const double Frame = 0.05;
    /// <summary>
    /// In seconds of Time.Now, like the silence below: after this long Learn gives up.
    /// </summary>
    private const double Patience = 7200;
    private const double LongestSilence = 120;
    /// <summary>
    /// The exit code for a day that went wrong, by a warning in the log or by running out of
    /// patience. Run turns it into -1.
    /// </summary>
    private const int Faulty = 3;

    /// <summary>
    /// What MainLoop.Draw held before Learn took it away. TakePicture puts it back for a few steps
    /// only, so the rest runs without drawing.
    /// </summary>
    private static Action? draw;
    /// <summary>
    /// Number of the next picture; the printed line and the file share it.
    /// </summary>
    private static int taken;

    /// <summary>
    /// The whole main tutorial, or its beginning. Each time that something new is saved the game is killed a moment later, once,
    /// and the next process goes on. Tells how often that was, or -1 if there was something wrong in the log.
    /// </summary>
    public static int Run(TutorialType last, Action<string> tell)
    {
        // All the processes of one run use this folder, so each finds what the last one saved.
        var folder = Directory.CreateTempSubdirectory("brevant-school").FullName;
        HashSet<string> killedAt = [];
        try
        {
            while (true)
            {
                using var day = Process.Start(new ProcessStartInfo("dotnet", [typeof(School).Assembly.Location, "learn", folder])
                {
                    RedirectStandardOutput = true,
                    RedirectStandardError = true,
                })!;
                day.ErrorDataReceived += (_, line) =>
                {
                    if (line.Data is { } text)
                        tell(text);
                };
                // Errors are read beside the loop below. If nobody emptied that pipe, the process
                // could fill it and stand still.
                day.BeginErrorReadLine();
                var isKilled = false;
                while (day.StandardOutput.ReadLine() is { } line)
                {
                    tell(line);
                    // The line begins with the tutorial that is over, so this is the goal. The
                    // space keeps a longer name with the same beginning from matching.
                    if (line.StartsWith($"{last} "))
                    {
                        day.Kill();
                        return killedAt.Count;
                    }
                    // Only the part before the semicolon names the progress; time, level and
                    // health behind it differ from process to process. A new process first tells
                    // again where the last one was killed, and as that is already in the set it
                    // goes on unharmed.
                    if (!killedAt.Add(line.Split(';')[0]))
                        continue;
                    // At once, before the character is saved, or a little later.
                    Thread.Sleep(Random.Shared.Next(2) * Random.Shared.Next(700));
                    day.Kill();
                    isKilled = true;
                    break;
                }
                day.WaitForExit();
                // Either the output ended by itself before the goal was told, or the process had
                // already ended as faulty when it was to be killed.
                if (!isKilled || day.ExitCode == Faulty)
                    return -1;
            }
        }
        finally
        {
            Directory.Delete(folder, true);
        }
    }

    /// <summary>Somebody at whose home a pupil learns. When the pupil has waited for a minute he leads the way.</summary>
    public static int Lead(string folder, int port)
    {
        Prepare(folder);
        Enter(GameStartType.Host, port, "Ada");
        var place = Vector3.Zero;
        // Has no end of its own: the host stays until its process is stopped.
        for (var waited = 0; ; waited++)
        {
            Step(1, true);
            if (GameInstance.PlayingCharacterEntity is not BasePlayerCharacterEntity hero || !hero.Exists())
                continue;
            hero.IsImmune = true;
            var pupil = Scenes.FindAll<BasePlayerCharacterEntity>().FirstOrDefault(player => player != hero);
            // The wait begins anew when there is no pupil or he has moved more than half a unit.
            // Otherwise it grows by one each step, and 60 seconds are 1200 steps of 0.05. After
            // that the host enters the portal and confirms again in each step until the pupil has
            // moved.
            if (pupil is null || Vector3.Distance(place, pupil.EntityTransform.Position) > 0.5f)
                (place, waited) = (pupil?.EntityTransform.Position ?? place, 0);
            else if (waited * Frame > 60)
            {
                Scenes.FindAll<WarpPortalEntity>().FirstOrDefault(portal => portal.warpToMapInfo.Exists())?.EnterWarp(hero);
                UISceneGlobal.Singleton?.uiMessageDialog.OnClickYes(); // he takes the pupil along
            }
        }
    }

    /// <summary>
    /// Port 0 means alone; with another one he joins a host there. Returns 0 once the last tutorial
    /// is over, or Faulty when it takes too long.
    /// </summary>
    public static int Learn(string folder, string? pictures, int port = 0, int width = 1280, int height = 720)
    {
        Prepare(folder);
        Screen.Report(width, height);
        Enter(port == 0 ? GameStartType.SinglePlayer : GameStartType.Client, port, port == 0 ? "Ada" : "Bob");
        if (pictures is not null && !Desktop.Window.Open("Lessons"))
            throw new InvalidOperationException("there is no screen");
        // Kept before it is set to null. From here on steps neither draw nor read real devices, so
        // nobody at the machine can disturb the pupil.
        draw = MainLoop.Draw;
        (MainLoop.Draw, MainLoop.ReadDevices) = (null, null);
        var pupil = new Pupil(frames => Step(frames, port != 0));
        var (known, toldAt) = ("", Time.Now);
        while (true)
        {
            // Before the pupil acts, since he may close what is to be shown.
            if (pictures is not null)
                TakePicture(pictures);
            TutorialManager.Instance.EndRest();
            pupil.Act();
            if (Time.Now > Patience)
                return Faulty;
            if (Time.Now > toldAt + LongestSilence)
            {
                toldAt = Time.Now;
                Console.Error.WriteLine(DescribeMoment());
            }
            // The old text is read before the new one is assigned, so this compares the two and
            // stores the new one in a single step. Only a change gets past it, and Run relies on
            // that for its kills.
            if (TutorialManager.Instance.MainTutorialManager?.GetCurrentSave() is not { } save
                || known == (known = $"{save.TutorialTypeFinish?.ToString() ?? "nothing"} is over, {save.TutorialPocess} comes next"))
                continue;
            toldAt = Time.Now;
            var hero = GameInstance.PlayingCharacterEntity!;
            Console.WriteLine($"{known}; {Time.Now:0} s, level {hero.Level}, {hero.CurrentHp} hp, at {hero.EntityTransform.Position}");
            // The enum's highest value counts as the end of the tutorial.
            if (save.TutorialTypeFinish == Enum.GetValues<TutorialType>()[^1])
                return 0;
        }
    }

    /// <summary>For who wonders why nothing goes on.</summary>
    private static string DescribeMoment()
    {
        // May be null, as this is also asked for when no hero is there; the message then has gaps
        // instead of failing.
        var hero = GameInstance.PlayingCharacterEntity;
        var work = hero?.Quests.Where(quest => !quest.isComplete).Select(quest => quest.GetQuest()?.Id) ?? [];
        var pins = Scenes.FindAll<NavigatorIconUI>().Where(pin => pin.GameObject.ActiveInHierarchy).Select(pin => pin.distanceText?.Text);
        var panels = Scenes.FindAll<BaseDialog>().Select(panel => panel.GetType().Name);
        return $"   still there after {Time.Now:0} s: level {hero?.Level}, {hero?.CurrentHp} hp, at {hero?.EntityTransform.Position}, with {hero?.EquipWeapons.rightHand.GetItem()?.Id}; work: {string.Join(' ', work)}; pins: {string.Join(' ', pins)}; open: {string.Join(' ', panels)}; {DescribeFreedom()}";
    }

    // Lessons wait for somebody who has time.
    private static string DescribeFreedom() => PlayerCharacterController.Current is { } controller
        ? $"lesson {TutorialManager.Instance.MainTutorialManager?.CurrentTutorial}; free {TutorialManager.Instance.IsPlayerFree}, may be told {Unasked.MayTell}, fight near {controller.IsFightNear()}, on the way {controller.IsOnTheWay}, selected {controller.SelectedGameEntity}"
        : "";

    private static void TakePicture(string folder)
    {
        var words = Scenes.FindAll<DialogueSystemPopup>().FirstOrDefault();
        if (words is null && Scenes.FindAll<UIFocusSystemPanel>().Length == 0)
            return;
        // Three seconds of game time, so that the picture shows a settled screen.
        for (var i = 0; i < 60; i++)
            MainLoop.Step(Frame);
        // Draws three times while the game moves on by only a thousandth of a second each, and in
        // between steps without time until Corners has finished its work.
        for (var i = 0; i < 3; i++)
        {
            MainLoop.Draw = draw;
            MainLoop.Step(0.001);
            MainLoop.Draw = null;
            while (Corners.IsWorking)
                MainLoop.Step(0);
        }
        if (Scenes.FindAll<UIFocusSystemPanel>().FirstOrDefault()?.FocusSystem.Target is { } framed)
            Console.WriteLine($"{taken:000} frames {PathTo(framed)} \"{framed.GameObject.GetInChildren<Label>()?.Text}\" at {framed.WorldRect}{TellCover(framed)}");
        Desktop.Window.SavePicture(Path.Combine(folder, $"{taken++:000}.png"));
    }

    /// <summary>
    /// Names from the nearest parent with a PanelAccess, or from the root, down to the thing
    /// itself: "Shop/List/Item".
    /// </summary>
    private static string PathTo(Transform thing) =>
        thing.Parent is { } parent && thing.GameObject.Get<PanelAccess>() is null ? $"{PathTo(parent)}/{thing.GameObject.Name}" : thing.GameObject.Name;

    // Part of a list may lie under its edge.
    private static string TellCover(RectTransform framed) => framed.GameObject.GetInParent<ScrollView>() is { } list
        && ((RectTransform)list.Transform).WorldRect is var seen && (framed.WorldRect.Y < seen.Y - 1 || framed.WorldRect.Top > seen.Top + 1)
            ? $", but its list shows {seen}"
            : "";

    // Two processes can't wait for each other's frames, so both live four times as fast as the clock.
    private static void Step(int frames, bool isTogether)
    {
        // Together, each step of 50 ms is followed by 12.5 ms of sleep. Alone there is no sleep,
        // and the game runs as fast as the machine can.
        for (var i = 0; i < frames; i++)
        {
            MainLoop.Step(Frame);
            if (isTogether)
                Thread.Sleep(TimeSpan.FromSeconds(Frame / 4));
        }
    }

    private static void Prepare(string folder)
    {
        Log.ToConsole = false;
        // Even a warning ends the process, after it has been written to the error output, where
        // Run passes it on.
        Log.Written += line =>
        {
            if (line.Kind < Engine.LogKind.Warning)
                return;
            Console.Error.WriteLine(line);
            Environment.Exit(Faulty);
        };
        MainLoop.Reset();
        AppFolders.Data = folder;
        Screen.Report(1280, 720);
    }

    private static void Enter(GameStartType startType, int port, string name)
    {
        // Builds up the game by hand in a fixed order: first the instance, which is stepped until
        // it has reached Home, then devices, popups and managers, and the network manager last.
        GameInstance.CurrentState = AppState.InitialGame;
        Assets.Instantiate("GameInstance");
        while (GameInstance.CurrentState != AppState.Home)
            MainLoop.Step(Frame);
        Mouse.IsPresent = Keyboard.IsPresent = true;
        Assets.Instantiate("Settings/Input");
        Assets.Instantiate("Popups/CanvasGlobalPopup.prefab");
        UIManager.Instance = new();
        UIManager.Instance.Init(null, null);
        new GameObject("Main").Add<MainController>();
        var manager = new GameObject("Network").Add<LanRpgNetworkManager>();
        // A saved character goes on where the killed process left off. Only an empty folder gets a
        // new one with the given name.
        manager.selectedCharacter = GameInstance.Singleton.SaveSystem.LoadCharacters().FirstOrDefault() ?? PlayTest.NewCharacter("Guardian", name);
        manager.startType = startType;
        if (port != 0)
            GameInstance.Singleton.NetworkSetting.networkPort = port;
        manager.StartGame();
        // Only returns when the hero is in the world, which callers rely on.
        while (!GameInstance.PlayingCharacterEntity.Exists())
            Step(1, port != 0);
    }
}
