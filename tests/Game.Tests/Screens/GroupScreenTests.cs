/*
 * Plays guilds and parties through their popups, with a host and no other player's client. Where a
 * click is enough, the tests go through the buttons; what others would send is raised on the
 * client's static actions or written into GameInstance. The guild test is one long path in which
 * founding, learning, the chest and leaving build on each other. Handlers put on static events are
 * taken off at the end, since those events outlive a test.
 */
using Brevant;
using Engine.Devices;
using Engine.Widgets;

namespace Screens;

/// <summary>Parties and guilds from their own windows, alone on a host.</summary>
public sealed class GroupScreenTests : ScreenTest
{
    [Fact]
    public void AGuildIsFoundedLearnsAndEndsInItsWindow()
    {
        Enter();
        GenericLayoutPanel.Instance!.OpenForcePopup();
        Step(10);
        Click("Create a guild");
        Step(2);
        Type("Owls");
        Press(Key.Enter);
        Step(10);
        // The refusal must be seen and not merely exist: the opacity of the group around it
        // counts, or 1 if there is no group.
        Assert.Equal(1, First<Label>(label => label.Text == "Not enough currency amounts").GetInParent<WidgetGroup>()?.Opacity ?? 1);
        Hero.Gold = 1500;
        // The name isn't typed again, so the dialog must have kept "Owls" through the refusal.
        // Founding takes 1000 of the 1500, which leaves 500.
        Click(First<Button>(button => button.GameObject.Name == "Ok"));
        Step(10);
        var guild = GameInstance.JoinedGuild!;
        Assert.Equal(("Owls", 500), (guild.guildName, Hero.Gold));
        Assert.Equal("0/5", First<ForceDialogPopup>().helpCountText!.text);
        var sign = GenericLayoutPanel.Instance.guildIcon.notifyHelpFulfilledImage!;
        Assert.False(sign.Transform.Parent!.GameObject.ActiveInHierarchy); // only servers keep what members ask for
        Assert.False(sign.ActiveSelf);
        // Raised by hand as if the list had come from a server. The sign's parent is hidden here,
        // so the check looks at the sign's own switch and not at whether it can be seen.
        ClientGuildActions.OnUpdateUnfulfillRequestHelp!([new() { PlayerHelpList = [.. Enumerable.Repeat("x", 9)] }]);
        Assert.True(sign.ActiveSelf);

        // The point goes into the handlers' record of the guild and into the client's copy, so
        // that both sides agree when "Learn" is pressed.
        DefaultServerGuildHandlers.Guilds[guild.id].skillPoint = guild.skillPoint = 1;
        Click(First<Toggle>(tab => tab.GameObject.Name == "SkillsTab"));
        Step(15);
        Click("Learn");
        Step(5);
        Assert.Equal((1, 0), (GameInstance.JoinedGuild!.skillLevels.Values.Sum(), GameInstance.JoinedGuild.skillPoint));

        var hotkey = First<UICharacterHotkey>(entry => entry.hotkeyId == "6");
        // The skill that was just learned is found by its level 1, so learning has to come first.
        Drag(First<UIGuildSkillDragHandler>(handler => handler.UISkill is { Level: 1 }), hotkey);
        Step(5);
        Assert.Equal((HotkeyType.GuildSkill, true), (hotkey.Data!.type, hotkey.uiGuildSkill!.IsVisible()));

        UIManager.Instance!.CreateDialog<RequestItemForcePopup>().Forget();
        Step(10);
        // Counted before a kind is chosen. With 12 offers, each kind would have to show between 1
        // and 11, so a filter that hides everything or nothing fails.
        var offers = Scenes.FindAll<RequestItemDataIcon>().Length;
        foreach (var name in (string[])["Weapon", "Wear", "Food", "Medicine", "Material"])
        {
            Click(First<Toggle>(kind => kind.GameObject.Name == name));
            Assert.InRange(Scenes.FindAll<RequestItemDataIcon>().Length, 1, offers - 1);
        }
        RequestItemForcePopup.Instance!.Close();
        Step(10);

        TalkTo("Hanna", "Our guild's chest", "Yes");
        Assert.Equal(StorageType.Guild, GameInstance.OpenedStorageType);

        GenericLayoutPanel.Instance.OpenForcePopup();
        Step(10);
        Click("Members");
        Click("Leave the guild");
        // Leaving asks once more, and the guild is gone only after the danger button.
        Click(First<UIMessageDialog>().buttonDanger!);
        Step(10);
        Assert.Null(GameInstance.JoinedGuild);
        // The button to found one must be back, and Hanna may no longer speak of the chest.
        Click("Create a guild");
        TalkTo("Hanna");
        Assert.DoesNotContain(NpcDialogPopup.Instance!.GameObject.GetAllInChildren<Label>(), label => label.Text == "Our guild's chest");
    }

