/*
 * Lets the controller play by itself and checks what comes of it, with hardly any order beyond
 * switching automatic combat or harvest on and off. A test sets out monsters, items or obstacles
 * on the meadow that ControlTest has built, gives the switch, steps frames, and then reads health,
 * positions, item counts, SelectedGameEntity or RestReason. Learn supplies skills with a hotkey
 * and a long cooldown, Lasting makes buffs that outlast a test, and Belt answers requests for
 * another weapon set without a server. The number of frames is part of a check: too few and a hunt
 * isn't over, too many and a pause that is asserted may have ended.
 */
using Engine.Devices;
using Engine.Net;

namespace Control;

/// <summary>Nobody touches a key here, as on a host without a window.</summary>
public sealed class AutomaticPlayTests : ControlTest
{
    [Fact]
    public void Automatic_combat_clears_the_meadow()
    {
        // The wolves stand about 12.7, 12.4 and 25 units from the origin, in different directions,
        // so one fight isn't enough: after a kill the hunt has to find the next by itself.
        MonsterCharacterEntity[] wolves =
            [SpawnMonster(new Vector3(9, 0, 9), 5), SpawnMonster(new Vector3(-12, 0, 3), 5), SpawnMonster(new Vector3(0, 0, 25), 5)];
        var apple = Add(new GeneralItem { Name = "Apple", maxStack = 9 });
        // Eight units away and with a pick-up distance of 2, the apple can't be had from the
        // starting place. Nothing orders her to fetch it, so the count of 1 below shows that the
        // hunt gathers, too.
        Drop(apple, 1, new Vector3(-8, 0, 0));
        Controller.SetAutoCombat(true);
        Step(1200);
        Assert.Equal(1, Ann.CountNonEquipItems(apple.DataId));
        Assert.All(wolves, wolf => Assert.True(wolf.IsDead(), $"{wolf.Name}: {wolf.CurrentHp}"));

        Controller.SetAutoCombat(false);
        // It comes only after the switch is off, about 7 units away, and has to live through 200
        // frames.
        var other = SpawnMonster(new Vector3(5, 0, 5), 5);
        Step(200);
        Assert.False(other.IsDead());

        // Whom it had chosen goes with it.
        Controller.SetAutoCombat(true);
        // Stops in the frame in which somebody is chosen, so that the wolf is still alive for what
        // follows. The bound of 100 keeps a hunt that chooses nobody from hanging the test.
        for (var i = 0; i < 100 && Controller.SelectedGameEntity is null; i++)
            Step();
        Assert.Same(other, Controller.SelectedGameEntity);

        // Sent somewhere on the map, he goes.
        Controller.MoveTo(new Vector3(-9, 0, -9), false);
        Step(200);
        Near(new Vector3(-9, 0, -9), Ann.EntityTransform.Position, 0.5f);
        // Being sent somewhere has switched the automatic combat off, and the wolf was left alive
        // on the way. Both must be false for this to pass.
        Assert.False(Controller.AutoCombat || other.IsDead());
        Controller.SetAutoCombat(true);
        Step(20);
        Assert.Same(other, Controller.SelectedGameEntity);
        Controller.SetAutoCombat(false);
        // No frame lies between the switch and this check, so SetAutoCombat itself has to drop the
        // choice.
        Assert.Null(Controller.SelectedGameEntity);
        var stop = Ann.EntityTransform.Position;
        Step(40);
        // She was on her way to the wolf. The tolerance leaves room for the last bit of movement,
        // but not for 40 frames of walking.
        Near(stop, Ann.EntityTransform.Position, 0.3f);
    }

    [Fact]
    public void Whoever_is_being_told_something_hunts_nothing_meanwhile()
    {
        Keyboard.IsPresent = true;
        var wolf = SpawnMonster(new Vector3(0, 0, 12), 5);
        var isTold = true;
        // The delegate reads the local variable anew when it is asked, so setting isTold to false
        // further down ends the hold without another call.
        InputSettingManager.Singleton!.inputActionAsset!.HoldWhile(() => isTold);
        Controller.SetAutoCombat(true);
        Step(100);
        // The wolf is 12 units off and fists reach 1.5, so a hunt that went on would show in her
        // position.
        Near(Vector3.Zero, Ann.EntityTransform.Position, 0.1f);

        isTold = false;
        Step(200);
        Assert.True(wolf.IsDead());
    }

