/*
 * Plays a person's part in a fight and checks whom a key, a click or a skill is meant for, whether
 * she walks up to him, and when she leaves off. Input goes through the devices, by way of Press,
 * ClickAt and RightClick, or straight to the controller with UseHotkey and SetTarget; then frames
 * are stepped. The outcome is read from health, position and SelectedGameEntity, and from counters
 * hung on the routines for attacks and skills. Where monsters must not die they have 5000 health,
 * so a drop below that means a hit. SetTarget comes in two forms here: alone it sends her into the
 * fight, while with TargetActionType.Attack and true the tests still give an order of their own.
 */
using Engine.Devices;

namespace Control;

/// <summary>
/// Handlers on Ann's own events may stay, since she belongs to one test. Those on the static
/// ClientGenericActions are taken off again in the test that added them.
/// </summary>
public sealed class FightingTests : ControlTest
{
    [Fact]
    public void A_click_on_an_enemy_walks_up_and_fights_it()
    {
        // Fists reach 1.5 units and the wolf is 7 away, so the one click has to cover both the
        // walk and the blows. It is aimed one unit above the ground, at the middle of a body 2
        // high.
        var wolf = SpawnMonster(new Vector3(0, 0, 7), hp: 10);
        ClickAt(wolf.EntityTransform.Position + Vector3.UnitY);
        Step(200);
        Assert.True(wolf.IsDead(), $"{wolf.CurrentHp} {Ann.EntityTransform.Position} {Controller.TargetGameEntity}");
        Assert.Null(Controller.TargetGameEntity);
    }

    [Fact]
    public void One_key_goes_through_the_enemies_from_near_to_far()
    {
        // The distances are 8, 3 and about 5.1. They are spawned in another order than that, so an
        // order of spawning can't pass for one of distance.
        var far = SpawnMonster(new Vector3(0, 0, 8));
        var near = SpawnMonster(new Vector3(3, 0, 0));
        var middle = SpawnMonster(new Vector3(-1, 0, 5));
        Step(3);
        // The fourth press has to begin again with the nearest, as there are only three.
        Assert.Equal([near, middle, far, near], Enumerable.Range(0, 4).Select(_ =>
        {
            Press(Key.F);
            return Controller.SelectedGameEntity;
        }));
        // Later the search begins anew.
        Press(Key.F);
        // The press before this one went on to the middle one. After the target is cleared the
        // next press gives the nearest and not the far one, so the round is forgotten.
        Controller.ClearTarget(false);
        Press(Key.F);
        Assert.Same(near, Controller.SelectedGameEntity);
    }

    [Fact]
    public void Striking_turns_to_the_chosen_enemy_in_reach()
    {
        // This one stands nearer than the chosen one, at 0.9 against 1.1, and both are in reach.
        // Only the choice speaks for the other.
        SpawnMonster(new Vector3(0.9f, 0, 0));
        var chosen = SpawnMonster(new Vector3(0, 0, -1.1f));
        Step(2);
        Controller.SetTarget(chosen, TargetActionType.Attack, true);
        Press(Key.V);
        Assert.Same(chosen, Controller.SelectedGameEntity);
        Step(10);
        // The chosen one stands straight behind her starting direction, which is a heading of 180
        // degrees; 10 degrees either way are allowed.
        Assert.Equal(180, Ann.EntityTransform.Euler.Y, 10f);
    }

    /// <summary>Whoever steers doesn't walk up to him, but strikes at him all the same.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Nobody_strikes_the_air_beside_who_bites_him(bool isSteering)
    {
        // About 2.5 units away and behind her, so beyond the reach of fists: without steering she
        // has to go a step before she can hit.
        var wolf = SpawnMonster(new Vector3(0.5f, 0, -2.5f), 5000);
        wolf.SetTargetEntity(Ann);
        Step(2);
        if (isSteering)
            Keyboard.Set(Key.D, true);
        Press(Key.V);
        // Whoever steers is checked after only 4 frames, because the held key goes on carrying her
        // away. Her direction counts then, not a wound.
        Step(isSteering ? 4 : 30);
        Assert.Same(wolf, Controller.SelectedGameEntity);
        Assert.True(isSteering || wolf.CurrentHp < 5000);
        // A positive product means that the wolf is somewhere in the half before her, which is
        // less strict than facing him.
        Assert.True(Vector3.Dot(Ann.EntityTransform.Forward, wolf.EntityTransform.Position - Ann.EntityTransform.Position) > 0);
    }

    /// <summary>He strolls on while the blow comes down.</summary>
    [Theory]
    [InlineData(Means.Key, 1.2f, 0.4f, true)]
    [InlineData(Means.Key, 0, 6, false)]
    [InlineData(Means.Skill, 1.2f, 0.4f, true)]
    [InlineData(Means.Skill, 0, 6, false)]
    [InlineData(Means.Skill, 0, 6, false, true)]
    public void A_blow_meets_whom_she_has_chosen_or_is_said_to_miss_unless_it_dazes_him(Means means, float x, float z, bool isMet, bool dazes = false)
    {
        var daze = new StatusEffect { Name = "Daze", buff = new() { ailment = AilmentPresets.Stun, duration = new() { baseAmount = 1 } } };
        Teach(new() { Name = "Blow", skillAttackType = Skill.SkillAttackType.BasedOnWeapon, applyStatusEffect = dazes ? [new() { statusEffect = daze, buffLevel = new() { baseAmount = 1 } }] : [] });
        // It begins in reach at 1.2. The offsets in the data are where it is put once the blow has
        // begun: 1.2 and 0.4 is still in reach but some 72 degrees to the side, while 6 is far out
        // of it.
        var wolf = SpawnMonster(new Vector3(0, 0, 1.2f), 5000);
        var (blows, misses) = (0, 0);
        ClientGenericActions.onCombatText += Count;
        Ann.onAttackRoutine += (_, _, _, _, _, _, _) => StrollOn();
        Ann.onUseSkillRoutine += (_, _, _, _, _, _, _, _, _) => StrollOn();
        Controller.SetTarget(wolf, TargetActionType.Attack, true);
        if (means == Means.Key)
            Press(Key.V);
        else
            Controller.UseHotkey(HotkeyType.Skill, "Blow", default);
        // No frame is stepped after the loop has seen the blow, so by then the hit or the miss
        // must be settled.
        for (var i = 0; i < 60 && blows == 0; i++)
            Step();
        ClientGenericActions.onCombatText -= Count;
        // A miss is expected only where the wolf got away and the skill doesn't daze: 0 for the
        // offset in reach, 1 at 6 units, 0 again at 6 units with the daze.
        Assert.Equal((1, isMet, isMet || dazes ? 0 : 1), (blows, wolf.CurrentHp < 5000, misses));

        // Runs inside the event of the blow, so the wolf is moved after she has begun and before
        // the outcome is read.
        void StrollOn()
        {
            blows++;
            wolf.Teleport(Ann.EntityTransform.Position + new Vector3(x, 0, z), Quaternion.Identity, false);
        }

        void Count(DamageableEntity struck, CombatAmountType type, int amount) => misses += struck == wolf && type == CombatAmountType.Miss ? 1 : 0;
    }

    /// <summary>
    /// None expects the nearer wolf. The other two expect the farther one, once because it is dazed
    /// and once because it was chosen.
    /// </summary>
    public enum Choice { None, NoneAsOneIsDazed, Chosen }

