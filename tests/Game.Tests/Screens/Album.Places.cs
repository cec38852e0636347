/*
 * Builds the scenes to be pictured: Places pairs each way into the game with named pages, whose
 * actions press, type or set up state until the wanted screen is there. Enter has to run before
 * the pages of its place, because they look for things that entering creates. Every read of Places
 * builds the array anew, and with it the counter inside InOrder, so one run must keep to one copy.
 * The clock, the touch switches and the leaderboard address are static and outlast the place that
 * set them, so the order of places matters: New Dawn puts the system clock back after the events,
 * and GoToStart clears the touch switches.
 */
using Brevant;
using Engine.Devices;
using Engine.Widgets;
using Online;
using Play;
using Torvane.MMO;

namespace Screens;

// What can't be seen in the village of somebody who plays alone with keys and mouse.
internal sealed partial class Album
{
    /// <summary>
    /// The position is the rank, because Select hands Rank the index. Ada has to stay at index 10,
    /// or the separate entry for her in Season no longer agrees with the list.
    /// </summary>
    private static readonly string[] champions =
        ["Evangeline of Moss", "Bob", "Cid", "Dora", "Hob", "Wren", "Odo the Elder", "Mira", "Brom", "Tilda", "Ada", "Joss"];

    // She is too far down to be seen at once.
    private static string Season => $$"""{"arraylist":[{{string.Join(',', champions.Select(Rank))}}],"rating":11,"ratingdata":{{Rank("Ada", 10)}}}""";

    /// <summary>
    /// Single braces are plain JSON here and double ones are filled in. All numbers fall as more
    /// players stand above: for Ada, with 10 above her, 2 wins, 31 kills, an even guild number and
    /// so the Owls, and 12090 / 11 = 1099 points in whole numbers. Twelve names keep the wins at 1
    /// or more.
    /// </summary>
    private static string Rank(string name, int above) =>
        $$"""{"name":"{{name}}","guildid":"{{above}}","guildname":"{{(above % 2 == 0 ? "Owls of the Highland" : "Larks")}}","win":{{12 - above}},"score":{{12090 / (above + 1)}},"kill":{{41 - above}},"dead":7,"mvp":2,"participate":15}""";

