/*
 * Follows the advice on spending points from the offer on the screen down to the manager and the
 * table behind it. Most tests enter a game, give the hero points and a level, let some frames pass
 * so that the windows can open, click what a player would read there, and then compare the hero's
 * own figures. Where only the order of the spending matters, the test calls the manager directly
 * and reads that order from the log, which Hear listens to between construction and Dispose.
 */
using Brevant;
using Engine.Devices;
using Engine.Storage;
using Engine.Widgets;
using Style = Brevant.AutoUpSkillsManager.EAttributeType;

namespace Screens;

/// <summary>Points are spent by somebody who knows.</summary>
public class AdviceTests : ScreenTest
{
    /// <summary>
    /// The attributes in the order in which they were asked for. It starts empty for each case, as
    /// xUnit makes a new instance of the class every time.
    /// </summary>
    private readonly List<string> asked = [];

    public AdviceTests() => Log.Written += Hear;

    public override void Dispose()
    {
        // Log.Written is static and would otherwise keep calling the instances of tests that are
        // over.
        Log.Written -= Hear;
        base.Dispose();
    }

    [Fact]
    public void AHunterIsFirstOfferedToBecomeOne()
    {
        Enter("Hunter");
        AutoUpSkillsManager.Instance.OnClickChangeClass();
        Step(10);
        Click("Next");
        Step(3);
        Assert.Contains(Scenes.FindAll<Label>(), label => label.Text == "Storm");
    }

    [Fact]
    public void ANewLevelIsSpentAsChosenOnce()
    {
        Enter();
        Assert.Null(Find<AutoUpSkillPopup>());
        Advance();
        Click("Points to spend");
        Step(20);
        Assert.StartsWith("Guardian: ", First<PanelAutoUpButton>().adviser!.text); // which he has chosen already
        Click("Another idea");
        Step(20);
        Click("Hunter");
        Click("Next");
        Step(3);
        Click("Storm");
        Assert.Equal([3, 1, 1, 0], First<ChooseClassStat>().exapleStatList.Select(entry => (int)entry.exampleStat.slider.Value));
        Click("Choose Storm");
        Step(20);
        // The plan uses up all five points, 2 + 2 + 1, which is why none is left after spending.
        Assert.Equal(["Strength +2", "Agility +2", "Vitality +1"], Scenes.FindAll<PlannedPoints>().Select(each => each.Text));
        Click("Spend them");
        Step(10);
        Assert.Equal((2, 2, 1, 0), (Amount("Strength"), Amount("Agility"), Amount("Vitality"), Hero.StatPoint));

        Advance(); // the choice is known by now
        Step(10);
        Click("Points to spend");
        Step(20);
        Click("I'll choose");
        Step(10);
        // Choosing for himself spends nothing and opens the character window in place of the
        // offer.
        Assert.Equal((5, true), (Hero.StatPoint, CharacterPopup.Instance is not null));
        Assert.Null(Find<AutoUpSkillPopup>());
        CharacterPopup.Instance!.Close(); // and there is still something to spend
        Step(10);
        Assert.Equal(1, First<WhilePointsAreLeft>().Get<WidgetGroup>()!.Opacity);
        // The hint follows the points themselves, without a new level: it goes within a frame at 0
        // and can be clicked again at 5.
        Hero.StatPoint = 0;
        Step();
        Assert.Equal(0, First<WhilePointsAreLeft>().Get<WidgetGroup>()!.Opacity);
        Hero.StatPoint = 5;
        Step();
        Click("Points to spend");
        // Preferences outlive this hero, and a later test must not find a choice already made.
        Preferences.Delete("ClassNameSave");

        static void Advance()
        {
            Hero.StatPoint += 5;
            Hero.Level++;
            Step(10);
        }
    }

    [Fact]
    public void OnlySkillsThatWereNamedAreRaised()
    {
        Enter();
        Hero.SkillPoint = 2;
        Hero.StatPoint = 5;
        Hero.Level++;
        Step(10);
        Click("Points to spend");
        Step(40);
        // One press closes the panel and must not open the main menu as well.
        Press(Key.Escape);
        Step(40);
        Assert.False(First<AutoUpSkillPopup>().PanelAutoUpButton.IsOpening);
        Assert.Null(Find<MainMenuPopup>());
        Click("Points to spend");
        Step(40);
        // Rows that aren't in use stay in the list but are inactive, so they are left out.
        var named = First<PanelAutoUpButton>().skills.Where(row => row.GameObject.ActiveSelf).Select(row => row.Text).ToArray();
        Assert.NotEmpty(named);
        var before = Levels();
        Hero.SkillPoint += 5; // since he has read it
        Click("Spend them");
        Step(10);
        // Rebuilds the rows' text from what really rose: level 1 to 3 reads "+2", and a skill that
        // is new counts from 0. Both sides are sorted, as their order doesn't matter. The five
        // later points must not show up here.
        Assert.Equal(named.Order(), Levels().Where(now => now.Value > before.GetValueOrDefault(now.Key))
            .Select(now => $"{now.Key} +{now.Value - before.GetValueOrDefault(now.Key)}").Order());

        static Dictionary<string, int> Levels() => Hero.Skills.ToDictionary(entry => entry.GetSkill()!.Title, entry => entry.level);
    }