    /// <summary>Walking is enough near the edge; from the middle of a large mark only a roll is.</summary>
    [Theory]
    [InlineData(1.5f, 0)]
    [InlineData(4, 10)]
    public void A_hunt_leaves_the_marks_of_heavy_blows(float radius, int stamina)
    {
        // With 0 stamina she can't pay for a roll, and the mark of radius 1.5 has to be left on
        // foot. With radius 4 she has the full 10.
        Ann.CurrentStamina = stamina;
        var blow = new HeavyBlow { Name = "Crush", defaultTitle = "Crush", radius = new() { baseAmount = radius }, castDuration = new() { baseAmount = 1 } };
        GameInstance.AddSkills([blow]);
        // At 1.2 units the bear is already within the reach of fists, so she is striking when the
        // heavy blow begins, and 5000 health keeps it alive to the end.
        var bear = SpawnMonster(new Vector3(0, 0, 1.2f), 5000, blow);
        bear.SetTargetEntity(Ann);
        Controller.SetAutoCombat(true);
        Step(20);
        Assert.True(bear.CurrentHp < 5000);
        // The blow is aimed at the spot where she stands now, not at her, so moving away is enough
        // to escape it.
        Assert.True(bear.UseSkill(blow.DataId, false, Ann.ObjectId, AimPosition.CreatePosition(Ann.EntityTransform.Position)));
        Step(25);
        Assert.False(HeavyBlow.IsAimedAt(Ann.EntityTransform.Position, bear));
        // Health is read again only after she has left the mark. A drop from here on proves that
        // she came back to the fight, not merely that she had struck before.
        var hp = bear.CurrentHp;
        Step(100);
        Assert.True(bear.CurrentHp < hp, "she doesn't go on");
    }

    [Fact]
    public void Whoever_finds_no_enemy_is_told_once()
    {
        var told = new List<UITextKeys>();
        ClientGenericActions.onClientReceiveGameMessage += told.Add;
        Controller.SetAutoCombat(true);
        Step(100);
        // Removed before the first assertion, because the event is static and would keep the list
        // beyond a failing test. The two method groups on the same list compare equal, so this
        // finds the handler added above.
        ClientGenericActions.onClientReceiveGameMessage -= told.Add;
        // The whole list is compared: one message in 100 frames, not one per search.
        Assert.Equal([UITextKeys.UI_ERROR_NO_SKILL_TARGET], told);
        Assert.Equal(RestReason.NothingNear, Controller.RestReason);
        SpawnMonster(new Vector3(9, 0, 9), 5);
        Step(10);
        Assert.Equal(RestReason.None, Controller.RestReason);
    }

    /// <summary>Nor with whom such a one would help, or who is behind him.</summary>
    [Theory]
    [InlineData(8)]
    [InlineData(36)]
    public void It_begins_with_nobody_who_is_too_strong(float toWeakOne)
    {
        // A hostile chief of level 3 against her level 1. The weak wolf stands in front of him at
        // 8 or behind him at 36, and neither place may tempt her.
        var chief = Hostile(SpawnMonster(new Vector3(0, 0, 12), 20));
        chief.Level = 3;
        var weak = SpawnMonster(new Vector3(0, 0, toWeakOne), 5);
        Controller.SetAutoCombat(true);
        Step(300);
        // She may walk, but has to end up outside the chief's sight: with him at 12, the upper
        // bound is 12 less his VisualRange.
        Assert.InRange(Ann.EntityTransform.Position.Z, -0.1f, 12 - chief.CharacterDatabase.VisualRange);
        Assert.Equal((RestReason.TooStrong, 20, 5), (Controller.RestReason, chief.CurrentHp, weak.CurrentHp));

        // Strength only keeps her from beginning. Once he has her as his target she has to fight
        // him, and win.
        chief.SetTargetEntity(Ann);
        Step(400);
        Assert.True(chief.IsDead(), "she doesn't defend herself");
    }