    /// <summary>The dazed one first, else the nearest; and no blow is struck on the way, which would be for a tree.</summary>
    [Theory]
    [InlineData(Choice.None, 30)]
    [InlineData(Choice.NoneAsOneIsDazed, 30)]
    [InlineData(Choice.Chosen, 30)]
    [InlineData(Choice.Chosen, 144)]
    public void A_blow_is_for_whom_one_fights_and_faces_him(Choice choice, int framesPerSecond)
    {
        // About 5.6 units away, against 7.2 for the other, and on the opposite side. Both are
        // hostile and after her, so only distance, daze and choice tell them apart.
        var near = Hostile(SpawnMonster(new Vector3(-5.5f, 0, -1), 5000));
        var far = Hostile(SpawnMonster(new Vector3(6, 0, -4), 5000));
        near.SetTargetEntity(Ann);
        far.SetTargetEntity(Ann);
        Step(3);
        if (choice == Choice.NoneAsOneIsDazed)
            Daze(far, 5);
        else if (choice == Choice.Chosen)
            Controller.SetTarget(far, TargetActionType.Attack, true);
        Step(2);
        Press(Key.V);
        var meant = choice == Choice.None ? near : far;
        // Waits at most four seconds of game time, whatever the frame rate: 120 frames at 30 and
        // 576 at 144. It stops with the first blow, so the distance below is the one from which
        // she strikes.
        for (var i = 0; i < 4 * framesPerSecond && !Ann.AttackComponent.IsAttacking; i++)
            Step(1, 1.0 / framesPerSecond);
        Assert.Equal((true, meant), (Ann.AttackComponent.IsAttacking, Controller.SelectedGameEntity));
        // A blow begun on the way would show here as a larger distance.
        Assert.InRange(Vector3.Distance(Ann.EntityTransform.Position, meant.EntityTransform.Position), 0.5f, 2.8f);

        // Now he is behind her.
        var blows = 0;
        Ann.onAttackRoutine += (_, _, _, _, _, _, _) => blows++;
        // Puts him 1.2 units straight behind her back: in reach, but to be struck only after
        // turning round.
        meant.Teleport(Ann.EntityTransform.Position - Ann.EntityTransform.Forward * 1.2f, Quaternion.Identity, false);
        Press(Key.V);
        // About a sixth of a second, 5 frames at 30 and 24 at 144, in which she has to turn and
        // strike.
        Step(framesPerSecond / 6, 1.0 / framesPerSecond);
        var facing = Vector3.Dot(Ann.EntityTransform.Forward, (meant.EntityTransform.Position - Ann.EntityTransform.Position).Normalized());
        // Both vectors have length 1, so 0.95 stands for an angle of about 18 degrees.
        Assert.True(blows > 0 && facing > 0.95f, $"{blows} {facing}");
    }

    /// <summary>
    /// Stun and OwnBlow are under way when the order comes. StepsThatWay gives an order, steers and
    /// orders again, and ForgottenSkill empties the queue of skills after the order.
    /// </summary>
    public enum Hindrance { Stun, OwnBlow, StepsThatWay, ForgottenSkill }

    /// <summary>Whatever she was about when the key or the click came, she goes up to him and strikes.</summary>
    [Theory]
    [InlineData(Hindrance.Stun, Means.Key)]
    [InlineData(Hindrance.Stun, Means.Click)]
    [InlineData(Hindrance.Stun, Means.Skill)]
    [InlineData(Hindrance.OwnBlow, Means.Key)]
    [InlineData(Hindrance.OwnBlow, Means.Click)]
    [InlineData(Hindrance.OwnBlow, Means.Skill)]
    [InlineData(Hindrance.StepsThatWay, Means.Key)]
    [InlineData(Hindrance.StepsThatWay, Means.Click)]
    [InlineData(Hindrance.StepsThatWay, Means.Skill)]
    [InlineData(Hindrance.ForgottenSkill, Means.Key)]
    [InlineData(Hindrance.ForgottenSkill, Means.Click)]
    [InlineData(Hindrance.ForgottenSkill, Means.Skill)]
    public void Nothing_keeps_her_from_her_enemy(Hindrance hindrance, Means means)
    {
        Teach(new() { Name = "Blow", skillAttackType = Skill.SkillAttackType.BasedOnWeapon });
        var wolf = SpawnMonster(new Vector3(0, 0, 7), 5000);
        wolf.SetTargetEntity(Ann);
        Step(3);
        var isLeftHand = false;
        if (hindrance == Hindrance.Stun)
            Daze(Ann, 1.5f);
        else if (hindrance == Hindrance.OwnBlow)
            Ann.Attack(ref isLeftHand);
        else if (hindrance == Hindrance.StepsThatWay)
            Order();
        Step(4);
        // Steering breaks off the first order, and the second one below has to count as if there
        // had been none before.
        if (hindrance == Hindrance.StepsThatWay)
            Press(Key.W);
        Order();
        Step(3);
        // This also runs for the key and the click, which put no skill in the queue. In the end
        // the plain fight has to go on in the three cases.
        if (hindrance == Hindrance.ForgottenSkill)
            Controller.ClearQueueUsingSkill();
        Step(120);
        Assert.True(wolf.CurrentHp < 5000, $"{Ann.EntityTransform.Position} {Controller.TargetGameEntity}");

        // The same wish by three means. A fourth one would end up as the key.
        void Order()
        {
            if (means == Means.Click)
                ClickAt(wolf.EntityTransform.Position + Vector3.UnitY);
            else if (means == Means.Skill)
                Controller.UseHotkey(HotkeyType.Skill, "Blow", default);
            else
                Press(Key.V);
        }
    }

    /// <summary>She goes up to the edge of the mark of a heavy blow, and on as soon as it has landed; nothing holds her where it's behind her.</summary>
    [Theory]
    [InlineData(3, 1.5f, 0.5f, 1.6f)]
    [InlineData(0, 1.5f, 4, 6)]
    [InlineData(5, 5.6f, -2, -0.5f)] // she has just come into it
    public void Nobody_runs_into_a_mark(float markedAt, float radius, float least, float most)
    {
        var blow = new HeavyBlow { Name = "Crush", defaultTitle = "Crush", radius = new() { baseAmount = radius }, castDuration = new() { baseAmount = 2 } };
        GameInstance.AddSkills([blow]);
        // The bear is 7 units off, and she has to cross or skirt the mark that lies between them.
        var bear = SpawnMonster(new Vector3(0, 0, 7), 5000, blow);
        bear.SetTargetEntity(Ann);
        Step(3);
        // The mark stays where it is put. At 3 with radius 1.5 it begins at z 1.5, so she stops
        // between 0.5 and 1.6. At 0 she merely walks out of it. At 5 with radius 5.6 it reaches to
        // -0.6, just past her, and she steps back.
        Assert.True(bear.UseSkill(blow.DataId, false, Ann.ObjectId, AimPosition.CreatePosition(new Vector3(0, 0, markedAt))));
        Step(4);
        Press(Key.V);
        Step(26);
        Assert.InRange(Ann.EntityTransform.Position.Z, least, most);
        // The blow has landed in the meantime, and without another press she has to go on to the
        // bear.
        Step(60);
        Assert.True(bear.CurrentHp < 5000);
    }

