/*
 * Checks whom a single press is meant for when Ann has chosen no target: the monster that fights
 * her friend Bob. The constructor gives her a bow, lets layer 12 stop attacks and puts Bob in her
 * party about 12 away. Each test with a foe adds a wolf that does nothing by itself, and sets its
 * target by hand. After a key or a skill hotkey the game runs on, and the wolf's health, her
 * position, the places of the rain or the messages show what she did.
 */
using Engine.Devices;
using Engine.Space;

namespace Control;

/// <summary>An archer whose friend is attacked a bowshot away.</summary>
public sealed class HelpingArcherTests : ControlTest
{
    private readonly PlayerCharacterEntity bob;

    public HelpingArcherTests()
    {
        TakeBow();
        Game.attackObstacleLayers = [12];
        bob = Spawn<PlayerCharacterEntity>("Bob", new Vector3(-12, 0, -3), player => (player.Id, player.DataId, player.CurrentHp) = ("bob", Class.DataId, 100));
        (Ann.PartyId, bob.PartyId) = (1, 1);
    }

    /// <summary>
    /// Attack and Skill are judged by the wolf's lost health, Rain by the place where it falls.
    /// </summary>
    public enum Means { Attack, Skill, Rain }

    /// <summary>Aside, out of the picture, behind a trunk or a whole wall, and also if she is on her way somewhere else.</summary>
    [Theory]
    [InlineData(Means.Attack, 1, false)]
    [InlineData(Means.Attack, 6, false)]
    [InlineData(Means.Attack, 1, true)]
    [InlineData(Means.Attack, 0, true)]
    [InlineData(Means.Skill, 1, false)]
    [InlineData(Means.Skill, 6, true)]
    [InlineData(Means.Rain, 6, true)]
    public void One_press_is_for_who_fights_him(Means means, int widthOfWall, bool isLed)
    {
        Teach(new() { Name = "Shot", skillAttackType = Skill.SkillAttackType.BasedOnWeapon });
        var places = LearnRain();
        if (widthOfWall > 0)
        {
            // The wall stands halfway, where the straight line to the wolf crosses x = -6 at about
            // z = -1.6. A width of 1 covers z from -2 to -1, a width of 6 from -4.5 to 1.5, so
            // both block the shot, but the second needs a longer way round.
            var wall = new GameObject("Wall") { Layer = 12 }.Add<BoxCollider>();
            (wall.Transform.Position, wall.Size) = (new Vector3(-6, 1.5f, -1.5f), new Vector3(1, 3, widthOfWall));
        }
        var wolf = Hostile(SpawnMonster(new Vector3(-11, 0, -3), 5000));
        wolf.Get<MonsterActivityComponent>()?.Enabled = false;
        wolf.SetTargetEntity(bob);
        if (isLed)
            Controller.MoveTo(new Vector3(0, 0, 30), true);
        Step(6);
        if (means == Means.Attack)
            Press(Key.V);
        else
            UICharacterHotkeys.SetupAndUseOtherHotkey(HotkeyType.Skill, means == Means.Skill ? "Shot" : "Rain");
        Step(2);
        // Rain is expected within two steps and once only, at most 0.6 from the wolf, although the
        // wall stands between.
        if (means == Means.Rain)
        {
            Near(wolf.EntityTransform.Position, Assert.Single(places), 0.6f);
            return;
        }
        // Ends at the first wound; without one it gives up after 200 steps, and the message below
        // tells where she got stuck.
        for (var i = 0; i < 200 && wolf.CurrentHp == 5000; i++)
            Step();
        Assert.True(wolf.CurrentHp < 5000, $"she stands at {Ann.EntityTransform.Position}");
        // If she was led towards z = 30, this shows that the press replaced that order.
        Assert.InRange(Ann.EntityTransform.Position.Z, -8, 6);
    }