    [Fact]
    public void A_hunt_through_a_village_comes_out_again()
    {
        var village = new GameObject("Village") { Layer = 2 };
        village.Transform.Position = new Vector3(0, 0, 12);
        // Centred at z 12 and 8 deep, the village covers z 8 to 16 and x -30 to 30. One wolf
        // stands inside it, the other at 22 beyond, so the straight way to the second leads
        // through.
        village.Add<Engine.Space.BoxCollider>().Size = new Vector3(60, 6, 8);
        village.Get<Engine.Space.Collider>()!.IsTrigger = true;
        village.Add<SafeArea>();
        var hidden = SpawnMonster(new Vector3(3, 0, 12), 5);
        var beyond = SpawnMonster(new Vector3(0, 0, 22), 5);
        Step(2);
        Controller.SetAutoCombat(true);
        Step(400);
        Assert.Equal((false, true), (hidden.IsDead(), beyond.IsDead()));

        // Whoever switches it on in a village stays there.
        Controller.SetAutoCombat(false);
        // She is put into the middle while the switch is off, so that it is switched on inside the
        // village, unlike in the first half.
        Ann.Teleport(new Vector3(0, 0, 12), Quaternion.Identity, false);
        // The wolf that stood here before is dead. Without a new one, staying put would prove
        // nothing.
        SpawnMonster(new Vector3(0, 0, 22), 5);
        Step(5);
        Controller.SetAutoCombat(true);
        Step(100);
        Near(new Vector3(0, 0, 12), Ann.EntityTransform.Position, 0.1f);
        Assert.Equal(RestReason.SafeArea, Controller.RestReason);
    }

    [Fact]
    public void Death_ends_what_a_player_had_begun()
    {
        var bow = new WeaponItem { Name = "Bow", weaponType = Game.DefaultWeaponItem!.WeaponType, weaponAbility = new AimWeaponAbility() };
        // The bow shares the type of the default weapon, and its AimWeaponAbility goes with the
        // view over the shoulder that is switched on below.
        Ann.EquipWeapons = new EquipWeapons { rightHand = CharacterItem.Create(Add(bow)) };
        var village = new GameObject("Village") { Layer = 2 };
        // This village reaches from z 14 to 26, so the origin, where she dies, is outside and the
        // place at 17, where she comes back, is inside.
        village.Transform.Position = new Vector3(0, 0, 20);
        village.Add<Engine.Space.BoxCollider>().Size = new Vector3(20, 6, 12);
        village.Get<Engine.Space.Collider>()!.IsTrigger = true;
        village.Add<SafeArea>();
        Controller.SetAutoHarvest(true);
        Controller.AimTigger();
        // A bare hotkey object is enough to have a skill waiting for its aim; no panel is built
        // for it.
        UICharacterHotkeys.SetUsingHotkey(new GameObject("Rain").Add<UICharacterHotkey>());
        Step(5);
        Assert.True(Controller.IsShoulderViewEnabled && UICharacterHotkeys.UsingHotkey is not null);

        Ann.CurrentHp = 0;
        Ann.ValidateRecovery(Ann.GetInfo());
        Step(5);
        // Death has to end both the aiming and the waiting hotkey; one that is left over fails the
        // check.
        Assert.False(Controller.IsShoulderViewEnabled || UICharacterHotkeys.UsingHotkey is not null);

        // A guest's device hears that he lives before it hears where.
        Ann.CurrentHp = 100;
        // For two frames she is alive but still lies outside the village, at the place of her
        // death. Harvesting that set out at once would show after the teleport, where she has to
        // stay within 0.1 of z 17.
        Step(2);
        Ann.Teleport(new Vector3(0, 0, 17), Quaternion.Identity, false);
        Step(100);
        Near(new Vector3(0, 0, 17), Ann.EntityTransform.Position, 0.1f);
        Assert.True(Controller.AutoHarvest);
    }

