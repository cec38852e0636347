/*
 * Walks through the places and pages of the game, saves pictures and prints what looks wrong;
 * findings are text to read, not failures, and Run returns 0 with them. Run enters a place once,
 * then Show opens its chosen pages one by one, has them photographed, runs the Tell checks over
 * the live scene and closes what is left open. The main loop is kept from drawing except inside
 * Draw, which Photograph calls. Where the checks divide by Canvas.ScreenScale, their limits hold
 * whatever the size of the window.
 */
using Brevant;
using Engine.Devices;
using Engine.Pictures;
using Engine.Widgets;
using Events;

namespace Screens;

/// <summary>
/// Opens every panel of play, one after the other, and takes a picture of each: nothing may be cut off, covered or unreadable.
/// </summary>
internal sealed partial class Album : ScreenTest
{
    private const float smallestRead = 14;
    private const float besideWords = 8; // on a button

    /// <summary>
    /// The index is cast to ELanguage, so the order counts: THAI is 1.
    /// </summary>
    private static readonly string[] languages = ["ENG", "THAI", "VIET", "FIL"];

    private readonly string folder;
    /// <summary>
    /// The real drawing, taken out of the main loop so that the steps between pictures draw
    /// nothing. Draw lends it back for its own frames.
    /// </summary>
    private readonly Action draw;
    /// <summary>
    /// Shared by the pages of a run: a text that was told on one isn't told on the next.
    /// </summary>
    private readonly HashSet<string> tooLong = [];
    /// <summary>
    /// Show resets it before a page opens. If the page's action has set it, Show takes no picture
    /// of its own.
    /// </summary>
    private bool isFilmed;

    private Album(string folder, int width, int height) : base(width, height)
    {
        this.folder = folder;
        if (!Desktop.Window.Open("Album"))
            throw new InvalidOperationException("there is no screen");
        draw = MainLoop.Draw!;
        (MainLoop.Draw, MainLoop.ReadDevices) = (null, null);
        Quality.Choose(2); // whatever the machine thinks of it
        GameInstance.Singleton.dayNightTimeUpdater = new StillClock();
    }

    protected override LanRpgNetworkManager MakeManager(GameObject network) => network.Add<EventHost>();

    /// <summary>All pages, or those that are named.</summary>
    public static int Run(string folder, int width, int height, string language, string[] names)
    {
        Directory.CreateDirectory(folder);
        using var album = new Album(folder, width, height);
        Log.ToConsole = false;
        Log.Written += line =>
        {
            if (line.Kind >= Engine.LogKind.Warning)
                Console.WriteLine(line);
        };
        LanguageManager.ChangeLanguage(language);
        LocalizeManager.Instance.SetLanguage((ELanguage)Array.IndexOf(languages, language));
        foreach (var (enter, pages) in album.Places)
        {
            // No names mean every page. A place without a chosen page isn't entered at all, which
            // spares the real time its map takes to load.
            var chosen = pages.Where(page => names.Length == 0 || names.Contains(page.Name)).ToArray();
            if (chosen.Length == 0)
                continue;
            enter();
            foreach (var (name, open) in chosen)
                album.Show(name, open);
        }
        return 0;
    }

    private void Show(string name, Action open)
    {
        if (IsInVillage)
            Prepare();
        try
        {
            isFilmed = false;
            open();
            if (!isFilmed)
                Photograph(name);
            TellFaint(name);
            TellTooLong(name);
            TellNames(name);
            TellEmpty(name);
            TellLow(name);
            TellInset(name);
            TellSilent(name);
            TellMains(name);
            TellCovered(name);
            foreach (var overlap in SpokenWords.FindOverlaps())
                Console.WriteLine($"{name}: {overlap}");
            TellSlips(name);
            TellScrolls(name);
            // Must stay last: it presses Escape to close the panels, and the other checks need
            // them open.
            TellStaying(name);
        }
        catch (Exception error) when (error is InvalidOperationException or Xunit.Sdk.XunitException or NullReferenceException)
        {
            // One broken page costs only itself: after these kinds of failure the next ones still
            // run, and CloseAll below clears up for them. Other exceptions end the run.
            Console.WriteLine($"{name}: {error}");
        }
        if (GameInstance.PlayingCharacterEntity.Exists())
            CloseAll();
    }