    /// <summary>She steps out to help him, but not to whoever only waits for her.</summary>
    [Theory]
    [InlineData(true, false, true)]
    [InlineData(true, true, true)]
    [InlineData(false, false, true)]
    [InlineData(true, false, false)]
    public void One_press_in_a_safe_area_is_for_who_fights_him_outside(bool hasBow, bool isSkill, bool isFriends)
    {
        if (!hasBow)
            Ann.SetHandItem(false, CharacterItem.Create(Add(new WeaponItem { Name = "Sword", weaponType = MakeWeaponType("Sword") })));
        Teach(new() { Name = "Shot", skillAttackType = Skill.SkillAttackType.BasedOnWeapon });
        // The area reaches 4 from its centre and the wolf is about 9 away, so she can only help by
        // leaving it.
        var village = new GameObject("Village");
        (village.Add<SphereCollider>().Radius, village.Get<SphereCollider>()!.IsTrigger) = (4, true);
        village.Add<SafeArea>();
        var wolf = Hostile(SpawnMonster(new Vector3(-9, 0, -1), 5000));
        wolf.Get<MonsterActivityComponent>()?.Enabled = false;
        wolf.SetTargetEntity(isFriends ? bob : Ann);
        Step(20);
        // Without this the last check would mean nothing, for she might never have been inside.
        Assert.True(Ann.IsInSafeArea);
        if (isSkill)
            UICharacterHotkeys.SetupAndUseOtherHotkey(HotkeyType.Skill, "Shot");
        else
            Press(Key.V);
        for (var i = 0; i < 200 && wolf.CurrentHp == 5000; i++)
            Step();
        // If the wolf fights Bob, it must be wounded and she must be outside. If it only targets
        // her, it stays whole and she stays in.
        Assert.Equal((isFriends, !isFriends), (wolf.CurrentHp < 5000, Ann.IsInSafeArea));
    }

    /// <summary>She goes up to who fights her friend, and waits for who comes at her.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_area_skill_asks_for_no_place_though_its_foe_is_out_of_reach(bool isComing)
    {
        LearnRain(6);
        var uses = 0;
        Ann.onUseSkillRoutine += (_, _, _, _, _, _, _, _, _) => uses++;
        var wolf = Hostile(SpawnMonster(new Vector3(-11, 0, -3), 5000));
        wolf.Get<MonsterActivityComponent>()?.Enabled = false;
        wolf.SetTargetEntity(isComing ? Ann : bob);
        Step(6);
        UICharacterHotkeys.SetupAndUseOtherHotkey(HotkeyType.Skill, "Rain");
        // No hotkey is left waiting for a place to be pointed at, even though the foe, 11.4 away,
        // can't be reached yet.
        Assert.Null(UICharacterHotkeys.UsingHotkey);
        Step(10);
        // Nothing is cast so far in either case. She has left her place only if the wolf fights
        // Bob.
        Assert.Equal((0, isComing), (uses, Ann.EntityTransform.Position.Length() < 0.1f));
        // Now the wolf is about 4.1 away, as if it had come to her, and the waiting skill must go
        // off.
        if (isComing)
            wolf.Teleport(new Vector3(-4, 0, -1), Quaternion.Identity, false);
        Step(60);
        // Exactly one: the press is neither forgotten nor repeated.
        Assert.Equal(1, uses);
    }

    /// <summary>Also while she goes with him, and while a skill waits for its place.</summary>
    [Fact]
    public void Without_a_foe_a_press_costs_nothing_and_says_so()
    {
        var (places, told) = (LearnRain(), new List<UITextKeys>());
        new GameObject("Bar").Add<UICharacterHotkeys>();
        Controller.GoAfter(bob);
        Step(20);
        ClientGenericActions.onClientReceiveGameMessage += told.Add;
        Press(Key.V);
        Step(2);
        Assert.Equal([UITextKeys.UI_ERROR_NO_SKILL_TARGET], told);
        // With no foe about, the skill waits for its place. The next press must clear it without
        // casting, so the end shows no rain, no waiting hotkey and two messages in all.
        UICharacterHotkeys.SetupAndUseOtherHotkey(HotkeyType.Skill, "Rain");
        Step(2);
        Press(Key.V);
        Step(2);
        // This removes the handler because two delegates of the same method on the same list are
        // equal.
        ClientGenericActions.onClientReceiveGameMessage -= told.Add;
        Assert.Equal((0, 2, null), (places.Count, told.Count, UICharacterHotkeys.UsingHotkey));
    }
}