    /// <summary>No way leads out of either: the one is to be jumped over, from the other one steps down.</summary>
    [Theory]
    [InlineData("a fence")]
    [InlineData("a carcass")]
    public void A_hunt_gets_out_of(string what)
    {
        if (what == "a fence")
        {
            // For i = 0 and 1 the rails stand at x -2 and 2, for i = 2 and 3 at z -2 and 2.
            // Together they close a square of 4 by 4 around her, 0.7 high.
            for (var i = 0; i < 4; i++)
                Place(new Vector3(i < 2 ? 4 * i - 2 : 0, 0.35f, i < 2 ? 0 : 4 * i - 10), i < 2 ? new Vector3(0.2f, 0.7f, 4) : new Vector3(4, 0.7f, 0.2f));
        }
        else
        {
            // Three blocks stand at z 0, 2 and 4 with their tops at 2.6, where she is put. They
            // are 1.5 deep, which leaves gaps of 0.5, too narrow for a body of radius 0.4 to drop
            // through.
            for (var i = 0; i < 3; i++)
                Place(new Vector3(0, 1.3f, 2 * i), new Vector3(1.5f, 2.6f, 1.5f));
            Ann.Teleport(new Vector3(0, 2.6f, 0), Quaternion.Identity, false);
        }
        var wolf = SpawnMonster(new Vector3(0, 0, 12), 5);
        Step(2);
        Controller.SetAutoCombat(true);
        Step(800);
        Assert.True(wolf.IsDead(), $"still at {Ann.EntityTransform.Position}");

        static void Place(Vector3 middle, Vector3 size)
        {
            var box = new GameObject(nameof(Place)).Add<Engine.Space.BoxCollider>();
            (box.Transform.Position, box.Size) = (middle, size);
        }
    }

    /// <summary>The map knows a way to it, but something has come up there since.</summary>
    [Fact]
    public void An_archer_leaves_alone_what_is_behind_walls()
    {
        // This changes the type of the default weapon itself, so her bare hands now shoot 15 units
        // far.
        Game.DefaultWeaponItem!.WeaponType!.damageInfo = new DamageInfo { damageType = DamageType.Raycast, missileDistance = 15 };
        var hidden = SpawnMonster(new Vector3(0, 0, 9), 5);
        var free = SpawnMonster(new Vector3(0, 0, -30), 5);
        // The result isn't used. The search runs while the ground is still open, and the order
        // matters: after the loop below the way it finds would no longer be there.
        Controller.FindNearestAliveMonster<MonsterCharacterEntity>(50, 0);
        // The walls stand at x -2 and 2 and at z 7 and 11, each 4 long and 3 high, and so close a
        // pen around the wolf at z 9.
        for (var i = 0; i < 4; i++)
        {
            var wall = new GameObject("Wall").Add<Engine.Space.BoxCollider>();
            wall.Transform.Position = new Vector3(i < 2 ? 4 * i - 2 : 0, 1.5f, i < 2 ? 9 : 4 * i - 1);
            wall.Size = i < 2 ? new Vector3(0.3f, 3, 4) : new Vector3(4, 3, 0.3f);
        }
        Step(2);
        Controller.SetAutoCombat(true);
        Step(750); // he looks for a way around them first
        Assert.Equal((false, true), (hidden.IsDead(), free.IsDead()));
    }

    [Fact]
    public void Shooting_at_game_it_notices_soon_who_bites()
    {
        Game.DefaultWeaponItem!.WeaponType!.damageInfo = new DamageInfo { damageType = DamageType.Raycast, missileDistance = 15 };
        var shot = Learn(new Skill { Name = "Shot", skillAttackType = Skill.SkillAttackType.BasedOnWeapon, castDuration = new(1, 0) });
        // Has to come after Learn, which sets a cooldown of 1000. Without one she casts shot after
        // shot, and has to notice the wolf in the midst of that.
        shot.coolDownDuration = default;
        // With 50000 health the deer outlasts the test, so she turns to the wolf because it bites
        // and not because the deer is dead.
        var deer = SpawnMonster(new Vector3(0, 0, 9), 50000);
        Controller.SetAutoCombat(true);
        Step(60);
        Assert.Same(deer, Controller.SelectedGameEntity);
        var wolf = SpawnMonster(new Vector3(0, 0, -2), 1);
        wolf.SetTargetEntity(Ann);
        Step(200);
        Assert.True(wolf.IsDead());
    }

    /// <summary>It was out of reach before, and given up.</summary>
    [Fact]
    public void It_leaves_nobody_alone_who_bites()
    {
        Game.DefaultWeaponItem!.WeaponType!.damageInfo = new DamageInfo { damageType = DamageType.Raycast, missileDistance = 25 };
        var wolf = SpawnMonster(new Vector3(0, 0, 3), 5);
        // Shots do nothing to it while it is immune, which makes the hunt give it up although it
        // is the nearest.
        wolf.IsImmune = true;
        SpawnMonster(new Vector3(0, 0, 20), 50000);
        Controller.SetAutoCombat(true);
        // No choice counts as still being busy with the wolf. The loop ends when somebody else is
        // chosen, or after 1000 frames.
        for (var i = 0; i < 1000 && (Controller.SelectedGameEntity ?? wolf) == wolf; i++)
            Step();
        wolf.IsImmune = false;
        wolf.Transform.Position = Ann.EntityTransform.Position + Vector3.UnitX;
        wolf.SetTargetEntity(Ann);
        Step(200);
        Assert.True(wolf.IsDead());
    }