    [Fact]
    public void NoButtonAboutPeopleOrThingsIsOffWithoutAReason()
    {
        Enter();
        (Hero.Gold, Hero.NonEquipItems) = (0, []);
        // A set, because the same button may turn up under several tabs; sorted, so that a failure
        // reads the same each time.
        var silent = new SortedSet<string>();
        foreach (var open in (Action[])[
            () => Open<PartyDialogPopup>(), () => Open<ForceDialogPopup>(), () => Open<RequestItemForcePopup>(), () => Open<MailboxPopup>(), () => Press(Key.I), () => Press(Key.U)])
        {
            open();
            Step(10);
            foreach (var tab in Scenes.FindAll<Toggle>().Where(toggle => toggle is { Group: not null, CanBeUsed: true }).ToArray())
            {
                // The tabs were listed before the first was turned on, and turning one on may
                // remove or disable others in the list.
                if (!tab.Exists() || !tab.CanBeUsed)
                    continue;
                tab.IsOn = true;
                Step(3);
                silent.UnionWith(SilentButtons.Find());
            }
            // Closes whatever is still open, one after the other, so that the next window starts
            // alone.
            while (PanelAccess.CloseNewest())
                Step();
        }
        Assert.Empty(silent);

        static void Open<T>() where T : BaseDialog => UIManager.Instance!.CreateDialog<T>().Forget();
    }

