/*
 * Plays the start menu as a user would, with typed letters, clicks and keys, and checks what is
 * shown and what is left in saves, preferences and the network manager. What a test needs
 * beforehand, such as a saved character or a preference, is mostly put in place before ReachStart,
 * so that the menu meets it when it opens. Step and StepUntil then let the game run on between an
 * action and its check. Answers from the network are not waited for: broadcasts and failed links
 * are handed straight to the page or the manager.
 */
using System.Net.Sockets;
using Brevant;
using Engine.Devices;
using Engine.Net;
using Engine.Storage;
using Engine.Widgets;

namespace Screens;

public class StartMenuTests : ScreenTest
{
    // Tests in other processes host games, too, and the page would list them.
    public StartMenuTests() => Manager.CacheDiscovery.gameNumber = Environment.ProcessId;

    [Fact]
    public void WhoStartsAnewTypesANameAndPlays()
    {
        ReachStart();
        // The name is typed in two halves with a choice of class between them; "Ada" at the end
        // shows that the click on Hunter neither emptied the field nor kept the later letters out
        // of it.
        Type("A");
        Click("Hunter");
        Type("da");
        Click("Keepers");
        Click("Looks");
        Click("Gentle");
        Click(Colours("Face")[4]);
        Click(Colours("Hair")[3]);
        Click("Character"); // and back
        Step(3);
        Click("Looks");
        Step(3);
        // Face and colour must outlast leaving the looks and coming back. Index counts from 0, so
        // it is the 4 that was clicked above.
        Assert.Equal(("Gentle", 4), (Chosen("Face").ModelSelectionManager.SelectedUI?.Data?.Title, Chosen("Face").ColorSelectionManager.SelectedUI?.Index));
        Click("Crest"); // of the same colour
        Click("Mustache"); // too
        Step(2);
        Click("Create");
        Click("Play alone");
        // The hero is there only some steps after the click, and all checks below read from him.
        StepUntil(() => GameInstance.PlayingCharacterEntity.Exists(), "nobody entered the world");
        Assert.Equal(("Ada", "Hunter"), (Hero.CharacterName, Hero.GetDatabase()!.Id));
        Assert.Equal(("1", "PowerShot"), (Hero.Hotkeys[0].hotkeyId, Hero.Hotkeys[0].relateId));
        Step(5);
        // The parts are compared in the order in which their components are found, without
        // sorting. The hair colour was clicked before the crest was chosen, so "Crest Red" and
        // "Mustache Red" show that it passes to a new model and to the beard.
        Assert.Equal(
            ["Gentle Dark", "Crest Red", "Mustache Red"],
            Hero.GameObject.GetAll<PlayerCharacterBodyPartComponent>()
                .Select(part => $"{part.ModelOptions[part.GetModel()].Title} {part.ColorOptions.ElementAtOrDefault(part.GetColor())?.Title}"));
        Assert.Equal("Keepers", GameInstance.Factions[Hero.FactionId].Id);
        // The last number is a tolerance: a new world may begin at any time from 7 to 8.
        Assert.Equal(7.5f, GameInstance.Singleton.DayNightTimeUpdater.TimeOfDay, 0.5f);
    }

    private static UIBodyPartManager Chosen(string part) => First<UIBodyPartManager>(manager => manager.modelSettingId == part);

    [Fact]
    public void WhoIsAskedForHisLanguageDoesNotTypeAName()
    {
        // Without a stored language the menu asks for one first. The first "Ada" is typed while
        // that question is open and must not reach the name field behind it; after OK the same
        // letters do.
        Preferences.Delete(LocalizeManager.LANGUAGE);
        ReachStart();
        Type("Ada");
        Click("OK");
        Assert.Equal("", First<NewCharacterPage>().uiInputCharacterName!.text);
        Type("Ada");
        Assert.Equal("Ada", First<NewCharacterPage>().uiInputCharacterName!.text);
        // Some of his clothes have the colour of his name, but not a new one with each letter.
        Step();
        // These are collected once and checked twice, so the same clothes must change their tint,
        // not be replaced by others.
        var worn = First<NewCharacterPage>().SelectedModel!.GameObject.GetAllInChildren<NameDye>();
        // If both names gave the same tint, the two checks below could not tell a late change from
        // an early one.
        Assert.NotEqual(NameDye.Of(""), NameDye.Of("Ada"));
        // One step after typing, the clothes still have the tint of the empty name; 30 steps later
        // they have that of "Ada".
        Assert.All(worn, dye => Assert.Equal(NameDye.Of(""), dye.Get<Engine.Pictures.View>()!.Material!.tint));
        Step(30);
        Assert.All(worn, dye => Assert.Equal(NameDye.Of("Ada"), dye.Get<Engine.Pictures.View>()!.Material!.tint));
    }