    [Fact]
    public void It_heals_then_strengthens_then_attacks_and_saves_its_blows_for_skills()
    {
        var slash = Learn(new Skill { Name = "Slash", skillAttackType = Skill.SkillAttackType.BasedOnWeapon, consumeMp = new(1, 0) });
        // The buff lasts 1000, so one shout is enough for the test. Slash, by contrast, is held
        // back by the cooldown that Learn gives it.
        var shout = Learn(new Skill { Name = "Shout", skillBuffType = Skill.SkillBuffType.BuffToUser, buff = Lasting(default) });
        var prayer = Learn(new Skill { Name = "Prayer", skillBuffType = Skill.SkillBuffType.BuffToUser, buff = Lasting(new Buff { IsHealing = true }) });
        var used = new List<string>();
        Ann.onUseSkillRoutine += (skill, _, _, _, _, _, _, _, _) => used.Add(skill.Name);
        var wolf = SpawnMonster(new Vector3(0, 0, 1.2f), 1000);
        // At 40 of 100 healing is due, and Prayer has to come before the other two although it was
        // learned last.
        Ann.CurrentHp = 40;
        Controller.SetAutoCombat(true);
        Step(100);
        Assert.Equal([prayer.Name, shout.Name, slash.Name], used.Take(3));
        Assert.Single(used, slash.Name);
        var hp = wolf.CurrentHp;
        Step(60);
        // Slash is cooling down but she has the mana for it, so she holds back plain blows and the
        // wolf loses nothing in 60 frames.
        Assert.Equal(hp, wolf.CurrentHp);

        // Without mana there is nothing to wait for.
        Ann.CurrentMp = 0;
        Step(60);
        Assert.True(wolf.CurrentHp < hp);
    }

    [Fact]
    public void It_drinks_what_helps_and_no_more_than_needed()
    {
        var juice = Add(new PotionItem { Name = "Juice", maxStack = 9, autoUseSettingKey = [ConditionType.Water], buff = Lasting(default) });
        var potion = Add(new PotionItem { Name = "Potion", maxStack = 9, autoUseSettingKey = [ConditionType.Hp], buff = Lasting(default) });
        Ann.NonEquipItems.Add(CharacterItem.Create(juice, 1, 5));
        Ann.NonEquipItems.Add(CharacterItem.Create(potion, 1, 5));
        // Water is full, so the juice, which is bound to water alone, must stay untouched in the
        // bag. Automatic combat isn't switched on in this test: drinking goes on without it.
        Ann.CurrentWater = Ann.CurrentFood = 100;
        Ann.CurrentHp = 40;
        Step(40);
        Assert.Equal((5, 5), (Ann.CountNonEquipItems(juice.DataId), Ann.CountNonEquipItems(potion.DataId)));
        // One point decides: at 40 of 100 nothing was drunk, at 39 one potion is. The buff of that
        // one then holds back the next, until it is cleared.
        Ann.CurrentHp = 39;
        Step(100);
        Assert.Equal((5, 4), (Ann.CountNonEquipItems(juice.DataId), Ann.CountNonEquipItems(potion.DataId)));
        Ann.Buffs.Clear();
        Step(40);
        Assert.Equal(3, Ann.CountNonEquipItems(potion.DataId));

        // Friends who fight each other lose nothing by it.
        Ann.Buffs.Clear();
        Ann.CurrentHp = 39;
        // A start time marks a running duel, and the -1 set further down marks none. The buffs are
        // cleared before, so the duel alone is what holds the potion back.
        Ann.Dueling.DuelingStartTime = (float)Time.UnscaledNow;
        Step(100);
        Assert.Equal(3, Ann.CountNonEquipItems(potion.DataId));
        Ann.Dueling.DuelingStartTime = -1;
        Ann.CurrentHp = 39;
        Step(60);
        Assert.Equal(2, Ann.CountNonEquipItems(potion.DataId));
    }