    /// <summary>The way there, and its pages.</summary>
    private (Action Enter, (string Name, Action Open)[] Pages)[] Places =>
    [
        (GoToStart, [("new-character", () => { Click(Localize("TEXT_LOOKS")); First<ColourOfName>().Get<InputFieldWrapper>()!.text = "Mira"; Draw(0.25f, 40); })]), // as long as nobody is saved
        (EnterWithBob, Pages),
        (EnterWithBob, Slopes), // a page before leaves the picture dark
        (EnterWithBob, Blows),
        (EnterWithBob, Arms),
        (
            () => EnterEvent("Map02_Ash_Basin_MapInfo", DayOfWeek.Wednesday, 18),
            [
                ("royale", () => { foreach (var gift in ((BattleRoyaleMapInfo)BaseGameNetworkManager.CurrentMapInfo!).BuffSkills) Hero.ApplyBuff(gift.DataId, BuffType.SkillBuff, 1, Hero.GetInfo(), CharacterItem.Empty); }),
                ("royale-ladder", () => { Lead(BattleRoyaleController.Instance!.PlayerLadderDict); First<UIBattleRoyaleStatus>().openLadderPanelButton.Press(); }),
                ("royale-outside", BurnAround),
                ("royale-target", () => { BurnAround(); Screen_.SetTargetEntity(Bring("Bob")); }),
            ]),
        (
            () => { EnterEvent("Map03_Storm_Keep_MapInfo", DayOfWeek.Friday, 19); FightWar(); },
            [
                ("war", () => { }),
                ("war-ladder", () => First<UICastleWarsStatus>().openLadderPanelButton.Press()),
                ("war-won", () => { SetClock(DayOfWeek.Friday, 19, 46); Step(20); }),
            ]),
        (() => EnterEvent("Map04_Dimensional_Bridge_MapInfo", DayOfWeek.Sunday, 10), [("raid", LookAhead)]),
        (() => { Time.Provider = TimeProvider.System; EnterSlowly(GameInstance.MapInfos["Map01_New_Dawn_MapInfo"]); }, [("new-dawn", LookAhead), ("map-new-dawn", () => { Press(Key.M); Step(40); }), ("marks-snow", () => { Bring("Bob"); LayMarks((OnGround(new(464, 0, 628)), Vector2.UnitX), 0); })]),
        (
            EnterWithRankings,
            [
                ("rankings", OpenRankings),
                ("rankings-fighters", () => { OpenRankings(); Click(Localize("TEXT_FIGHTERS")); Step(20); }),
                ("rankings-royale", () => { OpenRankings(); Click(Localize("TEXT_LAST_STANDING")); Step(20); }),
                ("rankings-before", () => { OpenRankings(); Click(Localize("TEXT_LAST_SEASON")); }),
            ]),
        (
            () => { Touches.AreAlone = InputManager.IsPhone = true; EnterWithBob(); },
            [
                ("touch", () => { }),
                ("touch-hints", StandByFire),
                ("touch-fight", () => { Hero.EquipWeaponSet = 1; Hero.SetHandItem(false, Make("HuntingBow", 1)); Screen_.SetTargetEntity(Other); Talk(); }),
                ("touch-bag", () => Open<CharacterPopup>()),
                ("touch-arrange", () => ArrangeScreen.Find()!.Show()),
                ("touch-arrange-one", () => { ArrangeScreen.Find()!.Show(); Step(10); Click(First<MobileInputConfig>(control => control.saveKey == "TouchAttack")); }),
                ("touch-menu", () => Open<MainMenuPopup>()),
                ("touch-talk", () => TalkTo("Mira")),
            ]),
        (
            GoOnline,
            InOrder(
                ("online-start", () => Draw(0.25f, 40)), // faces are pictures, too
                ("online-sign-in", () => { Click(Localize("TEXT_PLAY_ONLINE")); Await<UIMmoLogin>(); }),
                ("online-wrong", () => { Fill("ada", "wrong"); Press(Key.Enter); Rest(); }),
                ("online-account", () => { Click(Localize("TEXT_MAKE_ACCOUNT")); Rest(); }),
                ("online-passwords-differ", () => { Fill("eva", "secret", "secrets"); Press(Key.Enter); Rest(); }),
                ("online-characters", () => { Press(Key.Escape); First<OnlineMenu>().Back(); SignIn(); Await<UIMmoCharacterList>(); Draw(0.25f, 30); }),
                ("online-channels", () => { First<OnlineMenu>().OpenChannels(); Rest(); }),
                ("online-new", () => { First<OnlineMenu>().EndChannels(); Rest(); Click(Localize("TEXT_NEW_CHARACTER")); Rest(); }),
                ("online-looks", () => { Click(Localize("TEXT_LOOKS")); Rest(); }),
                ("online-no-map", () => { First<OnlineMenu>().Back(); Rest(); Click(Scenes.FindAll<Label>().First(label => label.Text == "Bea")); Click(First<UIMmoCharacterList>().buttonStart!); Rest(); }),
                ("online-lost", () => { Press(Key.Escape); Scenes.FindFirst<CentralNetworkManager>()!.StopServer(); Rest(); })
            )),
    ];

    /// <summary>Each page is reached through those before it, whether their pictures are wanted or not.</summary>
    private static (string Name, Action Open)[] InOrder(params (string Name, Action Open)[] pages)
    {
        // One counter is shared by all the returned actions, and tells how many pages have been
        // opened so far.
        var reached = 0;
        return [.. pages.Select((page, index) => (page.Name, (Action)(() =>
        {
            // Opening the page at index 3 first runs 0, 1 and 2; opening index 1 after that does
            // nothing, as reached is already 4. The counter moves on before Open is called, so a
            // page that throws is not tried again.
            while (reached <= index)
                pages[reached++].Open();
        })))];
    }

    private void EnterWithBob()
    {
        EnterSlowly();
        // His face is seen in lists, and taken in some frames.
        PlayerFaces.Find(Bring("Bob").Id);
        // Find was called only to ask for the face, and its result is dropped; these frames give
        // it time to be taken.
        Draw(0.25f, 20);
    }