    private static bool IsInVillage =>
        GameInstance.PlayingCharacterEntity.Exists() && BaseGameNetworkManager.CurrentMapInfo?.Id == "Map00_Zerezo_Country_Side_MapInfo";

    private void Leave()
    {
        if (!GameInstance.PlayingCharacterEntity.Exists())
            return;
        Manager.StopHost();
        ReachStart();
    }

    // With a window, maps load in real time.
    private void EnterSlowly(BaseMapInfo? map = null)
    {
        Leave();
        var character = NewCharacter("Guardian", "Ada");
        character.Id = $"{Time.Frame}"; // else the save of the last place is read
        if (map is not null)
            (character.Level, character.CurrentMapName, character.CurrentPosition) = (12, map.Id, map.StartPosition);
        Manager.selectedCharacter = character;
        Manager.startType = GameStartType.SinglePlayer;
        Manager.StartGame();
        if (map is CastleWarsMapInfo) // where only guilds may stay
            GameInstance.ServerGuildHandlers!.SetGuild(
                1, new(1, "Larks", SocialCharacterData.Create(character), GameInstance.Singleton.SocialSystemSetting.GuildMemberRoles));
        while (Scenes.FindFirst<RequestsDialogPanel>() is null || UIManager.Instance is not { IsFadeIn: true, IsFading: false })
        {
            Thread.Sleep(5);
            Step();
        }
        Step(10);
    }

    private static void CloseAll()
    {
        if (UISceneGlobal.Singleton is { IsAsking: true })
            Press(Key.Escape);
        while (PanelAccess.CloseNewest())
            Step();
        if (Scenes.FindFirst<HomeScreen>() is { } house)
        {
            house.leaveButton.Press();
            StepUntil(() => Scenes.FindFirst<HomeScreen>() is null && UIManager.Instance is { IsFadeIn: true, IsFading: false }, "the house stays");
        }
        foreach (var question in Scenes.FindAll<QuestionTime>())
            question.GameObject.GetAllInChildren<Button>().First(button => button.GameObject.Name == "Decline").onClick.Invoke();
        UIManager.Instance!.ClosePopups();
        UICharacterHotkeys.SetUsingHotkey(null);
        First<UIChatHandlerAll>().HideEnterChatField();
        BasePlayerCharacterController.Singleton!.CancelBuild();
        Mouse.MoveTo(new(6, 300)); // no page after it names buttons of a gamepad
        Step();
        // One pixel beside the last place: wherever the mouse was before, at least one of the two
        // calls moves it.
        Mouse.MoveTo(new(5, 300));
        Step(10);
    }

    private void Photograph(string name)
    {
        // Signs make way for names, which may be seen only once the land is drawn.
        Draw(0.25f);
        Step(20);
        // What was drawn for the first time may still be refined.
        Draw(0.25f);
        // Frames of no time: the work goes on while the world stands still.
        while (Corners.IsWorking)
            Step(1, 0);
        // The one frame at full size. Those before it make do with a quarter along each side,
        // which is a sixteenth of the pixels.
        Draw(1);
        Desktop.Window.SavePicture(Path.Combine(folder, $"{name}.png"));
    }

    // Frames whose world has that share of the pixels along each side. Nearly all the time goes into those.
    private void Draw(float share, int frames = 1)
    {
        (MainLoop.Draw, Quality.Scale) = (draw, share);
        Step(frames, 0.001);
        MainLoop.Draw = null;
    }