    [Fact]
    public void WhatStandsOnItHasAKeyInFourLanguages()
    {
        ReachStart();
        // Takes the labels of hidden pages, too, and keeps those that neither TextWrapper nor
        // LocalizedTextUI fills. A new label with fixed text therefore turns up here as a fourth
        // entry and fails the test, unless it is a single character or has no letter.
        var labels = new[] { First<StartMenu>().GameObject, UISceneGlobal.Singleton!.GameObject }
            .SelectMany(screen => screen.GetAllInChildren<Label>(includeInactive: true))
            .Where(label => label.Text.Length > 1 // the gamepad's buttons are called the same everywhere
                && label.Text.Any(char.IsLetter) && label.Get<TextWrapper>() is null && label.Get<LocalizedTextUI>() is null);
        Assert.Equal(["Brevant", LocalizeManager.Instance.GetText("TEXT_NAME_FIRST"), $"v{AppVersion.Text}"], labels.Select(label => label.Text).Order());
    }

    [Fact]
    public void ASecondCharacterIsChosenLikeTheFirst()
    {
        ReachStart();
        // With nobody saved there is nothing to go back to, so the page has no such button; it is
        // clicked further down, once Ada exists.
        Assert.DoesNotContain(Scenes.FindAll<Label>(), label => label.Text == "Back");
        Type("Ada");
        Click("Looks");
        Assert.Single(Colours("Face"), colour => colour.IsSelected);
        Click("Mustache");
        Assert.Equal(5, Colours("Beard").Length);
        Click("Create");
        Step(5);
        Click("New character");
        Step(5);
        // The second character starts afresh: the mustache of the first, which brought 5 beard
        // colours, is gone, and again exactly one hair colour is selected.
        Assert.Equal((0, 1), (Colours("Beard").Length, Colours("Hair").Count(colour => colour.IsSelected)));
        Click("Back");
        Assert.Contains(Scenes.FindAll<Label>(), label => label.Text == "Play alone");
    }

    [Fact]
    public void WhoseHostIsGoneBeforeTheLoadingScreenComesBack()
    {
        ReachStart();
        // Neither load is awaited, so the way home is asked for two steps after the way out, while
        // the first may still be under way.
        Manager.LoadSceneRoutine("Map00_Zerezo_Country_Side", true).Forget();
        Step(2);
        Manager.LoadSceneRoutine(GameInstance.Singleton.HomeSceneName, false).Forget();
        // This wait has to come first: the menu's own Home state may still be the current one, and
        // the wait for Home would then end at once without any loading.
        StepUntil(() => MainController.Instance!.CurrentStateController is BaseMapStateController, "it doesn't leave at all");
        StepUntil(() => MainController.Instance!.CurrentStateController is Home, "it loads for ever");
        ReachStart();
    }

    [Fact]
    public void APageIsLeftByEscapeAndADoubleClickLeavesOnlyOne()
    {
        GameInstance.Singleton.SaveSystem.SaveCharacter(NewCharacter("Guardian", "Ada"));
        ReachStart();
        Click("New character");
        Step(30);
        Click("Back");
        // The same place hosts a game on the page before.
        Mouse.Set(MouseButton.Left, true);
        Step();
        Mouse.Set(MouseButton.Left, false);
        Step(5);
        Assert.DoesNotContain(Scenes.FindAll<Label>(), label => label.Text == "On the way...");
        Click("Join a game");
        Step(5);
        Click("Settings");
        Step(5);
        // One Escape closes one page: the first leaves the settings and the join page stays, the
        // second leaves that as well.
        Press(Key.Escape);
        Assert.Single(Scenes.FindAll<JoinPage>());
        Press(Key.Escape);
        Assert.Empty(Scenes.FindAll<JoinPage>());
    }

    [Fact]
    public void ReturnDeletesNobody()
    {
        GameInstance.Singleton.SaveSystem.SaveCharacter(NewCharacter("Guardian", "Ada"));
        ReachStart();
        Click("Delete");
        Assert.StartsWith("Ada (Guardian, level 1) and", UISceneGlobal.Singleton!.uiMessageDialog.Description);
        // Enter answers the question without deleting, so the save is still there; it takes a
        // click on the button that names the character.
        Press(Key.Enter);
        Assert.Single(GameInstance.Singleton.SaveSystem.LoadCharacters());
        Click("Delete");
        Click("Delete Ada");
        Assert.Empty(GameInstance.Singleton.SaveSystem.LoadCharacters());
    }

