/*
 * Tests what a player can read during a fight: the numbers and words that rise over fighters, the
 * names of foes, key hints and chat lines. Each test enters the world, sets up the scene, triggers
 * texts directly or through a skill, and steps time before it looks at the live widgets. A foe
 * that has to stand still gets its MonsterActivityComponent turned off, and the camera is turned
 * by hand where places on the screen matter. The geometry checks share the helpers at the end,
 * which turn labels into screen rectangles and compare them.
 */
using Brevant;
using Engine.Devices;
using Engine.Widgets;

namespace Screens;

public class FightWordsTests : ScreenTest
{
    /// <summary>Among a pack, with blows that land, miss and meet somebody else.</summary>
    [Fact]
    public void WhatRisesInAFightCoversNothingThatIsReadAndStaysWithWhoeverItIsAbout()
    {
        Enter();
        var (stand, ahead) = Play.Lane.Find(18);
        Hero.Teleport(stand, Angles.LookRotation(ahead), false);
        Hero.IsInSafeArea = false;
        // Turns the camera the way the hero faces. Atan2(X, Z) gives 0 degrees for (0, 0, 1) and
        // 90 for (1, 0, 0).
        First<FollowCameraControls>().yRotation = float.RadiansToDegrees(MathF.Atan2(ahead.X, ahead.Z));
        var aside = Vector3.Cross(ahead, Vector3.UnitY);
        // One wolf stands in front, one in front to the side and one behind, so texts rise all
        // around the hero.
        var pack = new[] { ahead * 2, ahead + aside * 1.5f, aside * 0.5f - ahead * 1.5f }.Select(way => Release("Wolf", stand + way)).ToArray();
        var screen = BaseUISceneGameplay.Singleton!;
        var (number, most, besides, farthest, faults) = (0, 0, 0, 0f, new List<string>());
        for (var frame = 0; frame < 300; frame++)
        {
            // The pack stays active for all 300 frames; refilling his health before each step
            // keeps its bites from ending the test early.
            Hero.CurrentHp = Hero.MaxHp;
            if (frame % 3 == 0)
            {
                var victim = pack[number % 3];
                var kinds = new[] { screen.uiCombatTextNormalDamage, screen.uiCombatTextStrayDamage, screen.uiCombatTextMiss, screen.uiCombatTextCriticalDamage };
                // Victim and kind are picked before number++ takes effect. With three wolves and
                // four kinds the pairs repeat after 12 texts: number 5 gives wolf 2, a stray hit
                // and the amount 55.
                screen.SpawnCombatText(victim.CombatTextTransform, kinds[number % 4], 11 * number++, false);
                if (frame % 12 == 0)
                    screen.SpawnCombatText(Hero.CombatTextTransform, screen.uiCombatTextNormalDamage, 7, true);
            }
            Step(1, 1 / 30.0);
            var others = new List<Rectangle>();
            // Names and faces move, so their rectangles are gathered anew in each frame, after the
            // step.
            NameInWorld.AddPlaces(others);
            SeenBodies.AddFaces(others);
            var written = Scenes.FindAll<UICombatText>().Where(text => text.Get<WidgetGroup>()!.Opacity > 0)
                .SelectMany(text => text.GameObject.GetAllInChildren<Label>().Where(label => label.Text.Length > 0).Select(label => (text, label))).ToArray();
            most = Math.Max(most, written.Length);
            // A text may own several labels, so Distinct counts texts, not labels: one or two at a
            // time for each fighter.
            Assert.All(written.GroupBy(one => one.text.Get<UIFollowWorldObject>()!.TargetObject), words => Assert.InRange(words.Select(one => one.text).Distinct().Count(), 1, 2));
            // Those of one fighter are a column, or they would be read as one sentence.
            besides += written.Count(one => written.Any(other => other.text != one.text && IsOfSame(other.text, one.text) && IsInLine(Measure(other.label), Measure(one.label))));
            for (var i = 0; i < written.Length; i++)
            {
                var place = Measure(written[i].label);
                var owner = written[i].text.Transform.Position;
                // Divided by the canvas scale, so the limit of 185 below holds at whatever size
                // the screen has.
                farthest = Math.Max(farthest, Vector2.Distance(place.Centre, new(owner.X, owner.Y)) / Canvas.ScreenScale);
                // Looking just at the labels before i compares each pair once. Labels of the same
                // text may overlap.
                if (others.Any(other => Covers(other, place)) || written[..i].Any(other => other.text != written[i].text && Covers(Measure(other.label), place)))
                    faults.Add($"{frame}: {written[i].label.Text}");
            }
        }
        // Without a crowd the other checks would pass with nothing to compare.
        Assert.True(most > 5, $"only {most} at once");
        Assert.InRange(farthest, 0, 185);
        Assert.Equal(0, besides);
        Assert.True(faults.Count == 0, $"{faults.Count}: {string.Join(", ", faults.Take(40))}");
    }