    [Fact]
    public void TheOfferLiesOverNoFriend()
    {
        Enter();
        var party = new PartyData(7, false, false, SocialCharacterData.Create(Hero));
        party.members["friend"] = new() { id = "friend", characterName = "Bob" };
        ClientPartyActions.NotifyPartyUpdated(UpdatePartyMessage.UpdateType.Create, GameInstance.JoinedParty = party);
        Hero.StatPoint = 5;
        Hero.Level++;
        Step(10);
        var offer = ((RectTransform)First<AutoUpSkillPopup>().buttonPickupClass.Transform).WorldRect;
        var friend = ((RectTransform)Scenes.FindAll<Label>().First(label => label.Text == "Bob").Transform.Parent!).WorldRect;
        // The party is static, so it is taken away before the check, which may throw and end the
        // test.
        GameInstance.JoinedParty = null;
        Assert.InRange(friend.Top, 0, offer.Y);
    }

    /// <summary>The offer is only there for points of attributes.</summary>
    [Fact]
    public void WhoeverHasOnlyPointsForSkillsLeftIsAdvisedToo()
    {
        Enter();
        (Hero.StatPoint, Hero.SkillPoint) = (0, 2);
        Hero.Level++;
        Step(10);
        // The text alone may fit several labels, so the one below "Points" is picked. Single fails
        // unless there is exactly one.
        Click(Scenes.FindAll<Label>().Single(label => label.Text == "Points to spend" && label.Transform.Parent is { GameObject.Name: "Points" }));
        Step(40);
        Assert.True(First<AutoUpSkillPopup>().PanelAutoSkills.IsOpening);
    }

    [Fact]
    public void WhoeverSpendsThemHimselfSeesWhatIsAdvised()
    {
        Enter();
        Hero.StatPoint = 5;
        Hero.Level++;
        Step(10);
        Press(Key.P);
        Step(10);
        // The advice shares out just what there is: 2 + 3 = 5. Once a point has gone into
        // Vitality, the four that remain are advised as 2 + 2.
        AssertAdvised(("Strength", 2), ("Agility", 0), ("Vitality", 3), ("Spirit", 0));
        var vitality = First<AttributeRow>(row => row.Attribute?.Id == "Vitality");
        // The pointer stays on the row while the point is added, so the tip that is read below has
        // to have followed the change from 3 to 2.
        MoveTo(vitality);
        Step(10);
        vitality.OnClickAdd();
        Step(10);
        AssertAdvised(("Strength", 2), ("Agility", 0), ("Vitality", 2), ("Spirit", 0));
        Assert.Contains(First<Tip>().GameObject.GetAllInChildren<Label>(), label => label.Text.Contains("+2"));

        static void AssertAdvised(params (string, int)[] expected) =>
            Assert.Equal(expected, Scenes.FindAll<AttributeRow>().Select(row => (row.Attribute!.Id, row.AdvisedPoints)));
    }

    [Fact]
    public void WhoHasNotStoodStillYetIsOfferedItToo()
    {
        var way = 0.5f;
        PlayAlone(NewCharacter("Guardian", "Ada"));
        StepUntil(() => Walk() && UIManager.Instance is { IsFadeIn: true, IsFading: false }, "it stays black");
        for (var i = 0; i < 30; i++)
            Walk();
        Hero.StatPoint += 5;
        Hero.Level++;
        for (var i = 0; i < 10; i++)
            Walk();
        // Makes sure that the case is the one meant: the player still doesn't count as free, and
        // the offer is there all the same.
        Assert.False(TutorialManager.Instance.IsPlayerFree);
        Assert.NotNull(Find<AutoUpSkillPopup>());

        // The sign of the way changes with each call, so he jumps half a unit to and fro and never
        // stands still, yet gets nowhere. It returns true only to fit into the condition above.
        bool Walk()
        {
            Hero.Teleport(Hero.EntityTransform.Position + new Vector3(way = -way, 0, 0), Quaternion.Identity, true);
            Step();
            return true;
        }
    }

    /// <summary>
    /// With 5 points for 3 and 4 the turns go S, A, S, A, S and the points are gone before Agility
    /// has its 4. With 10 points for 2 and 0 it ends at two, as no more is wanted. Half a point is
    /// still enough to ask once. A negative agility means that the hero has that many already and
    /// is advised none.
    /// </summary>
    [Theory]
    [InlineData(5, 3, 4, "SASAS")]
    [InlineData(10, 2, 0, "SS")]
    [InlineData(0.5f, 2, 2, "S")]
    [InlineData(9, 1, -3, "S")]
    public void EachInTurnUntilItHasEnough(float points, int strength, int agility, string expected)
    {
        Enter();
        Hero.StatPoint = points;
        Hero.Attributes.Clear();
        if (agility < 0)
            Hero.Attributes.Add(CharacterAttribute.Create(GameInstance.Attributes[BaseGameData.MakeDataId("Agility")], -agility));
        // Only the row for the hero's own level may count, though the one for 5 comes first.
        // "Nothing" is no attribute and has to be passed over without stopping the turns.
        var advice = new Dictionary<int, Dictionary<string, int>>
        {
            [5] = new() { ["Strength"] = 99 },
            [1] = new() { ["Strength"] = strength, ["Nothing"] = 7, ["Agility"] = Math.Max(0, agility) }
        };
        AutoUpSkillsManager.Instance.AutoUpAttribute(advice);
        Assert.Equal(expected, string.Concat(asked.Select(name => name[0])));
        Hero.Level = 3;
        AutoUpSkillsManager.Instance.AutoUpAttribute(advice);
        Assert.Equal(expected.Length, asked.Count); // nothing is advised to this level
    }