    [Fact]
    public void WhoIsPlayedInAnotherWindowIsNotDeleted()
    {
        GameInstance.Singleton.SaveSystem.SaveCharacter(NewCharacter("Guardian", "Ada"));
        ReachStart();
        // The lock is held just for this one attempt, as another running game would hold it. The
        // attempt must leave the save alone and say why.
        using (FileLock.TryTake(AppFolders.DataFile("Ada.lock")))
            DeleteAda();
        Assert.Single(GameInstance.Singleton.SaveSystem.LoadCharacters());
        Assert.Equal(LocalizeManager.Instance.GetText("TEXT_CHARACTER_IS_PLAYED"), UISceneGlobal.Singleton!.uiMessageDialog.Description);
        Press(Key.Enter);
        DeleteAda();
        // With the lock released the deletion goes through, and no file whose name begins with
        // "Ada" may stay behind, the lock file included.
        Assert.Empty(Directory.GetFiles(AppFolders.Data, "Ada*"));

        static void DeleteAda()
        {
            Click("Delete");
            Click("Delete Ada");
        }
    }

    [Fact]
    public void WhoWasDeletedInAnotherWindowIsNotPlayed()
    {
        var ada = NewCharacter("Guardian", "Ada");
        GameInstance.Singleton.SaveSystem.SaveCharacter(ada);
        ReachStart();
        // The save vanishes after the menu has listed it, so the menu still offers a character
        // that is no longer on the disk.
        ada.DeletePersistentCharacterData();
        Click("Play alone");
        Assert.Equal(LocalizeManager.Instance.GetText("TEXT_CHARACTER_IS_DELETED"), UISceneGlobal.Singleton!.uiMessageDialog.Description);
        // Leaves time for anything that might write the character back before the saves are
        // counted.
        Step(60);
        Assert.Empty(GameInstance.Singleton.SaveSystem.LoadCharacters());
        Assert.Null(First<StartMenu>().Chosen);
    }

    [Fact]
    public void TheLessonsOfADeletedCharacterAreForgotten()
    {
        GameInstance.Singleton.SaveSystem.SaveCharacter(NewCharacter("Guardian", "Ada"));
        // "Ada Lee Eating" also begins with "Ada ", so removing by the start of the text would
        // take the lessons of another character along.
        Preferences.SetString("foundOut", """["Ada Eating","Ada Lee Eating"]""");
        Preferences.SetString("noLessons", """["Ada","Ada Lee"]""");
        Preferences.SetString("saveTutorial", """[{"CharacterName":"Ada","TutorialTypeFinish":4},{"CharacterName":"Ada Lee","TutorialTypeFinish":5}]""");
        Preferences.SetString("saveTutorialTemplate", """[{"CharacterName":"Ada","QuestId":"ThreeBoulders","state":2}]""");
        ReachStart();
        Click("Delete");
        Click("Delete Ada");
        Assert.Equal("""["Ada Lee Eating"]""", Preferences.GetString("foundOut"));
        Assert.Equal("""["Ada Lee"]""", Preferences.GetString("noLessons"));
        // TutorialPocess was not in the text stored above: the list is read into objects and
        // written anew, which adds the field with -1.
        Assert.Equal("""[{"CharacterName":"Ada Lee","TutorialTypeFinish":5,"TutorialPocess":-1}]""", Preferences.GetString("saveTutorial"));
        Assert.Equal("[]", Preferences.GetString("saveTutorialTemplate"));
    }

    [Theory]
    [InlineData("7001")]
    [InlineData("")] // that of all who have chosen none
    public void AfterAJoinThatFailedGamesAreLookedForAgain(string port)
    {
        GameInstance.Singleton.SaveSystem.SaveCharacter(NewCharacter("Guardian", "Ada"));
        ReachStart();
        Click("Join a game");
        var fields = Scenes.FindAll<InputField>();
        (fields[0].Text, fields[1].Text) = ("127.0.0.1", "70000");
        Click("Join");
        // Ports end at 65535, so this one is refused with a message, which Enter closes before the
        // next try.
        Assert.Contains(Scenes.FindAll<Label>(), label => label.Text.StartsWith("There is no port 70000."));
        Press(Key.Enter);
        Step(15);

        fields[1].Text = port;
        // Read before joining, to show at the end that a typed port such as 7001 does not stay in
        // the settings.
        var standard = GameInstance.Singleton.NetworkSetting.networkPort;
        Click("Join");
        Assert.False(Manager.CacheDiscovery.IsSearching);
        // What a link does that nobody has answered, without the wait.
        Manager.StopClient();
        Manager.OnClientDisconnected(DisconnectReason.ConnectionFailed, SocketError.Success, []);
        // With "7001" the message names port 7001; with an empty field it names the standard port.
        Assert.Contains(Scenes.FindAll<Label>(), label => label.Text == $"No game answers at 127.0.0.1, port {(port.Length > 0 ? port : standard)}.");
        Press(Key.Enter);
        Step(5);
        Assert.True(Manager.CacheDiscovery.IsSearching);
        Assert.Equal(standard, GameInstance.Singleton.NetworkSetting.networkPort);
    }