    /// <summary>
    /// Five texts follow each other at 0.1 seconds. At the end the hit of 70 must still be in sight
    /// beside the newest, 4, while the 3, the healing and the miss have made room.
    /// </summary>
    [Fact]
    public void AHardHitStaysInSightWhateverFollows()
    {
        Enter();
        Hero.IsInSafeArea = false;
        var screen = BaseUISceneGameplay.Singleton!;
        foreach (var (type, amount) in new[] { (CombatAmountType.NormalDamage, 70), (CombatAmountType.NormalDamage, 3), (CombatAmountType.HpRecovery, 90), (CombatAmountType.Miss, 0), (CombatAmountType.NormalDamage, 4) })
        {
            screen.SpawnCombatText(Hero.CombatTextTransform, type, amount, true);
            Step(2, 0.05);
        }
        Assert.Equal([4, 70], Scenes.FindAll<UICombatText>().Where(text => text.Get<WidgetGroup>()!.Opacity > 0).Select(text => text.Amount).Order());
    }

    /// <summary>
    /// All four arrive in the same frame with the damage last, so a plain queue would show it too
    /// late; two frames on, it has to be visible.
    /// </summary>
    [Fact]
    public void WhatABlowHasDoneIsReadAsItLandsWhateverElseWaits()
    {
        Enter();
        Hero.IsInSafeArea = false;
        foreach (var (type, amount) in new[] { (CombatAmountType.Miss, 0), (CombatAmountType.HpRecovery, 27), (CombatAmountType.Miss, 0), (CombatAmountType.NormalDamage, 160) })
            ClientGenericActions.CombatText(Hero, type, amount);
        Step(2, 1 / 30.0);
        Assert.Contains(Scenes.FindAll<UICombatText>(), text => text.Amount == 160 && text.Get<WidgetGroup>()!.Opacity > 0);
    }

    /// <summary>What doesn't do what one expects says why, and what went well doesn't read as a failure.</summary>
    [Theory]
    [InlineData("Wolf", "Crouched", null, "DuckedDamage")]
    [InlineData("Wolf", "Beset", null, "Damage")]
    [InlineData("CampGuard", "ShieldUp", null, "BlockedDamage")]
    [InlineData("CampGuard", "ShieldUp", "Strike", "BrokenCover")]
    public void AWordTellsWhatBecameOfABlow(string foe, string effect, string? skill, string text)
    {
        Enter();
        Hero.IsInSafeArea = false;
        var victim = Release(foe, Hero.EntityTransform.Position + Hero.EntityTransform.Forward * 2);
        victim.Get<MonsterActivityComponent>()!.Enabled = false;
        Step(2);
        victim.ApplyBuff(BaseGameData.MakeDataId(effect), BuffType.StatusEffect, 1, victim.GetInfo(), null);
        // Rebuilds the cached values, so that the effect just applied counts when the blow is
        // reported.
        victim.ForceMakeCaches();
        var (source, dataId) = skill is null ? (HitEffectsSourceType.None, 0) : (HitEffectsSourceType.Skill, BaseGameData.MakeDataId(skill));
        // The amount is 731 in all the cases, so the name of the text can depend only on the foe,
        // its effect and the skill. ShieldUp alone gives BlockedDamage; with Strike it gives
        // BrokenCover.
        victim.CallAllAppendCombatText(foe == "Wolf" ? CombatAmountType.NormalDamage : CombatAmountType.BlockedDamage, source, dataId, 731);
        StepUntil(() => Scenes.FindAll<UICombatText>().Any(), "there is no number");
        Assert.Equal(text, Assert.Single(Scenes.FindAll<UICombatText>()).GameObject.Name);
    }