    /// <summary>What has no room is told once: it is cut off, runs out of its place or had to shrink.</summary>
    private void TellTooLong(string page)
    {
        foreach (var label in Scenes.FindAll<Label>().Where(label => label.Text.Length > 0 && label.Rect is { Width: > 1, Height: > 1 }))
        {
            // Preferred sizes are taken as those of the full font size, so they are scaled to what
            // is shown: 200 wide at size 20, shown at 16, needs 160.
            var shrinks = label.ShownSize / label.Size;
            var isWide = !label.Wraps && label.PreferredWidth * shrinks > label.Rect.Width + 1;
            var isTall = label.Wraps && label.GetPreferredHeight(label.Rect.Width) * shrinks > label.Rect.Height + 4;
            var isMixed = label.Wraps && shrinks < 1; // lines of two sizes below each other
            // Centred words on a button keep 8 free on both sides: on one of 120 they may be 104
            // wide, and half a unit more.
            var isTight = label.Alignment.X == 0.5f && IsOnButton(label, out var button) && label.ShownWidth > button.Width - besideWords * 2 + 0.5f;
            // Add comes last, so that only a text with a flaw is remembered; it is false for one
            // already told.
            if ((isWide || isTall || isMixed || isTight || label.ShownSize < smallestRead) && tooLong.Add(label.Text))
                Console.WriteLine($"{page}: no room for '{label.Text}' ({label.GameObject.Name}, {label.Rect.Width:0} x {label.Rect.Height:0}, size {label.ShownSize:0.#} of {label.Size:0.#})");
        }
    }

    // A single letter in a square is no word.
    private static bool IsOnButton(Label label, out Rectangle place)
    {
        // Without such a parent the place is 0 x 0, so the comparison below fails before Parent is
        // read again.
        place = label.Transform.Parent is RectTransform above ? above.Rect : default;
        return place.Width > place.Height && label.Transform.Parent!.GameObject.Get<Selectable>() is { Colours.normal.A: > 0 };
    }

    /// <summary>Whatever button can't be pressed says why.</summary>
    private static void TellSilent(string page)
    {
        foreach (var button in SilentButtons.Find())
            Console.WriteLine($"{page}: {button} is off and doesn't say why");
    }

    /// <summary>One thing calls first.</summary>
    private static void TellMains(string page)
    {
        var look = Assets.Load<Sprite>("Shapes/MainButton");
        var mains = Scenes.FindAll<Button>().Where(button => button.CanBeUsed && button.GameObject.Get<Image>()?.Sprite == look).ToArray();
        // A question may bring a main button of its own over that of the panel, so pages that ask
        // are let off.
        if (mains.Length > 1 && UISceneGlobal.Singleton is not { IsAsking: true })
            Console.WriteLine($"{page}: {mains.Length} main buttons: {string.Join(", ", mains.Select(button => button.GameObject.GetInChildren<Label>()?.Text))}");
    }

    /// <summary>Each press of Escape closes something, whatever was pressed before.</summary>
    private static void TellStaying(string page)
    {
        if (!GameInstance.PlayingCharacterEntity.Exists())
            return;
        // Five presses at most, so that a panel which stays can't hold up the run.
        for (var presses = 0; presses < 5 && !PanelAccess.IsNoneOpen; presses++)
        {
            var open = Panels();
            // Asked before the press, which may change it. Typing or a question can use up the
            // Escape, and then the panels may rightly stay as they are.
            var wasBefore = Focus.IsTyping || UISceneGlobal.Singleton is { IsAsking: true };
            Press(Key.Escape);
            Step(2);
            if (!wasBefore && Panels() is var left && left.Length >= open.Length)
                Console.WriteLine($"{page}: Escape leaves {string.Join(", ", left)}");
        }

        static string[] Panels() => [.. Scenes.FindAll<PanelAccess>().Select(panel => panel.GameObject.Name)];
    }