    /// <summary>Of the events.</summary>
    private static void SetClock(DayOfWeek day, int hour, int minute)
    {
        // The moved clock of an earlier event has to go first, or the new distance would be
        // measured from a time that is already shifted.
        Time.Provider = TimeProvider.System;
        var now = Time.EventNow;
        // Adding 7 keeps the remainder between 0 and 6 days ahead: from Friday to Wednesday it is
        // (3 - 5 + 7) % 7 = 5. On the day itself it is 0, so the shift can be negative: Friday
        // 20:00 moved to 19:01 goes back 59 minutes.
        Time.Provider = new MovedTime(now.Date.AddDays((day - now.DayOfWeek + 7) % 7).AddHours(hour).AddMinutes(minute) - now);
    }

    private void EnterEvent(string map, DayOfWeek day, int hour)
    {
        // The clock is set before the map is entered, so that the map finds the day and hour of
        // its event from its first step.
        SetClock(day, hour, 1);
        EnterSlowly(GameInstance.MapInfos[map]);
    }

    /// <summary>The hero stands outside.</summary>
    private static void BurnAround()
    {
        // The area is moved and the hero stays put, so this works wherever he was placed.
        BattleRoyaleController.Instance!.SetSafeArea(1000, 1000, 110);
        First<UIBattleRoyaleStatus>().ShowWarningPanel(true);
    }

    /// <summary>As whoever is brought there.</summary>
    private static void LookAhead()
    {
        // The turn is taken from the map's own start, and the steps after it let the camera come
        // round before the picture.
        First<FollowCameraControls>().yRotation = BaseGameNetworkManager.CurrentMapInfo!.StartRotation.Y;
        Step(30);
    }

    /// <summary>
    /// Writes through the indexer, so a second call replaces these scores instead of failing on a
    /// name that is there; other entries stay.
    /// </summary>
    private static void Lead(Dictionary<string, int> ladder)
    {
        foreach (var (name, score) in ((string, int)[])[("Evangeline of Moss", 1250), ("Ada", 12), ("Bob", 3)])
            ladder[name] = score;
    }

    /// <summary>They really have their points: the chat tells of the winners, too.</summary>
    private void FightWar()
    {
        // Only there once the war map has been entered, so EnterEvent must come first.
        var war = CastleWarsController.Instance!;
        GameInstance.ServerGuildHandlers!.SetGuild(2, new() { id = 2, guildName = "Owls of the Highland" });
        var fighters = new List<(ICharacterData Fighter, int Points)> { (Hero, 12) };
        foreach (var (name, guild, points) in ((string, int, int)[])[("Evangeline of Moss", 2, 1250), ("Wren", 2, 940), ("Bob", 1, 3)])
        {
            var character = NewCharacter("Guardian", name);
            character.Level = Hero.Level;
            // The connection number is made from the points, 2250, 1940 and 1003 here, so no two
            // fighters may be given the same points.
            Manager.SpawnPlayerCharacter(1000 + points, character, []);
            Assert.True(Manager.ServerUserHandlers!.TryGetPlayerCharacter(1000 + points, out var fighter));
            fighter.GuildId = guild;
            fighters.Add((fighter, points));
        }
        Step(5); // now the war knows them
        foreach (var (fighter, points) in fighters)
            war.AddScore(((BasePlayerCharacterEntity)fighter).GetInfo(), points);
        // Waits for exactly two guilds on the ladder. Fighters from a third guild would need
        // another number here.
        StepUntil(() => war.GuildLadderDict.Count == 2, "nobody leads");
    }

    private void EnterWithRankings()
    {
        // Six addresses, three paths with two modes each, give the same answer. Last season is
        // empty on purpose, so that its page shows a list with nobody in it.
        var scores = new StudioServer();
        foreach (var path in (string[])["/guildwar/gvmode", "/guildwar/pvmode", "/guildwar/bvmode"])
            foreach (var mode in (int[])[1, 2])
                scores.Answer($"{path}/{mode}", 200, $$"""{"season":{{Season}},"lastseason":{"arraylist":[],"rating":0},"allseason":{{Season}}}""");
        VYD.ServerApi.LeaderboardApiPath = scores.Address;
        EnterSlowly();
        Bring("Bob");
    }