    [Fact]
    public void PopupsOfAMapThatWasLeftHearNothing()
    {
        Enter();
        UIManager.Instance!.CreateDialog<RequestItemForcePopup>().Forget();
        UIManager.Instance.CreateDialog<ForceDialogPopup>().Forget();
        Step(10);
        UIManager.Instance.ClearPopups();
        Step(2);
        // Raised after the popups were cleared: one that still listened would answer here, and the
        // list of dialogs would not stay empty. Without a listener, the null check lets the call
        // pass.
        ClientGuildActions.OnGetRequestItemFromGuild?.Invoke("No", 1);
        ClientGuildActions.NotifyGuildUpdated(UpdateGuildMessage.UpdateType.Create, new GuildData(1, "Owls", Hero.Id, []));
        Step(10);
        Assert.Empty(UIManager.Instance.Dialogs);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoWaitsForAnAnswerThatNeverComesIsFreeAgain(bool isHostGone)
    {
        Enter();
        // The request does nothing, so no answer can come, and the loading state has to end by
        // itself.
        Hero.AskServer(() => { }).Forget();
        Step(10);
        Assert.True(UIManager.Instance!.IsLoading);
        if (isHostGone)
            Manager.StopHost();
        // With the host gone the wait must end much sooner, within 5 instead of 40.
        StepUntil(() => !UIManager.Instance.IsLoading, "he waits for ever", isHostGone ? 5 : 40);
    }

    [Fact]
    public void WhoFoundsAPartyLeadsItAndSaysWhatIsShared()
    {
        Enter();
        GenericLayoutPanel.Instance!.OpenPartyDialogPopup();
        Step(10);
        Click("Create a party");
        Click("Share experience");
        Click(First<Button>(button => button.GameObject.Name == "Ok"));
        Step(10);
        // Experience was ticked and things were not. The second visit adds the toggle named Gold,
        // which sets shareItem.
        Assert.Equal((true, false), (GameInstance.JoinedParty!.shareExp, GameInstance.JoinedParty.shareItem));
        Click("Change sharing");
        Click(First<Toggle>(toggle => toggle.GameObject.Name == "Gold"));
        Click(First<Button>(button => button.GameObject.Name == "Ok"));
        Step(10);
        Assert.True(GameInstance.JoinedParty.shareItem);
        Assert.Equal("Ada", First<UISocialCharacter>().uiTextName!.text);
    }

    [Fact]
    public void TheChatSaysWhetherThePartyHears()
    {
        Enter();
        Press(Key.Enter);
        Step(3);
        var hint = First<NearbyHint>().Get<Label>()!;
        Assert.Equal("To people nearby", hint.Text);
        // Written straight into the shared state without an event, so the hint has to notice it
        // while the game steps.
        GameInstance.JoinedParty = new PartyData(7, true, true, SocialCharacterData.Create(Hero));
        Step(2);
        Assert.Equal("To people nearby; party: /p", hint.Text);
    }

    [Fact]
    public void WhatTwoMayDoIsTaughtOnceThereAreTwo()
    {
        Enter();
        GoToHighlands();
        var lesson = new WarningOfFights(TutorialManager.Instance.Panel!);
        Step(20);
        // Alone in the highlands it is not due. Bob's arrival is the one change before it is.
        Assert.False(lesson.IsItsTime);
        Bring("Bob");
        Step(20);
        Assert.True(lesson.IsItsTime);
    }

    [Fact]
    public void TheScreenOfPlayShowsHowTheOthersOfThePartyAre()
    {
        Enter();
        var friend = Bring("Bob");
        var bob = SocialCharacterData.Create(friend);
        var party = new PartyData(7, true, true, SocialCharacterData.Create(Hero));
        party.AddMember(bob);
        var heard = new List<string>();
        // Put on before the party is announced, since both messages are checked right after that
        // call without a step.
        ClientGenericActions.onClientReceiveChatMessage += Hear;
        ClientPartyActions.NotifyPartyUpdated(UpdatePartyMessage.UpdateType.Create, party);
        Assert.Equal([TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_BETTER_TOGETHER"), "40"), LocalizeManager.Instance.GetText("TEXT_FINDS_ARE_SHARED")], heard);
        friend.CurrentHp = friend.MaxHp / 4; // the party hears of it later
        Step(30);
        var row = Assert.Single(Scenes.FindAll<UISocialCharacter>());
        Assert.Equal("Bob", row.uiTextName!.text);
        // A quarter of his health must show as 0.25 of the bar, give or take 0.02.
        Assert.Equal(0.25f, row.uiGageHp.imageGage!.Fill, 0.02f);

        var where = row.GetInChildren<Whereabouts>()!.Get<Label>()!;
        Assert.Equal("", where.Text); // he stands beside her
        // Moved 40 along one axis, which the row has to show as "40 M".
        friend.Teleport(Hero.EntityTransform.Position + new Vector3(40, 0, 0), Quaternion.Identity, false);
        StepUntil(() => where.Text == "40 M", "nobody knows how far he went");
        friend.CurrentHp = 0;
        // The word for his state ends with a colour tag and the distance follows, so the check
        // needs only the end of the text.
        StepUntil(() => where.Text.EndsWith("Fallen</color> 40 M"), "nobody hears of his death, or where he lies");
        Click(row.Get<Button>()!);
        // He lies 40 away, so getting nearer than 30 shows that the click sets her walking.
        StepUntil(() => Vector3.Distance(Hero.EntityTransform.Position, friend.EntityTransform.Position) < 30, "his row doesn't lead to him");
        ClientPartyActions.NotifyPartyUpdated(UpdatePartyMessage.UpdateType.Terminate, null);
        Assert.Empty(Scenes.FindAll<UISocialCharacter>());
        ClientGenericActions.onClientReceiveChatMessage -= Hear;

        void Hear(ChatMessage message) => heard.Add(message.message);
    }

    /// <summary>Each map and each new party would tell it again.</summary>
    [Fact]
    public void AHeroHearsOnceWhatCountsInAParty()
    {
        Enter();
        var friend = Bring("Bob");
        var party = new PartyData(7, true, true, SocialCharacterData.Create(Hero));
        party.AddMember(SocialCharacterData.Create(friend));
        Hero.Quests = [new() { dataId = BaseGameData.MakeDataId("WheatForOdo") }];
        var (heard, notes) = (0, new List<string>());
        ClientGenericActions.onClientReceiveChatMessage += Hear;
        ClientGenericActions.onNote += notes.Add;
        // The second round expects the same totals as the first: two messages and one note.
        // Anything told again would raise them.
        for (var i = 0; i < 2; i++)
        {
            GameInstance.JoinedParty = party;
            ClientPartyActions.NotifyPartyUpdated(UpdatePartyMessage.UpdateType.Create, party);
            Assert.Equal(2, heard);
            // At 45 he is beyond the 40 m of the note; at 5 he is back, so the next round can
            // cross the border again.
            friend.Teleport(Hero.EntityTransform.Position + new Vector3(45, 0, 0), Quaternion.Identity, true);
            Step(300, 0.05);
            Assert.Equal(["Bob is far away: kills and finds count for both of you only within 40 m."], notes);
            friend.Teleport(Hero.EntityTransform.Position + new Vector3(5, 0, 0), Quaternion.Identity, true);
            Step(30, 0.05);
            var news = First<PartyNews>().GameObject; // another map has a new one
            // Off and on again lets the news start afresh, as a new map would make it do.
            news.SetActive(false);
            news.SetActive(true);
        }
        ClientGenericActions.onClientReceiveChatMessage -= Hear;
        ClientGenericActions.onNote -= notes.Add;

        void Hear(ChatMessage message) => heard++;
    }

    /// <summary>
    /// Derives from the lesson to reach its own test for being due, so that the lesson needn't be
    /// started.
    /// </summary>
    private sealed class WarningOfFights(TutorialPanel panel) : WarningItemDropTutorial(panel, ESideTutorialType.WarningItemDropTutorial)
    {
        public bool IsItsTime => IsDue(Hero);
    }
}