    /// <summary>Buttons at the foot stand above the carvings of the frame.</summary>
    private static void TellLow(string page)
    {
        var ground = Assets.Load<Sprite>("Shapes/Panel");
        Sprite?[] looks = [Assets.Load<Sprite>("Shapes/Button"), Assets.Load<Sprite>("Shapes/MainButton")];
        foreach (var panel in Scenes.FindAll<Image>().Where(image => image.Sprite == ground))
        {
            var edge = panel.Rect.WorldRect.Y;
            foreach (var button in panel.GameObject.GetAllInChildren<Button>().Where(button => button.GameObject.ActiveInHierarchy))
            {
                var room = (((RectTransform)button.Transform).WorldRect.Y - edge) / Canvas.ScreenScale;
                // Buttons that lie on or below the edge don't count, nor do those in a scroll
                // view, whose rows pass the foot as they move.
                if (room > 0 && room < PanelFoot.AboveFrame - 0.5f && button.GameObject.Get<Image>()?.Sprite is { } look && looks.Contains(look)
                    && button.GameObject.GetInParent<ScrollView>() is null)
                    Console.WriteLine($"{page}: {button.GameObject.Name} stands only {room:0} above the frame of {panel.GameObject.Name}");
            }
        }
    }

    /// <summary>A panel of which two fifths are nothing, from edge to edge, looks unfinished and hides the world.</summary>
    private static void TellEmpty(string page)
    {
        var ground = Assets.Load<Sprite>("Shapes/Panel");
        foreach (var panel in Scenes.FindAll<Image>().Where(image => image.Sprite == ground))
        {
            var place = panel.Rect.WorldRect;
            // Parts half as high as the panel or higher are left out: a backdrop would fill the
            // very gaps this looks for.
            var parts = panel.GameObject.GetAllInChildren<Graphic>()
                .Where(part => part != panel && part is Label { Text.Length: > 0 } or Image { Colour.A: > 0 } && part.Rect.WorldRect.Height < place.Height / 2)
                .Select(part => part.Rect.WorldRect).OrderByDescending(part => part.Top);
            var (reached, widest) = (place.Top, 0f);
            // Goes down from the top. Reached is the lowest edge so far, so a short part beside a
            // tall one opens no gap. In a panel from 0 to 500, parts at 500-400 and 150-50 leave
            // 400 - 150 = 250 between them, which is half. The added line of no height at the
            // bottom measures what is empty below the last part.
            foreach (var part in parts.Append(place with { Height = 0 }))
            {
                widest = Math.Max(widest, reached - part.Top);
                reached = Math.Min(reached, part.Y);
            }
            // Both must hold, so a gap of 60 in a small panel isn't told, whatever its share.
            if (widest > place.Height * 0.4f && widest > 100 * Canvas.ScreenScale)
                Console.WriteLine($"{page}: {widest / place.Height:P0} of {panel.GameObject.Name} is empty");
        }
    }

    /// <summary>What stands in a panel begins below its title.</summary>
    private static void TellInset(string page)
    {
        var ground = Assets.Load<Sprite>("Shapes/Panel");
        foreach (var panel in Scenes.FindAll<Image>().Where(image => image.Sprite == ground))
        {
            var labels = panel.GameObject.GetAllInChildren<Label>().Where(label => label.Text.Length > 0 && label.Alignment.X == 0).ToLookup(IsTitle);
            if (labels[true].FirstOrDefault() is not { } title)
                continue;
            // The commonest inset between 8 and 40 stands for the column; rounding lets nearly
            // equal ones fall together. With a title at 24 and labels at 20, 20 and 32 it is 20,
            // and the difference of 4 is told. One of 8 or more isn't.
            var below = labels[false].Select(Inset).Where(inset => inset is > 8 and < 40).GroupBy(inset => inset).OrderByDescending(group => group.Count()).FirstOrDefault();
            if (below is not null && Math.Abs(below.Key - Inset(title)) is > 0.5f and < 8)
                Console.WriteLine($"{page}: the title of {panel.GameObject.Name} begins at {Inset(title)}, what stands below it at {below.Key}");

            float Inset(Label label) => MathF.Round((label.Rect.WorldRect.X - panel.Rect.WorldRect.X) / Canvas.ScreenScale);
        }

        static bool IsTitle(Label label) => label.Transform.Parent?.GameObject.Name == "Head";
    }
}