    /// <summary>
    /// Pressing the button sends for the scores, so the rest afterwards is needed before anything
    /// in the panel is clicked or pictured.
    /// </summary>
    private static void OpenRankings()
    {
        First<UILeaderboard>().openPanelButton!.Press();
        Rest();
    }

    private void GoToStart()
    {
        // The touch place turns both on. They are cleared before the start page is reached, so
        // that it is laid out for keys and mouse.
        Touches.AreAlone = InputManager.IsPhone = false;
        Leave();
        ReachStart();
    }

    private void GoOnline()
    {
        // Earlier saves go first, so that the characters saved further down are the only ones on
        // this machine.
        foreach (var saved in GameInstance.Singleton.SaveSystem.LoadCharacters())
            saved.DeletePersistentCharacterData();
        // Entering the game closes a start page that is already open, so that GoToStart at the end
        // opens a new one with the server running.
        if (Scenes.FindFirst<StartMenu>() is not null)
            EnterSlowly(); // it looks for servers only when it opens
        var database = new MemoryDatabase();
        database.CreateUserLoginAsync(new() { Username = "ada", Password = "secret", Email = "" });
        foreach (var name in (string[])["Bea", "Evangeline of Moss"])
            database.CreateCharacterAsync(new() { UserId = "user0", CharacterData = NewCharacter("Guardian", name) });
        // The owner is written on the stored characters themselves, so that the list of this
        // account holds both of them.
        foreach (var character in database.Characters.Values)
            character.UserId = "user0";
        var central = new GameObject("Central").Add<CentralNetworkManager>();
        (central.networkPort, central.clusterServerPort, central.DatabaseClient) = (0, 0, database);
        // GoToStart changes the scene, and the server has to live through that.
        central.GameObject.KeepAcrossScenes();
        central.StartServer();
        // Port 0 lets the system choose a free port, so the real one can be read only after
        // StartServer.
        Assets.Instantiate("MMOClientInstance")!.Get<MMOClientInstance>()!.networkSettings =
            [new() { defaultTitle = "Here", networkPort = central.Server.Port }];
        // Names of four letters become guardians: Dora is one, the other four are hunters.
        foreach (var name in (string[])["Ada", "Cid", "Dora", "Evangeline of Moss", "Hob"])
            GameInstance.Singleton.SaveSystem.SaveCharacter(NewCharacter(name.Length == 4 ? "Guardian" : "Hunter", name));
        GoToStart();
    }

    /// <summary>
    /// Fills the fields directly instead of typing, with the name and password that GoOnline
    /// stored. It does not wait, so the caller follows it with Await.
    /// </summary>
    private static void SignIn()
    {
        var page = First<UIMmoLogin>();
        (page.uiTextUsername!.text, page.uiTextPassword!.text) = ("ada", "secret");
        page.OnClickLogin();
    }

    /// <summary>
    /// Finding the page is not enough, since its contents may still be on their way; hence the
    /// rest. If a T is already there, only the rest is left.
    /// </summary>
    private static void Await<T>() where T : Component
    {
        StepUntil(() => Scenes.FindFirst<T>() is not null, $"no {typeof(T).Name}");
        Rest();
    }

    /// <summary>Until whoever was asked has answered.</summary>
    private static void Rest()
    {
        // A fixed wait that checks nothing: 60 sleeps of 5 ms are at least 0.3 seconds of real
        // time for servers on other threads, and each step lets the game take in what has arrived.
        for (var i = 0; i < 60; i++)
        {
            Thread.Sleep(5);
            Step();
        }
    }

    /// <summary>
    /// Types into whichever field has the focus, so the first one must have it already. "eva",
    /// "secret", "secrets" takes two tabs, and the focus stays in the last field for the caller's
    /// Enter. The last text is known by its value, so earlier ones must differ from it.
    /// </summary>
    private static void Fill(params string[] texts)
    {
        foreach (var text in texts)
        {
            Type(text);
            if (text != texts[^1])
                Press(Key.Tab);
        }
    }
}