    [Fact]
    public void NobodyOnTheNetworkFillsTheListOfGamesWithoutEnd()
    {
        GameInstance.Singleton.SaveSystem.SaveCharacter(NewCharacter("Guardian", "Ada"));
        ReachStart();
        Click("Join a game");
        var page = First<JoinPage>();
        // Nothing, a JSON null, an array and an object without an id: none of them may add a row
        // or throw.
        foreach (var said in (string[])["", "null", "[]", "{}"])
            page.OnReceivedBroadcast(new(System.Net.IPAddress.Loopback, 7000), said);
        Assert.Empty(Scenes.FindAll<UIDiscoveryEntry>());
        // Two of one name are told apart.
        foreach (var (id, name) in ((byte, string)[])[(1, "Ada"), (2, "Ben"), (3, "Ada")])
            page.OnReceivedBroadcast(new(new System.Net.IPAddress([10, 0, 0, id]), 7000), $"{{\"id\":\"host{id}\",\"characterName\":\"{name}\"}}");
        // An address is shown where a name occurs twice: both Adas have one, and Ben's stays
        // empty.
        Assert.Equal(["10.0.0.1", "", "10.0.0.3"], Scenes.FindAll<UIDiscoveryEntry>().OrderBy(row => row.Data.id).Select(row => $"{row.Address}"));
        for (var i = 0; i < 300; i++)
            page.OnReceivedBroadcast(new(System.Net.IPAddress.Loopback, 7000), $"{{\"id\":\"{i}\"}}");
        // The 300 ids all differ, so the list stops growing because of its limit of 100 rows and
        // not because games repeat.
        Assert.Equal(100, Scenes.FindAll<UIDiscoveryEntry>().Length);
    }

    [Fact]
    public void AClickChoosesAGameAndTheButtonOrASecondJoinsIt()
    {
        GameInstance.Singleton.SaveSystem.SaveCharacter(NewCharacter("Guardian", "Ada"));
        ReachStart();
        Click("Join a game");
        var (page, address) = (First<JoinPage>(), Scenes.FindAll<InputField>()[0]);
        address.Text = "127.0.0.9";
        Find("Ben", 2);
        Assert.Equal("127.0.0.9", address.Text); // nobody loses what he has typed
        Find("Cyd", 3);
        // Ben is joined by the button, Cyd by a second click on his row. In both rounds the first
        // click just fills in the address and starts no connection.
        foreach (var (name, join) in ((string, Action)[])[("Ben", () => Click("Join")), ("Cyd", () => Click("Cyd"))])
        {
            Step(20, 0.05);
            Click(name);
            Assert.False(Manager.IsNetworkActive);
            Assert.Equal(name == "Ben" ? "127.0.0.2" : "127.0.0.3", address.Text);
            join();
            Assert.Equal((true, address.Text), (Manager.IsNetworkActive, Manager.networkAddress));
            // Ends the attempt and closes its message, so that the next round begins with the
            // network inactive again.
            Manager.StopClient();
            Manager.OnClientDisconnected(DisconnectReason.ConnectionFailed, SocketError.Success, []);
            Press(Key.Enter);
            Step(5);
        }

        void Find(string name, byte place)
        {
            page.OnReceivedBroadcast(new(new System.Net.IPAddress([127, 0, 0, place]), 7000), $"{{\"id\":\"{name}\",\"characterName\":\"{name}\"}}");
            Step(3);
        }
    }

    [Fact]
    public void ACharacterThatCanNotBeReadIsMissed()
    {
        // The file has to be there before the menu opens and reads the saves. Its path must be
        // shown, and the file itself must not be removed.
        var file = AppFolders.DataFile("broken.sav");
        Directory.CreateDirectory(AppFolders.Data);
        File.WriteAllText(file, "?");
        ReachStart();
        Assert.Contains(Scenes.FindAll<Label>(), label => label.Text.Contains(file));
        Assert.True(File.Exists(file));
    }

    /// <summary>
    /// Looks the options up anew at each call, because their number changes with the chosen model;
    /// Single throws unless exactly one manager has this id.
    /// </summary>
    private static UIBodyPartColorOption[] Colours(string part) =>
        Scenes.FindAll<UIBodyPartManager>().Single(manager => manager.modelSettingId == part).GameObject.GetAllInChildren<UIBodyPartColorOption>();
}