    /// <summary>Whoever sees his foe heal reads why, and can end it.</summary>
    [Fact]
    public void AKingHealsOnlyBehindHisShieldAndByHisBlows()
    {
        Enter();
        Hero.IsInSafeArea = false;
        EndSafeAreas();
        var otto = Release("Otto", Hero.EntityTransform.Position + Hero.EntityTransform.Forward * 2);
        var life = otto.Get<MonsterActivityComponent>()!;
        otto.SetTargetEntity(Hero);
        otto.CurrentHp = otto.MaxHp / 2;
        life.Enabled = false;
        // Twenty steps of one second each: with his activity off, half his health must stay
        // exactly half.
        Step(20, 1);
        Assert.Equal(otto.MaxHp / 2, otto.CurrentHp);
        otto.ApplyBuff(life.cover!.DataId, BuffType.StatusEffect, 1, otto.GetInfo(), null);
        StepUntil(() => Scenes.FindAll<Label>().Any(label => label.Text == life.cover.Title && label.GameObject.ActiveInHierarchy), "nothing tells why he heals");
        life.Enabled = true;
        // The opening comes from the hero and needs the activity running again; three steps later
        // the cover must no longer heal.
        otto.ApplyBuff(life.opening!.DataId, BuffType.StatusEffect, 1, Hero.GetInfo(), null);
        Step(3);
        Assert.False(life.HealsBehindCover);
        life.TakeTribute();
        StepUntil(() => Scenes.FindAll<UICombatText>().Any(text => text.GameObject.Name == "Tribute" && text.Get<WidgetGroup>()!.Opacity > 0), "nothing tells that his blow heals him");
    }

    /// <summary>
    /// The word is told from the hero's side: a miss that meets him reads as his own dodge.
    /// </summary>
    [Fact]
    public void WhomABlowMissesHasDodged()
    {
        Enter();
        Hero.CallAllAppendCombatText(CombatAmountType.Miss, HitEffectsSourceType.None, 0, 0);
        StepUntil(() => Scenes.FindAll<Label>().Any(label => label.Text == "Dodged"), "nothing is said");
        Assert.DoesNotContain(Scenes.FindAll<Label>(), label => label.Text == "Missed");
    }

    [Theory]
    [InlineData(0.1f, 1.5f)]
    [InlineData(0.6f, 0.2f)]
    [InlineData(-0.6f, -0.8f)]
    [InlineData(0.2f, 3)]
    public void AFoesNameLiesNeitherOnTheHeroNorOverHisHead(float aside, float ahead)
    {
        Enter();
        var (stand, way) = Play.Lane.Find(18);
        Hero.Teleport(stand, Angles.LookRotation(way), false);
        Hero.IsInSafeArea = false;
        // For way (0, 0, 1) the cross product with up is (-1, 0, 0). Subtracting it makes a
        // positive aside point to +X, the hero's right.
        var wolf = Release("Wolf", stand + way * ahead - Vector3.Cross(way, Vector3.UnitY) * aside);
        wolf.Get<MonsterActivityComponent>()!.Enabled = false;
        for (var frame = 0; frame < 60; frame++)
        {
            First<FollowCameraControls>().yRotation = float.RadiansToDegrees(MathF.Atan2(way.X, way.Z));
            Step(1, 0.03);
        }
        // Has to come first: Assert.All passes on an empty list, so a wolf without a name would
        // prove nothing.
        Assert.True(NameInWorld.IsNamed(wolf));
        var names = new List<Rectangle>();
        NameInWorld.AddPlaces(names);
        Assert.All(names, name => Assert.False(Covers(name, SeenBodies.HeroWithAir), $"{name} {SeenBodies.HeroWithAir}"));
    }

    /// <summary>He stands below the hero's right hand, where keys are named otherwise.</summary>
    [Fact]
    public void NoKeyIsNamedOnWhomOneIsToStrike()
    {
        Enter();
        var (stand, way) = Play.Lane.Find(18);
        Hero.Teleport(stand, Angles.LookRotation(way), false);
        Hero.IsInSafeArea = false;
        var wolf = Release("Wolf", stand - way * 1.2f - Vector3.Cross(way, Vector3.UnitY) * 0.9f);
        wolf.Get<MonsterActivityComponent>()!.Enabled = false;
        wolf.SetTargetEntity(Hero);
        var (shown, covered) = (0, 0);
        for (var frame = 0; frame < 90; frame++)
        {
            First<FollowCameraControls>().yRotation = float.RadiansToDegrees(MathF.Atan2(way.X, way.Z));
            Step(1, 1 / 30.0);
            var hints = Scenes.FindAll<Prompt>().Where(prompt => prompt.GameObject.ActiveInHierarchy && prompt.IsSeen).Select(prompt => ((RectTransform)prompt.Transform).WorldRect).ToArray();
            var body = SeenBodies.FindPlaceOf(wolf.GameObject);
            // Counts the frames in which a hint and the wolf's body are both on the screen; the
            // check for more than 60 of 90 keeps a low covered count from being won by showing no
            // hints.
            shown += hints.Length > 0 && body.Height > 0 ? 1 : 0;
            covered += hints.Any(hint => Covers(hint, body)) ? 1 : 0;
        }
        Assert.True(shown > 60, $"{shown}");
        Assert.InRange(covered, 0, 5);
    }