    [Fact]
    public void Without_arrows_it_fights_with_what_else_it_has()
    {
        var arrows = new AmmoType { Name = "Arrows", defaultTitle = "Arrows" };
        var arrow = Add(new AmmoItem { Name = "Arrow", ammoType = arrows, maxStack = 9 });
        var shooting = new WeaponType
        {
            Name = "Bow",
            defaultTitle = "Bow",
            requireAmmoType = arrows,
            damageInfo = new DamageInfo { damageType = DamageType.Raycast, missileDistance = 15 }
        };
        var bow = Add(new WeaponItem { Name = "Bow", weaponType = shooting });
        var axe = Add(new WeaponItem { Name = "Axe", weaponType = Game.DefaultWeaponItem!.WeaponType! });
        Learn(new Skill
        {
            Name = "Shot",
            skillAttackType = Skill.SkillAttackType.BasedOnWeapon,
            availableWeapons = [shooting],
            requireAmmoType = RequireAmmoType.BasedOnWeapon,
            requireAmmoAmount = 1
        });
        Ann.SetHandItem(false, CharacterItem.Create(bow));
        // Two arrows can't bring down a wolf with 20 health, so she runs out in the middle of the
        // fight.
        Ann.NonEquipItems.Add(CharacterItem.Create(arrow, 1, 2));
        var wolf = SpawnMonster(new Vector3(0, 0, 9), 20);
        Controller.SetAutoCombat(true);
        Step(300);
        Assert.Equal((false, RestReason.NoAmmo, 0), (wolf.IsDead(), Controller.RestReason, Ann.CountNonEquipItems(arrow.DataId)));

        // SetHandItem fills the set that is active, so set 1 is switched to for a moment to put
        // the axe there. Afterwards she holds the empty bow again.
        Ann.EquipWeaponSet = 1;
        Ann.SetHandItem(false, CharacterItem.Create(axe));
        Ann.EquipWeaponSet = 0;
        GameInstance.ClientInventoryHandlers = new Belt(Ann);
        Step(300);
        Assert.Equal((true, RestReason.NothingNear, 1), (wolf.IsDead(), Controller.RestReason, Ann.EquipWeaponSet));

        // With 9 arrows she keeps the axe; only the 30 added next bring the bow back.
        Ann.NonEquipItems.Add(CharacterItem.Create(arrow, 1, 9));
        Step(30);
        Assert.Equal(1, Ann.EquipWeaponSet);
        Ann.NonEquipItems.Add(CharacterItem.Create(arrow, 1, 30));
        Step(30);
        Assert.Equal(0, Ann.EquipWeaponSet);
    }

    /// <summary>
    /// The buff arrives as a copy, which is why default can be passed and why the caller has to use
    /// what is returned.
    /// </summary>
    private static Buff Lasting(Buff buff)
    {
        buff.duration = new() { baseAmount = 1000 };
        return buff;
    }

    /// <summary>
    /// Naming the interface again lets the explicit method take the place of the inherited one for
    /// calls through IClientInventoryHandlers; the other requests stay with the base class. The
    /// switch is made at once on the owner, and the callback isn't called.
    /// </summary>
    private sealed class Belt(PlayerCharacterEntity owner) : DefaultClientInventoryHandlers, IClientInventoryHandlers
    {
        bool IClientInventoryHandlers.RequestSwitchEquipWeaponSet(
            RequestSwitchEquipWeaponSetMessage data, ResponseCallback<ResponseSwitchEquipWeaponSetMessage>? callback)
        {
            owner.EquipWeaponSet = data.equipWeaponSet;
            return true;
        }
    }

    /// <summary>
    /// Overwrites title, kind and cooldown of what it is given, so a test that wants another
    /// cooldown sets it on the returned skill.
    /// </summary>
    private Skill Learn(Skill skill)
    {
        skill.defaultTitle = skill.Name;
        skill.skillType = SkillType.Active;
        skill.coolDownDuration.baseAmount = 1000;
        GameInstance.AddSkills([skill]);
        Ann.Skills.Add(CharacterSkill.Create(skill, 1));
        Ann.Hotkeys.Add(new CharacterHotkey { hotkeyId = skill.Name, type = HotkeyType.Skill, relateId = skill.Id });
        return skill;
    }
}