    [Fact]
    public void SkillsThatCanBeRaisedAreAdvised()
    {
        Enter();
        Hero.SkillPoint = 2;
        Hero.Level = 2;
        Step(10);
        var manager = AutoUpSkillsManager.Instance;
        manager.EnterProcessAutoSkill(false);
        Assert.False(First<AutoUpSkillPopup>().PanelAutoSkills.IsOpening);
        // Three levels give three different skills, although "Strike" is named twice and the last
        // name is unknown: the first is kept and the other places are filled with something else.
        var advised = manager.GetSkillRecommend(new() { [1] = "Strike", [2] = "Strike", [3] = "nothing" });
        Assert.Equal((3, "Strike"), (advised.Count, advised[0].Id));
        Assert.Equal(3, advised.Distinct().Count());
        var before = Hero.Skills.Single(skill => skill.GetSkill()!.Id == "Strike").level;
        var raising = manager.OnUpSkill(advised[0], true);
        Step(5);
        Assert.Equal((true, before + 1), (raising.IsCompletedSuccessfully, Hero.Skills.Single(skill => skill.GetSkill()!.Id == "Strike").level));

        // The button says which one it raises, or teaches.
        var panel = First<AutoUpSkillPopup>().PanelAutoSkills;
        panel.ClearCacheAuto();
        Hero.SkillPoint = 2;
        manager.EnterProcessAutoSkill(true);
        Step(5);
        // Kept from before the press, with a missing skill counting as 0. That finds a skill newly
        // learned as well as one raised, and decides which of the two words the button must show.
        var levels = Hero.Skills.ToDictionary(skill => skill.GetSkill()!.Title, skill => skill.level);
        panel.buttonAuto.Press();
        Step(5);
        var raised = Assert.Single(Hero.Skills, skill => skill.level > levels.GetValueOrDefault(skill.GetSkill()!.Title));
        var title = raised.GetSkill()!.Title;
        Assert.Equal($"{(levels.GetValueOrDefault(title) > 0 ? "Raise" : "Learn")}: {title}", panel.textAuto!.Text);
    }

    [Fact]
    public void TheFirstRowOfALevelCounts()
    {
        var advice = new AutoUpSkillsDatabase { autoUpSkillDictRawData = [Row("K", 5, "a", 1), Row("M", 1, "b", 2), Row("K", 1, "c", 3), Row("K", 5, "d", 4)] };
        // Called twice on purpose: a second time must not double the rows.
        advice.Initialized();
        advice.Initialized();
        Assert.Equal(["K", "M"], advice.GetAllClass());
        // The rows keep their order, 5 before 1, and of the two for level 5 the first stays: "a"
        // with 1 point, not "d" with 4.
        Assert.Equal([(5, "a"), (1, "c")], advice.GetRawListSkillRecommend("K")!.Select(row => (row.Key, row.Value)));
        Assert.Equal(1, advice.GetRawListAttributeRecommend("K", Style.TYPE_B)![5]["Will"]);
        // An empty "{}" gives an empty dictionary, whereas an unknown class gives null.
        Assert.Empty(advice.GetRawListAttributeRecommend("K", Style.TYPE_C)![1]);
        Assert.Null(advice.GetRawListSkillRecommend("L"));

        static AutoUpSkillsSheetData Row(string name, int level, string skill, int points) => new()
        {
            ClassId = name,
            Level = level,
            SkillId = skill,
            AttributeTypeA = "{}",
            AttributeTypeB = $$"""{ "Will": {{points}} }""",
            AttributeTypeC = "{}",
        };
    }

    /// <summary>
    /// The sum is 0 for an attribute that the hero doesn't have.
    /// </summary>
    private static int Amount(string attribute) => Hero.Attributes.Where(entry => entry.GetAttribute()!.Id == attribute).Sum(entry => entry.amount);

    private static T? Find<T>() where T : Component => Scenes.FindAll<T>().FirstOrDefault();

    private void Hear(LogLine line)
    {
        // Depends on the exact words of the log: "on click add attribute Strength" adds
        // "Strength". If they change, nothing is heard and the test of the turns fails.
        if (line.Text.StartsWith("on click add attribute ", StringComparison.Ordinal))
            asked.Add(line.Text["on click add attribute ".Length..]);
    }
}