    [Theory]
    [InlineData("Hunter", "LegShot", "Leg shot stops it", 7)]
    [InlineData("Guardian", "StunningBlow", "Stunning blow stops it", 2)]
    public void WhatStopsAChargeIsNamedBesideTheRollOnlyWhileItsKeyIsLit(string className, string id, string text, float distance)
    {
        Enter(className);
        EndSafeAreas();
        EndBeasts();
        var skill = GameInstance.FindSkill(id)!;
        // Replaces the entry the hero already has with one at level 1, so the skill must be in his
        // list. The hotkey comes after, since the hint depends on a key that can be used.
        Hero.Skills[Hero.IndexOfSkill(skill.DataId)] = CharacterSkill.Create(skill, 1);
        Hero.CallServerAssignHotkey("2", HotkeyType.Skill, id);
        var (stand, way) = Play.Lane.Find(18);
        Hero.Teleport(stand, Angles.LookRotation(way), false);
        First<FollowCameraControls>().yRotation = float.RadiansToDegrees(MathF.Atan2(way.X, way.Z));
        var guard = Release("CampGuard", stand + way * distance);
        guard.Get<MonsterActivityComponent>()!.Enabled = false;
        Step(20);
        var charge = (HeavyBlow)GameInstance.FindSkill(className == "Hunter" ? "ShieldRush" : "ShieldPush")!;
        MainLoop.HasWindow = true; // nobody else sees marks
        // The charge is aimed at the spot where the hero stands, and UseSkill must accept it, or
        // there would be nothing to stop.
        Assert.True(guard.UseSkill(charge.DataId, false, Hero.ObjectId, charge.Aim(guard, stand)));
        Step(3, 1 / 30.0);
        MainLoop.HasWindow = false;
        Assert.True(IsRead("Dodge roll") && IsRead(text));
        for (var frame = 0; frame < 45; frame++)
        {
            Step(1, 1 / 30.0);
            // Reads as "if the hint is shown, the skill is due". The hint may vanish earlier, but
            // it must not outlast the key.
            Assert.True(BasePlayerCharacterController.Singleton!.IsDue(skill) || !IsRead(text));
        }
        Assert.False(IsRead(text));

        static bool IsRead(string words) =>
            Scenes.FindAll<Prompt>().Any(prompt => prompt.GameObject.ActiveInHierarchy && prompt.IsSeen && prompt.GameObject.GetAllInChildren<Label>().Any(label => label.Text == words));
    }

    /// <summary>
    /// The message stays fully opaque for 100 steps while Bob lives; after his death the same wait
    /// must bring the lines to zero.
    /// </summary>
    [Fact]
    public void TheChatLeavesAFallenFriendInSight()
    {
        Enter();
        var bob = Bring("Bob");
        bob.Teleport(Hero.EntityTransform.Position + new Vector3(3, 0, 0), Quaternion.Identity, true);
        ClientGenericActions.ClientReceiveChatMessage(new() { channel = ChatChannel.Local, senderName = "Bob", message = "Ouch." });
        Step(100);
        var lines = First<FadesInSilence>().Get<WidgetGroup>()!;
        Assert.Equal(1, lines.Opacity);
        bob.CurrentHp = 0;
        bob.Killed(Hero.GetInfo());
        Step(100);
        Assert.Equal(0, lines.Opacity);
    }

    /// <summary>
    /// Measures the written words, not the label's box, which may be larger. Width 40 and size 20
    /// at scale 2 around (100, 100) give X 60, Y 80, width 80 and height 40.
    /// </summary>
    private static Rectangle Measure(Label label)
    {
        var (middle, size) = (label.Rect.WorldRect.Centre, new Vector2(label.PreferredWidth, label.Size) * Canvas.ScreenScale);
        return new(middle.X - size.X / 2, middle.Y - size.Y / 2, size.X, size.Y);
    }

    private static bool IsOfSame(UICombatText one, UICombatText other) =>
        one.Get<UIFollowWorldObject>()!.TargetObject == other.Get<UIFollowWorldObject>()!.TargetObject;

    /// <summary>
    /// True if the two share more than one unit of height. Spans 100 to 120 and 110 to 130 are in
    /// line; 100 to 120 and 119.5 to 140 are not.
    /// </summary>
    private static bool IsInLine(Rectangle one, Rectangle other) => one.Y < other.Top - 1 && other.Y < one.Top - 1;

    /// <summary>
    /// An overlap of up to one unit in either direction counts as touching, not covering.
    /// </summary>
    private static bool Covers(Rectangle one, Rectangle other) => one.Meet(other) is { Width: > 1, Height: > 1 };
}