    [Theory]
    [InlineData(AilmentPresets.Stun)]
    [InlineData(AilmentPresets.None)]
    public void What_stuns_is_for_whoever_is_about_to_land_a_heavy_blow(AilmentPresets ailment)
    {
        var blow = new HeavyBlow { Name = "Crush", defaultTitle = "Crush", radius = new() { baseAmount = 1.5f }, castDuration = new() { baseAmount = 2 } };
        GameInstance.AddSkills([blow]);
        var effect = new StatusEffect { Name = "Daze", buff = new() { ailment = ailment, duration = new() { baseAmount = 1 } } };
        Teach(new() { Name = "Bash", skillAttackType = Skill.SkillAttackType.BasedOnWeapon, applyStatusEffect = [new() { statusEffect = effect, buffLevel = new() { baseAmount = 1 } }] });
        // Both are within the reach of fists, at about 1.3 and 1.1 units, so neither choice is
        // forced by distance.
        var (bear, wolf) = (SpawnMonster(new Vector3(1, 0, 0.8f), 5000, blow), SpawnMonster(new Vector3(-0.5f, 0, 1), 5000));
        bear.SetTargetEntity(Ann);
        Step(3);
        // The wolf is the player's own choice. Only a skill that stuns may pass over it for the
        // bear that is casting; with the effect that has no ailment the choice holds.
        Controller.SetTarget(wolf, TargetActionType.Attack, true);
        Assert.True(bear.UseSkill(blow.DataId, false, Ann.ObjectId, AimPosition.CreatePosition(Vector3.Zero)));
        Step(4);
        Controller.UseHotkey(HotkeyType.Skill, "Bash", default);
        Step(12);
        Assert.Same(ailment == AilmentPresets.Stun ? bear : wolf, Controller.SelectedGameEntity);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_is_pressed_while_stunned_comes_when_that_is_over(bool isSkill)
    {
        Teach(new() { Name = "Blow", skillAttackType = Skill.SkillAttackType.BasedOnWeapon });
        var wolf = Hostile(SpawnMonster(new Vector3(0, 0, 1.2f), 5000));
        var used = 0;
        Ann.onUseSkillRoutine += (_, _, _, _, _, _, _, _, _) => used++;
        Step(3);
        // The stun begins before the order, and one frame is stepped so that it holds when the key
        // comes.
        Daze(Ann, 1.5f);
        Step();
        if (isSkill)
            Controller.UseHotkey(HotkeyType.Skill, "Blow", default);
        else
            Press(Key.V);
        Step(2);
        // Nothing may happen while the stun lasts, neither a skill nor a wound.
        Assert.Equal((0, 5000), (used, wolf.CurrentHp));
        Step(40);
        // Either order has to end in a wound. The count tells the means apart: the skill is used
        // once, and the key must not set one off.
        Assert.Equal((isSkill ? 1 : 0, true), (used, wolf.CurrentHp < 5000));
    }

    [Fact]
    public void The_skills_that_were_pressed_first_and_last_wait_and_potions_dont_stop_them()
    {
        // Pressed in this order during the stun, the first and the last are kept. Kick takes the
        // place of Blow, and Sweep stays in front.
        string[] names = ["Sweep", "Blow", "Kick"];
        foreach (var name in names)
            Teach(new() { Name = name, skillAttackType = Skill.SkillAttackType.BasedOnWeapon });
        Ann.NonEquipItems.Add(CharacterItem.Create(Add(new PotionItem { Name = "Potion", maxStack = 9 })));
        Hostile(SpawnMonster(new Vector3(0, 0, 1.2f), 5000));
        var used = new List<string>();
        Ann.onUseSkillRoutine += (skill, _, _, _, _, _, _, _, _) => used.Add(skill.Name);
        Step(3);
        Daze(Ann, 1);
        foreach (var name in names)
        {
            Controller.UseHotkey(HotkeyType.Skill, name, default);
            Step(4);
        }
        // Comes last, but must not push Kick out as another skill would have done.
        Controller.UseHotkey(HotkeyType.Item, "Potion", default);
        Assert.Empty(used);
        Step(150);
        Assert.Equal(["Sweep", "Kick"], used);
    }

    [Fact]
    public void A_skill_leads_up_to_who_shoots_from_afar()
    {
        Teach(new() { Name = "Blow", skillAttackType = Skill.SkillAttackType.BasedOnWeapon });
        // At 15 units it is far beyond the reach of the skill, which goes by the fists. It has her
        // as its target, and that is what makes it worth the walk.
        var archer = SpawnMonster(new Vector3(0, 0, 15), 5000);
        archer.SetTargetEntity(Ann);
        Step(3);
        Controller.UseHotkey(HotkeyType.Skill, "Blow", default);
        Step(120);
        Assert.True(archer.CurrentHp < 5000, $"{Ann.EntityTransform.Position}");
    }

    [Fact]
    public void A_skill_is_for_whoever_bites_unless_the_player_has_chosen()
    {
        Game.DefaultWeaponItem!.WeaponType!.damageInfo = new DamageInfo { damageType = DamageType.Raycast, missileDistance = 15 };
        Teach(new() { Name = "Shot", skillAttackType = Skill.SkillAttackType.BasedOnWeapon });
        Game.attackObstacleLayers = [12];
        // The nearest of the three, but the trunk of layer 12 at z 1.5 stands in the line of fire,
        // and it isn't hostile yet.
        var hidden = SpawnMonster(new Vector3(0, 0, 3), 5000); // behind a trunk
        var trunk = new GameObject("Trunk") { Layer = 12 }.Add<Engine.Space.BoxCollider>();
        (trunk.Transform.Position, trunk.Size) = (new Vector3(0, 1.5f, 1.5f), new Vector3(1, 3, 0.5f));
        var guard = Hostile(SpawnMonster(new Vector3(2.5f, 0, 4), 5000));
        var wolf = SpawnMonster(new Vector3(-7, 0, 0), 5000);
        Step(3);
        // Nobody has been chosen and nobody bites, so the hostile guard in plain sight is meant.
        Assert.Same(guard, Shoot());
        wolf.SetTargetEntity(Ann);
        Assert.Same(guard, Shoot()); // with whom he isn't done yet
        // A click on the ground breaks off the fight with the guard. After it the wolf, which
        // bites, comes first.
        ClickAt(new Vector3(-0.5f, 0, 1)); // he doesn't come after her
        Step(30);
        Assert.Same(wolf, Shoot());
        // The player's own choice goes before whoever bites.
        Controller.SetTarget(guard, TargetActionType.Attack, true);
        Assert.Same(guard, Shoot());

        // What the automatic combat has chosen isn't the player's choice.
        Hostile(hidden);
        // The automatic combat chooses the hidden one. Once it is off, that choice must not count,
        // and the next shot is for the wolf again.
        Controller.SetAutoCombat(true);
        Step(5);
        Assert.Same(hidden, Controller.SelectedGameEntity);
        Controller.SetAutoCombat(false);
        Assert.Same(wolf, Shoot());

        // Who bites may stand behind a trunk.
        wolf.SetTargetEntity(null);
        // The wolf has let go, so the only one that bites is the one behind the trunk, and it is
        // meant although it can't be hit from here.
        hidden.SetTargetEntity(Ann);
        Assert.Same(hidden, Shoot());

        // The choice is read after 2 frames, before the shot can change anything. The 40 frames
        // after that let the shot end, so that the next call isn't queued behind it.
        BaseGameEntity? Shoot()
        {
            Controller.UseHotkey(HotkeyType.Skill, "Shot", default);
            Step(2);
            var chosen = Controller.SelectedGameEntity;
            Step(40);
            return chosen;
        }
    }

    [Fact]
    public void One_press_too_many_after_a_fight_is_for_nobody()
    {
        Teach(new() { Name = "Blow", skillAttackType = Skill.SkillAttackType.BasedOnWeapon });
        // With 1 health it falls at the first blow. The hen 5 units ahead and the other one 5
        // units behind are neutral and stay where they are.
        var wolf = SpawnMonster(new Vector3(0, 0, 1.2f), 1);
        var hen = SpawnMonster(new Vector3(0.5f, 0, 5), 5000);
        var behind = SpawnMonster(new Vector3(0, 0, -5), 5000);
        wolf.SetTargetEntity(Ann);
        var used = 0;
        Ann.onUseSkillRoutine += (_, _, _, _, _, _, _, _, _) => used++;
        Step(3);
        Strike();
        Assert.True(wolf.IsDead());
        Strike();
        // The second press came right after the kill: no skill is used and nobody is chosen,
        // although the hen is in sight.
        Assert.Equal((1, null), (used, Controller.SelectedGameEntity));

        // Later he means whom he looks at, and never who is behind him.
        Step(200);
        Strike();
        Assert.Equal((2, hen), (used, Controller.SelectedGameEntity));
        // Only the one behind her is left now, so a press that chose somebody at any price would
        // have to choose it.
        hen.CurrentHp = 0;
        Step(200);
        Strike();
        Assert.NotSame(behind, Controller.SelectedGameEntity);

        void Strike()
        {
            Controller.UseHotkey(HotkeyType.Skill, "Blow", default);
            Step(30);
        }
    }

    /// <summary>
    /// Following isn't a press: the fight is begun by SetTarget and goes on by itself. Only the
    /// test with the beast that runs home uses it.
    /// </summary>
    public enum Means { Key, Click, Skill, Following }

    /// <summary>Neither by a blow nor by a skill, and whoever presses again has been told.</summary>
    [Theory]
    [InlineData(Means.Key, false)]
    [InlineData(Means.Key, true)]
    [InlineData(Means.Skill, false)]
    [InlineData(Means.Skill, true)]
    [InlineData(Means.Following, false)]
    public void Nothing_is_spent_on_a_beast_that_runs_home(Means means, bool isAnotherNear)
    {
        Teach(new() { Name = "Blow", skillAttackType = Skill.SkillAttackType.BasedOnWeapon });
        var (used, told) = (0, 0);
        Ann.onUseSkillRoutine += (_, _, _, _, _, _, _, _, _) => used++;
        Ann.onAttackRoutine += (_, _, _, _, _, _, _) => used++;
        void Count(UIFormatKeys format, string[] args) => told++;
        ClientGenericActions.onClientReceiveFormattedGameMessage += Count;
        // Whoever follows starts 6 units away, so the beast becomes immune while she is on her
        // way. For the presses it is in reach.
        var wolf = Hostile(SpawnMonster(new Vector3(0, 0, means == Means.Following ? 6 : 1.2f), 5000));
        var other = isAnotherNear ? Hostile(SpawnMonster(new Vector3(1.2f, 0, 0), 5000)) : null;
        wolf.SetTargetEntity(Ann);
        other?.SetTargetEntity(Ann);
        Step(3);
        if (means == Means.Following)
            Controller.SetTarget(wolf);
        Step(2);
        // Being immune stands for running home here; the beast itself stays where it is.
        wolf.IsImmune = true;
        // Three presses, 20 frames apart. Of these only the first may bring a message, while for
        // Following the loop just lets time pass.
        for (var i = 0; i < 3; i++)
        {
            if (means == Means.Key)
                Press(Key.V);
            else if (means == Means.Skill)
                Controller.UseHotkey(HotkeyType.Skill, "Blow", default);
            Step(20);
        }
        ClientGenericActions.onClientReceiveFormattedGameMessage -= Count;
        // With another foe at hand the blows go to that one and nothing is said. Without one
        // nothing is used, and the message comes exactly once.
        Assert.Equal((isAnotherNear, isAnotherNear ? 0 : 1), (used > 0, told));
        // Without another foe the choice has to be empty. The comparison with null is false then,
        // which is what isAnotherNear says as well.
        Assert.Equal((other, isAnotherNear), (Controller.SelectedGameEntity, other?.CurrentHp < 5000));
    }

    /// <summary>However far away the foe is, and also if the hare was chosen before he came.</summary>
    [Theory]
    [InlineData(Means.Key, false)]
    [InlineData(Means.Key, true)]
    [InlineData(Means.Skill, false)]
    [InlineData(Means.Skill, true)]
    public void Game_is_left_alone_while_a_foe_fights_one_or_a_friend(Means means, bool isForFriend)
    {
        TakeBow();
        Teach(new() { Name = "Shot", skillAttackType = Skill.SkillAttackType.BasedOnWeapon });
        var hare = SpawnMonster(new Vector3(0, 0, 5), 5000);
        // About 35 units away, far beyond the 15 of the bow, so she can't hit it from where she
        // stands. It still has to keep her from the hare.
        var wolf = Hostile(SpawnMonster(new Vector3(5, 0, 35), 5000));
        // The friend stands 2 units from the wolf. The same party id on both is what makes the two
        // friends.
        var bob = Spawn<PlayerCharacterEntity>("Bob", new Vector3(5, 0, 33), player => (player.Id, player.DataId) = ("bob", Class.DataId));
        (Ann.PartyId, bob.PartyId) = (1, 1);
        // The choice is older than the fight and still doesn't count while the foe is there.
        Controller.SetTarget(hare, TargetActionType.Attack, true);
        wolf.SetTargetEntity(isForFriend ? bob : Ann);
        Step(20);
        Use();
        Assert.Equal(5000, hare.CurrentHp);

        // With the foe dead and 200 frames gone, the same choice and the same order have to hit
        // the hare. So it was the foe that held her back before.
        wolf.CurrentHp = 0;
        Step(200);
        Controller.SetTarget(hare, TargetActionType.Attack, true);
        Use();
        Assert.True(hare.CurrentHp < 5000);

        void Use()
        {
            if (means == Means.Key)
                Press(Key.V);
            else
                Controller.UseHotkey(HotkeyType.Skill, "Shot", default);
            Step(40);
        }
    }

    /// <summary>Nobody looks round for him first.</summary>
    [Fact]
    public void A_blow_helps_the_friend_behind_ones_back()
    {
        // Seven units behind her, out of reach and out of the picture, and it is after the friend
        // and not her. No target is set: the key alone has to find it.
        var wolf = Hostile(SpawnMonster(new Vector3(1, 0, -7), 5000));
        var bob = Spawn<PlayerCharacterEntity>("Bob", new Vector3(1, 0, -8.2f), player => (player.Id, player.DataId) = ("bob", Class.DataId));
        (Ann.PartyId, bob.PartyId) = (1, 1);
        wolf.SetTargetEntity(bob);
        Step(20);
        Press(Key.V);
        Step(90);
        Assert.True(wolf.CurrentHp < 5000, $"{Ann.EntityTransform.Position} {Controller.SelectedGameEntity}");
    }

    /// <summary>What was pressed for one who has fallen meanwhile isn't for the next who stands about.</summary>
    [Fact]
    public void A_kill_begins_no_new_fight()
    {
        Teach(new() { Name = "Blow", skillAttackType = Skill.SkillAttackType.BasedOnWeapon });
        // It falls at the first blow, while the guard stands 5 units ahead in plain sight and
        // would be next.
        var wolf = SpawnMonster(new Vector3(0, 0, 1.2f), 1);
        var guard = Hostile(SpawnMonster(new Vector3(0.5f, 0, 5), 5000));
        Hostile(wolf).SetTargetEntity(Ann);
        Step(3);
        Controller.SetTarget(wolf);
        // Presses in every frame until 15 frames after the death, as a hurried hand does. The
        // count only grows once the wolf is dead, so the loop relies on her killing it.
        for (var after = 0; after < 15; after += wolf.IsDead() ? 1 : 0)
        {
            Controller.UseHotkey(HotkeyType.Skill, "Blow", default);
            Step();
        }
        Assert.Equal((true, 5000, null), (wolf.IsDead(), guard.CurrentHp, Controller.SelectedGameEntity));
        // After a pause of 60 frames the same press is taken for a new wish and chooses the guard.
        Step(60);
        Controller.UseHotkey(HotkeyType.Skill, "Blow", default);
        Step(2);
        Assert.Same(guard, Controller.SelectedGameEntity);
    }

    /// <summary>Out of reach nobody's wounds count.</summary>
    [Fact]
    public void After_a_kill_comes_the_weakest_at_hand()
    {
        var first = Hostile(SpawnMonster(new Vector3(0, 0, 1.2f), 1));
        // The nearest to her after the kill, but unhurt. The wounded one at 1.8 has 3000 health
        // and comes first, and the dying one with 10 is passed over because it is 4.5 away.
        var whole = Hostile(SpawnMonster(new Vector3(1.3f, 0, 0), 5000));
        var wounded = Hostile(SpawnMonster(new Vector3(-1.8f, 0, 0), 5000));
        var dying = Hostile(SpawnMonster(new Vector3(0, 0, -4.5f), 5000));
        (wounded.CurrentHp, dying.CurrentHp) = (3000, 10);
        foreach (var wolf in new[] { first, whole, wounded, dying })
            wolf.SetTargetEntity(Ann);
        Step(3);
        Controller.SetTarget(first);
        // Ends in the frame in which the choice leaves the first wolf, before another blow can
        // change the others' health.
        for (var i = 0; i < 200 && Controller.SelectedGameEntity == first; i++)
            Step();
        Assert.Same(wounded, Controller.SelectedGameEntity);
    }

    /// <summary>The ring says whether she fights him, or would after a press.</summary>
    [Theory]
    [InlineData(5, true, true)]
    [InlineData(15, true, false)]
    [InlineData(7, false, false)]
    public void After_a_kill_comes_whoever_still_fights_her_at_hand(float distance, bool isFighting, bool isNext)
    {
        var first = Hostile(SpawnMonster(new Vector3(0, 0, 1.2f), 1));
        // At 5 and fighting her it is next. At 15 it is too far, and at 7 it isn't fighting, so in
        // these two cases it only gets the ring.
        var archer = Hostile(SpawnMonster(new Vector3(0, 0, distance), 5000));
        first.SetTargetEntity(Ann);
        if (isFighting)
            archer.SetTargetEntity(Ann);
        Step(3);
        Controller.SetTarget(first);
        Step(240);
        // The archer is marked in the three cases. IsOnlyMarked tells the mark from a fight, and
        // must be the opposite of his being wounded.
        Assert.Equal((true, archer, isNext, !isNext), (first.IsDead(), Controller.Marked, archer.CurrentHp < 5000, Controller.IsOnlyMarked(archer)));
    }

    [Theory]
    [InlineData(false, 4)]
    [InlineData(false, -4)] // behind the camera, though the character looks there
    [InlineData(true, 4)]
    [InlineData(true, 2)] // right before him
    public void Game_has_to_be_looked_at_by_whoever_presses(bool isGuarded, float z)
    {
        Teach(new() { Name = "Blow", skillAttackType = Skill.SkillAttackType.BasedOnWeapon });
        var hare = SpawnMonster(new Vector3(0, 0, z), 5000);
        // A hostile guard 8 units behind the camera must not draw the press away from the hare in
        // front.
        if (isGuarded)
            Hostile(SpawnMonster(new Vector3(0, 0, -8), 5000));
        // Turns the character and not the camera. For z -4 she looks at the hare while the player
        // doesn't, and the player's view decides.
        Ann.SetLookRotation(Angles.FromEuler(0, z > 0 ? 0 : 180, 0));
        Step(30);
        Controller.UseHotkey(HotkeyType.Skill, "Blow", default);
        Step(2);
        Assert.Equal(z > 0 ? hare : null, Controller.SelectedGameEntity);
        // The key has to choose as the skill did: the same hare, or again nobody.
        Press(Key.V);
        Step(2);
        Assert.Equal(z > 0 ? hare : null, Controller.SelectedGameEntity);
        Step(60);
        Assert.Equal(z > 0, hare.CurrentHp < 5000);
    }

    /// <summary>Nobody runs to a guard whom he can't see, even if the character faces him.</summary>
    [Theory]
    [InlineData(8, true)]
    [InlineData(-8, false)]
    [InlineData(-2.5f, true)] // at hand
    public void Who_doesnt_fight_yet_has_to_be_seen(float z, bool isMeant)
    {
        Teach(new() { Name = "Blow", skillAttackType = Skill.SkillAttackType.BasedOnWeapon });
        var guard = Hostile(SpawnMonster(new Vector3(0, 0, z), 5000));
        // For the guards behind her she faces them, so what she could see can't be the reason for
        // the result. At 8 behind he isn't meant, at 2.5 he is near enough to count anyway.
        Ann.SetLookRotation(Angles.FromEuler(0, z > 0 ? 0 : 180, 0));
        Step(30);
        Controller.UseHotkey(HotkeyType.Skill, "Blow", default);
        Step(2);
        Assert.Equal(isMeant ? guard : null, Controller.SelectedGameEntity);
    }

    [Fact]
    public void A_curse_finds_whom_it_is_for()
    {
        // It reaches 12 units and doesn't fall back on the user when there is no target. With
        // nobody chosen, it has to find the guard 8 units away by itself or do nothing.
        Teach(new() { Name = "Curse", skillBuffType = Skill.SkillBuffType.BuffToEnemy, buffDistance = new() { baseAmount = 12 }, buffToUserIfNoTarget = false, buff = new() { duration = new() { baseAmount = 10 } } });
        var guard = Hostile(SpawnMonster(new Vector3(1, 0, 8), 5000));
        Step(3);
        Controller.UseHotkey(HotkeyType.Skill, "Curse", default);
        Step(20);
        Assert.Single(guard.Buffs);
    }

    [Fact]
    public void In_a_fight_the_key_leads_to_the_next_enemy_and_the_fight_goes_on()
    {
        TakeBow();
        // Both are within the 15 units of the bow, so changing from one to the other needs no
        // walking.
        var first = Hostile(SpawnMonster(new Vector3(0, 0, 5), 5000));
        var second = Hostile(SpawnMonster(new Vector3(4, 0, 5), 5000));
        Step(3);
        Controller.SetTarget(first);
        Step(30);
        Assert.Equal((true, 5000), (first.CurrentHp < 5000, second.CurrentHp));
        Press(Key.F);
        // No blow is ordered after the key, so a wound on the second shows that the fight has
        // moved on to it by itself.
        Step(60);
        Assert.Equal((false, true), (Controller.IsShoulderViewEnabled, second.CurrentHp < 5000));
    }

    [Fact]
    public void Who_has_used_a_skill_on_an_enemy_fights_on_until_the_player_steers()
    {
        Game.DefaultWeaponItem!.WeaponType!.damageInfo = new DamageInfo { damageType = DamageType.Raycast, missileDistance = 15 };
        Teach(new() { Name = "Shot", skillAttackType = Skill.SkillAttackType.BasedOnWeapon });
        var blows = 0;
        Ann.onAttackRoutine += (_, _, _, _, _, _, _) => blows++;
        Hostile(SpawnMonster(new Vector3(0, 0, 7), 5000));
        Step(3);
        Controller.UseHotkey(HotkeyType.Skill, "Shot", default);
        Step(200);
        // One use of the skill was ordered, yet plain blows have followed it.
        Assert.True(blows > 1);

        Press(Key.S);
        // Lets a blow that was already under way end before the counter is set back. From then on
        // none may come.
        Step(30);
        blows = 0;
        Step(100);
        Assert.Equal(0, blows);
    }

    [Fact]
    public void Who_throws_something_runs_up_to_nobody_but_strikes_whoever_comes()
    {
        var throwing = new DamageInfo { damageType = DamageType.Raycast, missileDistance = 15 };
        // The skill brings its own range of 15, while her fists still reach only 1.5. So the stone
        // can be thrown at a wolf 7 units away without a step.
        Teach(new() { Name = "Stone", skillAttackType = Skill.SkillAttackType.Normal, damageInfo = throwing });
        var blows = 0;
        Ann.onAttackRoutine += (_, _, _, _, _, _, _) => blows++;
        var wolf = Hostile(SpawnMonster(new Vector3(0, 0, 7), 5000));
        Step(3);
        Controller.UseHotkey(HotkeyType.Skill, "Stone", default);
        Step(100);
        Near(Vector3.Zero, Ann.EntityTransform.Position, 0.1f);
        // Using the skill has begun no walk and no blows.
        Assert.Equal(0, blows);
        // Now it is within the reach of fists, and she has to strike without another order.
        wolf.Teleport(new Vector3(0, 0, 1.2f), Quaternion.Identity, false);
        Step(100);
        Assert.True(blows > 0);
    }

    [Theory]
    [InlineData("a trunk", 12)]
    [InlineData("a tree to be felled", 13)]
    public void An_archer_goes_round(string what, int layer)
    {
        Game.DefaultWeaponItem!.WeaponType!.damageInfo = new DamageInfo { damageType = DamageType.Raycast, missileDistance = 15 };
        (Game.attackObstacleLayers, Game.harvestableLayer) = ([12], 13);
        var trunk = new GameObject(what) { Layer = layer }.Add<Engine.Space.BoxCollider>();
        (trunk.Transform.Position, trunk.Size) = (new Vector3(0, 1, 4), new Vector3(1, 3, 1));
        // The tree gets health and a hit box, so that an arrow could strike it. The bare trunk is
        // an obstacle by its layer alone.
        if (layer == Game.harvestableLayer)
        {
            trunk.GameObject.Add<HarvestableEntity>().CurrentHp = 500;
            trunk.GameObject.Add<DamageableHitBox>();
        }
        // One hit is enough, so the single shot counted below means that none was wasted on the
        // trunk.
        var wolf = SpawnMonster(new Vector3(0, 0, 8), 1);
        var shots = 0;
        Ann.onAttackRoutine += (_, _, _, _, _, _, _) => shots++;
        Step(2);
        Controller.SetTarget(wolf);
        Step(200);
        Assert.Equal((true, 1), (wolf.IsDead(), shots));
        // She has left the line through the trunk, but by 3 units at most: she went aside and not
        // up to the wolf.
        Assert.InRange(Ann.EntityTransform.Position.Length(), 0.5f, 3);
    }

    /// <summary>Somebody else holds him, and a long wall stands between.</summary>
    [Fact]
    public void An_archer_isnt_led_up_to_who_would_strike_her()
    {
        TakeBow();
        Game.attackObstacleLayers = [12];
        // It runs from x -15 to 15, so there is no clear shot after a few steps to the side. The
        // guard stands one unit behind it.
        var wall = new GameObject("a wall") { Layer = 12 }.Add<Engine.Space.BoxCollider>();
        (wall.Transform.Position, wall.Size) = (new Vector3(0, 1, 12), new Vector3(30, 3, 0.2f));
        var guard = Hostile(SpawnMonster(new Vector3(0, 0, 13), 5000));
        // Having Bob as his target keeps the guard from coming to her, which would spoil the
        // distance measured below.
        guard.SetTargetEntity(Spawn<PlayerCharacterEntity>("Bob", new Vector3(1, 0, 14), player => (player.Id, player.DataId) = ("bob", Class.DataId)));
        Step(2);
        Controller.SetTarget(guard);
        var nearest = float.PositiveInfinity;
        for (var i = 0; i < 400; i++, Step())
            nearest = MathF.Min(nearest, Vector3.Distance(Ann.EntityTransform.Position, guard.EntityTransform.Position));
        // She starts 13 away and the smallest distance of 400 frames counts, so even a short walk
        // up to him would be noticed.
        Assert.InRange(nearest, 10, 13);
    }

    [Theory]
    [InlineData(40)]
    [InlineData(200)]
    public void Who_keeps_missing_by_himself_comes_closer(int restingSteps)
    {
        // Its arrows never arrive.
        Game.DefaultWeaponItem!.WeaponType!.damageInfo = new DamageInfo { damageType = DamageType.Missile, missileDistance = 15 };
        var hare = SpawnMonster(new Vector3(0, 0, 12));
        Controller.SetTarget(hare);
        Step(20);
        // A rest isn't a miss.
        Controller.ClearTarget(false);
        Step(restingSteps);
        Controller.SetTarget(hare);
        Step(20);
        // Twenty frames of shooting aren't enough to send her closer, and a rest of 40 or 200
        // frames between them mustn't be added to these.
        Near(Vector3.Zero, Ann.EntityTransform.Position, 0.1f);
        // Now the misses go on for 600 frames, and she has to have come from 12 units to within
        // 3.5.
        Controller.SetAutoCombat(true);
        Step(600);
        Near(hare.EntityTransform.Position, Ann.EntityTransform.Position, 3.5f);
    }

    [Fact]
    public void An_archer_who_cant_come_closer_shoots_on()
    {
        Game.DefaultWeaponItem!.WeaponType!.damageInfo = new DamageInfo { damageType = DamageType.Missile, missileDistance = 15 };
        // The ground ends at z 40 and the island begins at 47, so no way leads to the hare. From
        // 38 it is 12 units to it, within the range of 15.
        var island = new GameObject("Island").Add<Engine.Space.BoxCollider>();
        (island.Transform.Position, island.Size) = (new Vector3(0, -0.5f, 50), new Vector3(6, 1, 6));
        Ann.Teleport(new Vector3(0, 0, 38), Quaternion.Identity, false);
        var hare = SpawnMonster(new Vector3(0, 0, 50));
        var shots = 0;
        Ann.onAttackRoutine += (_, _, _, _, _, _, _) => shots++;
        Controller.SetTarget(hare);
        // Long enough for the misses to make her want to come closer. Only the shots after that
        // are counted.
        Step(400);
        shots = 0;
        Step(200);
        // The lower bound rules out that she gives up, the upper one that she shoots without
        // regard to the time a shot takes.
        Assert.InRange(shots, 10, 100);
    }

    [Fact]
    public void What_comes_back_to_life_can_be_chosen_again()
    {
        var wolf = SpawnMonster(new Vector3(0, 0, 30));
        wolf.CurrentHp = 0;
        // It is moved close while dead, so coming near can't put it on the list. After the health
        // is set back nothing moves any more, and being alive has to be enough.
        wolf.Transform.Position = new Vector3(0, 0, 4);
        Step(3);
        Assert.DoesNotContain(wolf, Controller.EnemyEntityDetector.characters);
        wolf.CurrentHp = 50;
        Step(2);
        Assert.Contains(wolf, Controller.EnemyEntityDetector.characters);
    }

    [Fact]
    public void A_bow_is_aimed_over_the_shoulder()
    {
        var bow = Add(new WeaponItem { Name = "Bow", weaponType = Game.DefaultWeaponItem!.WeaponType, weaponAbility = new AimWeaponAbility() });
        Ann.SetHandItem(false, CharacterItem.Create(bow));
        Mouse.MoveTo(new Vector2(300, 200));
        Step();
        RightClick();
        Assert.True(Controller.IsShoulderViewEnabled);
        // The view turns with the mouse, and the character has to turn with it to within 2
        // degrees.
        Mouse.MoveBy(new Vector2(200, 0));
        Step(30);
        Assert.True(Mouse.IsLocked);
        Assert.Equal(Controller.FollowCamera!.yRotation, Ann.EntityTransform.Euler.Y, 2f);
        Near(Ann.EntityTransform.Position, Engine.Pictures.Camera.Main!.Focus!.Value with { Y = 0 }, 0.2f); // else she would be in the way, and turn thin
        var attacks = 0;
        Ann.onAttackRoutine += (_, _, _, _, _, _, _) => attacks++;
        Mouse.Set(MouseButton.Left, true);
        // Holding the left button only draws the bow. The shot comes when it is let go, and there
        // is just one.
        Step(2);
        Assert.Equal(0, attacks);
        Mouse.Set(MouseButton.Left, false);
        Step(20);
        Assert.Equal(1, attacks);

        RightClick();
        Assert.False(Controller.IsShoulderViewEnabled);
        // The pointer is freed a frame after the view has been left.
        Step();
        Assert.False(Mouse.IsLocked);
    }

    [Fact]
    public void A_skill_goes_where_the_bow_is_aimed_and_not_to_whom_one_chose_before()
    {
        TakeBow();
        Teach(new() { Name = "Shot", skillAttackType = Skill.SkillAttackType.BasedOnWeapon });
        // At 30 units it is beyond the 15 of the bow, so a skill that was meant for it would make
        // her walk. The exact comparison of the positions below would show that.
        var chosen = SpawnMonster(new Vector3(0, 0, 30), 5000);
        Step(3);
        Controller.SetTarget(chosen);
        Mouse.MoveTo(new Vector2(300, 200));
        Step();
        RightClick();
        Step(30);
        // Turns her away from the chosen one, so the direction of the shot tells which of the two
        // was followed.
        Mouse.MoveBy(new Vector2(400, 0));
        Step(30);
        var (place, ways) = (Ann.EntityTransform.Position, new List<Vector3>());
        Ann.onUseSkillRoutine += (_, _, _, _, _, _, _, _, aim) => ways.Add((Vector3)aim.direction);
        Controller.UseHotkey(HotkeyType.Skill, "Shot", default);
        Step(60);
        // Single also makes sure that the skill was used once. More than 0.9 means within some 26
        // degrees of where she looks.
        Assert.True(Vector3.Dot(Assert.Single(ways), Ann.EntityTransform.Forward) > 0.9f);
        Assert.Equal(place, Ann.EntityTransform.Position);
    }

    /// <summary>Also who turns the view with that button, and clicks.</summary>
    [Theory]
    [InlineData(30, false)]
    [InlineData(144, false)]
    [InlineData(144, true)]
    public void A_bow_is_aimed_as_long_as_the_right_button_is_held(int framesPerSecond, bool isTurning)
    {
        TakeBow();
        var wolf = SpawnMonster(new Vector3(0, 0, 6), 5000);
        // Whoever turns the view by hand leaves the wolf alone, so that the mouse is the only
        // thing that moves it.
        if (!isTurning)
            wolf.SetTargetEntity(Ann); // so the view turns to it
        Mouse.MoveTo(new Vector2(300, 200));
        Wait(0.5);
        Mouse.Set(MouseButton.Right, true);
        Wait(0.1);
        if (isTurning)
            Mouse.MoveBy(new Vector2(20, 0));
        Wait(0.1);
        // After 0.2 seconds the button may still be part of a click. After 0.7 it is being held,
        // which begins the aiming unless the mouse has moved meanwhile.
        Assert.False(Controller.IsShoulderViewEnabled);
        Wait(0.5);
        Assert.Equal(!isTurning, Controller.IsShoulderViewEnabled);
        Mouse.Set(MouseButton.Left, true);
        Wait(0.05);
        // The left button begins the aiming even for the one who was turning the view.
        Assert.True(Controller.IsShoulderViewEnabled);
        Mouse.Set(MouseButton.Left, false);
        // Both buttons go up in the same frame. The shot still has to be made as an aimed one,
        // before the view goes back.
        Mouse.Set(MouseButton.Right, false);
        var shots = new List<(bool, float)>();
        // Notes whether the view was still over the shoulder at the moment of the shot, and how
        // steeply it went up, rounded to one decimal.
        Ann.onAttackRoutine += (_, _, _, _, _, _, aim) => shots.Add((Controller.IsShoulderViewEnabled, MathF.Round(((Vector3)aim.direction).Y, 1)));
        Wait(1);
        Assert.Equal((true, 0.2f), Assert.Single(shots)); // from his feet at its middle, where the cross is
        Assert.False(Controller.IsShoulderViewEnabled);

        // Rounds up to whole frames, so 0.05 seconds are 2 frames at 30 and 8 at 144.
        void Wait(double seconds) => Step((int)Math.Ceiling(seconds * framesPerSecond), 1.0 / framesPerSecond);
    }

    [Fact]
    public void Who_cant_get_to_an_enemy_says_so_once_and_stays_ready()
    {
        var told = 0;
        void Hear(UIFormatKeys format, string[] words) => told++;
        // The wall is 200 long and the ground only 80, so there is no way round it.
        var wall = new GameObject("Wall").Add<Engine.Space.BoxCollider>();
        (wall.Size, wall.Transform.Position) = (new Vector3(200, 3, 0.4f), new Vector3(0, 1.5f, 3));
        var wolf = SpawnMonster(new Vector3(0, 0, 7), 5000);
        ClientGenericActions.onClientReceiveFormattedGameMessage += Hear;
        Controller.SetTarget(wolf);
        Step(160);
        ClientGenericActions.onClientReceiveFormattedGameMessage -= Hear;
        // One message in 160 frames, though she can't get there in any of them.
        Assert.True(told == 1, $"{told} {Ann.EntityTransform.Position} {Controller.TargetGameEntity}");
        wall.GameObject.Destroy();
        // The order from before is still standing. As soon as the wolf is in reach she strikes,
        // without another click.
        wolf.Teleport(Ann.EntityTransform.Position + new Vector3(0, 0, 1.2f), Quaternion.Identity, true);
        Step(40);
        Assert.True(wolf.CurrentHp < 5000);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_archer_stays_away_from_whom_he_is_about_to_duel(bool isDuel)
    {
        TakeBow();
        // He stands 7 units away, within the range of the bow. A click on somebody who is no rival
        // is a wish to go to him.
        var bob = Spawn<PlayerCharacterEntity>("Bob", new Vector3(0, 0, 7), player => (player.Id, player.DataId, player.Level) = ("bob", Class.DataId, 1));
        bob.CurrentHp = 100;
        if (isDuel)
        {
            Ann.Dueling.DuelingCharacter = bob;
            Ann.Dueling.StartDueling(30, 60);
        }
        Step(3);
        ClickAt(bob.EntityTransform.Position + Vector3.UnitY);
        Step(60);
        // Checks both ways: the rival is left more than 6 units away, the other one is walked up
        // to.
        Assert.Equal(isDuel, Vector3.Distance(Ann.EntityTransform.Position, bob.EntityTransform.Position) > 6);
    }

    public enum Order { ClickBesideHim, ClickOnHare, Skill, Key }

    /// <summary>He may have stood beside the character for long before they agreed to fight.</summary>
    [Theory]
    [InlineData(Order.ClickBesideHim)]
    [InlineData(Order.ClickOnHare)]
    [InlineData(Order.Skill)]
    [InlineData(Order.Key)]
    public void Who_fights_a_duel_means_his_rival_and_no_hare(Order order)
    {
        Teach(new() { Name = "Blow", skillAttackType = Skill.SkillAttackType.BasedOnWeapon });
        var bob = Spawn<PlayerCharacterEntity>("Bob", new Vector3(0.7f, 0, 4), player => (player.Id, player.DataId, player.Level) = ("bob", Class.DataId, 1));
        (bob.CurrentHp, bob.IsImmune) = (100, false);
        // The hare is nearer than the rival, 3 units against 4, and it is chosen before the duel
        // begins. The duel has to outweigh both.
        var hare = SpawnMonster(new Vector3(0, 0, 3), 5000);
        // He is already beside her for some frames before the duel begins, so the change must be
        // noticed without his coming near anew.
        Step(5);
        Controller.SetTarget(hare, TargetActionType.Attack, true);
        (Ann.Dueling.DuelingCharacter, bob.Dueling.DuelingCharacter) = (bob, Ann);
        Ann.Dueling.StartDueling(0, 60);
        bob.Dueling.StartDueling(0, 60);
        Step(20);
        if (order == Order.Skill)
            Controller.UseHotkey(HotkeyType.Skill, "Blow", default);
        else if (order == Order.Key)
            Press(Key.V);
        else
            ClickAt(order == Order.ClickOnHare ? hare.EntityTransform.Position + Vector3.UnitY : bob.EntityTransform.Position + new Vector3(1, 0.5f, 0));
        Step(2);
        Assert.Same(bob, Controller.SelectedGameEntity);
    }

    /// <summary>Whoever runs is gone from under the pointer before the button is up again, and hands move, too.</summary>
    [Fact]
    public void A_press_on_an_enemy_is_for_him_however_the_mouse_goes_on()
    {
        TakeBow();
        var wolf = SpawnMonster(new Vector3(0, 0, 7), 5000);
        var pixel = Engine.Pictures.Camera.Main!.WorldToScreen(wolf.EntityTransform.Position + Vector3.UnitY);
        Mouse.MoveTo(new Vector2(pixel.X, pixel.Y));
        Mouse.Set(MouseButton.Left, true);
        Step(2);
        // The choice is made when the button goes down, not when it comes up.
        Assert.Same(wolf, Controller.TargetGameEntity);
        Mouse.MoveTo(new Vector2(pixel.X + 150, pixel.Y - 50));
        Step(40);
        Assert.True(wolf.CurrentHp < 5000);
        // By now the pointer is elsewhere. Letting go there must not be taken for a click on that
        // place.
        Mouse.Set(MouseButton.Left, false);
        Step(2);
        Assert.Same(wolf, Controller.TargetGameEntity);
    }

    [Fact]
    public void Who_follows_an_enemy_aims_at_it_wherever_the_player_looks()
    {
        var bow = TakeBow();
        // Six units behind her, so with the view over the shoulder the cross points away from it.
        // The hit has to come from following the target.
        var wolf = SpawnMonster(new Vector3(0, 0, -6), 5000);
        RightClick();
        Step(30);
        Controller.SetTarget(wolf);
        Step(60);
        Assert.True(Controller.IsShoulderViewEnabled && wolf.CurrentHp < 5000, $"{Ann.EntityTransform.Euler} {bow}");
        // Whoever begins to aim shoots for himself.
        RightClick();
        // The first click leaves the view and this one begins it anew, which ends the following.
        RightClick();
        // Gives the shots already on their way the time to land before the health is noted.
        Step(60);
        var before = wolf.CurrentHp;
        Step(60);
        Assert.Equal((true, before), (Controller.IsShoulderViewEnabled, wolf.CurrentHp));
    }

    [Fact]
    public void Who_begins_to_aim_in_a_fight_sees_his_enemy()
    {
        TakeBow();
        // It stands in the middle of the picture, but does nothing. The one that bites, behind her
        // to the left, has to be chosen and brought into view.
        SpawnMonster(new Vector3(0, 0, 5), 5000);
        var wolf = SpawnMonster(new Vector3(-6, 0, -4), 5000);
        wolf.SetTargetEntity(Ann);
        Step(3);
        Press(Key.F);
        Step(30);
        Assert.True(Controller.IsShoulderViewEnabled);
        Assert.Same(wolf, Controller.SelectedGameEntity);
        var seen = Engine.Pictures.Camera.Main!.WorldToScreen(wolf.OpponentAimTransform.Position);
        // Only the place in the picture counts, so the depth is set to 0. It may be off the middle
        // by 3 percent of the width.
        Near(new Vector3(Screen.Width / 2, Screen.Height / 2, 0), seen with { Z = 0 }, 0.03f * Screen.Width);
    }

    [Fact]
    public void Panels_get_the_pointer_while_a_bow_is_aimed()
    {
        TakeBow();
        RightClick();
        Step(2);
        Assert.True(Mouse.IsLocked);
        var panel = new GameObject("Bag");
        // An open panel is enough to free the pointer. Once it is destroyed the aiming, which
        // wasn't ended, locks it again.
        panel.Add<UISendNavigationSetup>();
        Step(2);
        Assert.False(Mouse.IsLocked);
        panel.Destroy();
        Step(3);
        Assert.True(Mouse.IsLocked);
    }

    [Fact]
    public void Skills_leave_friends_alone_who_were_enemies()
    {
        Teach(new() { Name = "Shot", skillAttackType = Skill.SkillAttackType.BasedOnWeapon });
        var friend = SpawnMonster(new Vector3(0, 0, 1.2f), 5000);
        var hare = Hostile(SpawnMonster(new Vector3(1, 0, 4), 5000));
        // For these frames it is still an ordinary beast beside her and can be found as one. Only
        // then does it become her own, and a list made before must not count.
        Step(3);
        friend.Summon(Ann, SummonType.Skill, 1);
        Controller.UseHotkey(HotkeyType.Skill, "Shot", default);
        Step(2);
        Assert.Same(hare, Controller.SelectedGameEntity);
    }

    [Fact]
    public void Whoever_has_chosen_an_enemy_shoots_at_him_and_not_at_the_middle_of_the_picture()
    {
        TakeBow();
        // Behind her to the left, and so not where the picture has its middle. A wound shows that
        // the blow went to the chosen one.
        var wolf = SpawnMonster(new Vector3(-6, 0, -4), 5000);
        Step(3);
        Controller.SetTarget(wolf, TargetActionType.Attack, true);
        Press(Key.V);
        Step(60);
        Assert.False(Controller.IsShoulderViewEnabled);
        Assert.True(wolf.CurrentHp < 5000);
    }

    [Fact]
    public void A_key_shoots_at_whom_it_finds_and_leaves_the_view_alone()
    {
        var bow = Add(new WeaponItem { Name = "Bow", weaponType = Game.DefaultWeaponItem!.WeaponType, weaponAbility = new AimWeaponAbility() });
        Ann.SetHandItem(false, CharacterItem.Create(bow));
        var shots = 0;
        Ann.onAttackRoutine += (_, _, _, _, _, _, _) => shots++;
        Press(Key.V);
        Step(20);
        // With nobody there the key must neither shoot nor begin to aim.
        Assert.Equal((0, false), (shots, Controller.IsShoulderViewEnabled)); // at nobody
        var wolf = SpawnMonster(new Vector3(0, 0, 6), 5000);
        Step(2);
        Press(Key.V);
        Assert.Same(wolf, Controller.SelectedGameEntity);
        Step(20);
        Assert.False(Controller.IsShoulderViewEnabled);
        RightClick();
        // The fight begun by the key is still going on. It must not take away the view that the
        // player has asked for.
        Step(200);
        Assert.True(Controller.IsShoulderViewEnabled);
    }

    /// <summary>An oak that isn't drawn, because it would hide the archer, doesn't stop his arrows.</summary>
    [Theory]
    [InlineData(1.2f, true)]
    [InlineData(4, false)]
    public void Only_trees_farther_away_stop_arrows(float distance, bool goesOn)
    {
        // No arrow is flown here; the rule is asked directly. A tree 1.2 units from the archer is
        // his cover, one at 4 isn't, and with layer 0 neither is.
        var tree = new GameObject("Oak") { Layer = Game.harvestableLayer };
        tree.Transform.Position = new Vector3(0, 0, distance);
        Assert.Equal(goesOn, MissileDamageEntity.IsOwnCover(tree, Ann.GetInfo(), tree.Transform.Position));
        tree.Layer = 0;
        Assert.False(MissileDamageEntity.IsOwnCover(tree, Ann.GetInfo(), tree.Transform.Position));
    }

    /// <summary>
    /// The button is down for two frames only, which counts as a click and switches the view over
    /// the shoulder on or off.
    /// </summary>
    private static void RightClick()
    {
        Mouse.Set(MouseButton.Right, true);
        Step(2);
        Mouse.Set(MouseButton.Right, false);
        Step();
    }
}
