/*
 * Plays out short fights in a simulated world and checks whom the attack key V or a skill is for
 * when the player has picked nobody, and when Ann had better stay where she is. A scene sets
 * monsters around the origin, where she starts, fixes their levels, targets or life by hand, and
 * lets time pass with Step between the key presses. The outcome is read from CurrentHp, from
 * Controller.Marked before a press and Controller.SelectedGameEntity after it, or from where she
 * stands. Distances and step counts lie on both sides of the controller's limits, so a change to
 * its ranges or waiting times shows here.
 */
using Engine.Devices;
using Engine.Pictures;

namespace Control;

/// <summary>Whom the attack is for if the player has chosen nobody.</summary>
public sealed class AttackKeyTests : ControlTest
{
    /// <summary>Up to a foe whom one sees, and to game if it is near. Whoever runs there himself keeps his pace and strikes when he arrives.</summary>
    [Theory]
    [InlineData(9, true, null, true)]
    [InlineData(13, true, null, false)]
    [InlineData(9, true, Key.W, true)]
    [InlineData(9, true, Key.D, false)]
    [InlineData(-9, true, null, false)]
    [InlineData(18, false, null, false)]
    [InlineData(14, false, null, true)]
    public void One_press_is_enough_for_whom_one_sees(float distance, bool isHostile, Key? steering, bool isStruck)
    {
        // A negative distance puts the beast on the other side of her: at 9 it is struck, at -9 it
        // is neither marked nor struck.
        var beast = SpawnMonster(new Vector3(0, 0, distance), 5000);
        // The two kinds have different limits: a hostile one is taken at 9 but not at 13, while
        // one that isn't hostile is still taken at 14 but not at 18.
        if (isHostile)
            Hostile(beast);
        Step(30);
        // The steering key goes down before V and stays down to the end, so the press has to cope
        // with someone who is already running. W leads to the beast, D past it.
        if (steering is { } key)
            Keyboard.Set(key, true);
        Step(4);
        if (steering is null)
            Assert.Same(isStruck ? beast : null, Controller.Marked); // so he knows beforehand
        Press(Key.V);
        // A runner with W has only 32 steps instead of 60 to land his blow, so losing his pace on
        // the way would show.
        Step(steering == Key.W ? 32 : 60);
        Assert.Equal(isStruck, beast.CurrentHp < 5000);
    }

    /// <summary>A rooster in his pen isn't, nor is a deer that comes by.</summary>
    [Theory]
    [InlineData(true, true)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    [InlineData(false, false)]
    public void A_key_that_is_held_goes_on_to_those_who_live_with_the_fallen_one(bool isOfGroup, bool isHostile)
    {
        // Both start with 5000 life, and next stands about 4.1 away, so she has to leave her place
        // to reach it.
        var first = SpawnMonster(new Vector3(0, 0, 1.2f), 5000);
        var next = SpawnMonster(new Vector3(1, 0, 4), 5000);
        // The shared characterDatabase alone makes the two belong together. The expected result
        // follows isOfGroup in all four cases, whatever isHostile says.
        if (isOfGroup)
            next.characterDatabase = first.characterDatabase;
        if (isHostile)
            Array.ForEach([first, next], beast => Hostile(beast));
        // Without their own activity the beasts can't come to her, so a blow on next means that
        // she went there.
        foreach (var beast in new[] { first, next })
            beast.Get<MonsterActivityComponent>()?.Enabled = false;
        Step(3);
        Keyboard.Set(Key.V, true);
        Step(30);
        Assert.True(first.CurrentHp < 5000);
        // Life is set to 0 by hand, so the fall comes at a known step while V is still down. There
        // is no second press that could explain a blow on next.
        first.CurrentHp = 0;
        Step(120);
        Keyboard.Set(Key.V, false);
        Assert.Equal(isOfGroup, next.CurrentHp < 5000);
    }

    /// <summary>At the side of the picture, and soon after a fight. What a quest asks for comes first.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_still_presses_after_a_fight_means_the_game_that_he_sees(bool isFartherOneWanted)
    {
        // With 1 life the wolf falls to the first blow, so the time after the fight begins within
        // the 20 steps that follow the press.
        var wolf = Hostile(SpawnMonster(new Vector3(0, 0, 1.2f), 1));
        // The near one is about 7.2 away and the far one about 9.4. Without a quest the nearer
        // wins.
        var (near, far) = (SpawnMonster(new Vector3(-4, 0, 6), 5000), SpawnMonster(new Vector3(5, 0, 8), 5000));
        if (isFartherOneWanted)
        {
            // The task names the far one's own character and asks for one kill, which is enough to
            // outweigh the shorter way to the near one.
            var quest = new Quest
            {
                Name = "One of them",
                randomTasks = [new() { tasks = [new() { taskType = QuestTaskType.KillMonster, monsterCharacterAmount = new() { monster = (MonsterCharacter)far.CharacterDatabase, amount = 1 } }] }]
            };
            GameInstance.AddQuests([quest]);
            Ann.Quests.Add(CharacterQuest.Create(quest));
        }
        wolf.SetTargetEntity(Ann);
        Step(3);
        Press(Key.V);
        Step(20);
        Assert.True(wolf.IsDead());
        // This press comes too soon after the wolf's death and must choose nobody. Only the next
        // one, 40 steps later, is taken as meant for the game.
        Press(Key.V);
        Step(40);
        Assert.Null(Controller.SelectedGameEntity);
        Press(Key.V);
        Step(2);
        Assert.Same(isFartherOneWanted ? far : near, Controller.SelectedGameEntity);
    }

    /// <summary>The rest of it, beside a low wall, would be a riddle.</summary>
    [Theory]
    [InlineData(0.1f, true)]
    [InlineData(1.1f, false)]
    public void A_ring_is_seen_only_with_whom_it_lies_around(float wallHeight, bool isSeen)
    {
        var beast = Hostile(SpawnMonster(new Vector3(0, 0, 8), 5000));
        // The wall stands at 7, between her and the beast at 8. Half its height as the centre puts
        // its foot on the ground, so 1.1 reaches up to 1.1.
        var wall = new GameObject("Wall").Add<Engine.Space.BoxCollider>();
        (wall.Transform.Position, wall.Size) = (new Vector3(0, wallHeight / 2, 7), new Vector3(4, wallHeight, 0.3f));
        Step(40);
        // The beast stays marked behind either wall; only the ring goes. Whoever changes when the
        // ring is shown must not change the choice with it.
        Assert.Same(beast, Controller.Marked);
        Assert.Equal(isSeen, Scenes.FindAll<ModelView>().Any(view => view.GameObject.Name == "NextMark"));
    }

    /// <summary>Or it would lie across the picture.</summary>
    [Fact]
    public void A_ring_fades_before_it_is_large()
    {
        Hostile(SpawnMonster(new Vector3(0, 0, 8), 5000));
        Step(40);
        var ring = Scenes.FindAll<ModelView>().First(view => view.GameObject.Name == "NextMark");
        Assert.Equal(1, ring.Material.tint.A);
        // A narrow field of view makes the ring large in the picture while nobody moves, and a
        // single step has to be enough to fade it from 1 to 0.
        Camera.Main!.FieldOfView = 10;
        Step(1);
        Assert.Equal(0, ring.Material.tint.A);
    }

    /// <summary>
    /// No key is pressed here: she takes up the old target by herself once her steps are done. From
    /// where she ends, the other's first place is 2 away and the struck one's about 4.7, so the
    /// nearest would be the wrong answer.
    /// </summary>
    [Fact]
    public void Whom_one_has_struck_last_is_struck_again_after_some_steps()
    {
        var (struck, other) = (Hostile(SpawnMonster(new Vector3(0.5f, 0, 1.2f), 5000)), Hostile(SpawnMonster(new Vector3(-3, 0, 0), 100)));
        struck.SetTargetEntity(Ann);
        other.SetTargetEntity(Ann);
        Step(3);
        Controller.SetTarget(struck);
        Step(20);
        Assert.True(struck.CurrentHp < 5000);
        Controller.MoveTo(new Vector3(-3, 0, -2), false);
        Step(2);
        // Walking off lets go of the target at once, which proves that the selection below is a
        // new one and not a leftover.
        Assert.Null(Controller.SelectedGameEntity);
        Step(40);
        Assert.Same(struck, Controller.SelectedGameEntity);
    }

    /// <summary>That is the reward for a step aside, also if the other bites meanwhile.</summary>
    [Theory]
    [InlineData(AilmentPresets.Stun)]
    [InlineData(AilmentPresets.None)]
    public void Whoever_is_dazed_comes_before_who_bites(AilmentPresets ailment)
    {
        // The effect is applied in both cases and differs only in its ailment, so the None case
        // shows that a mere status effect doesn't draw her away.
        var effect = new StatusEffect { Name = "Daze", buff = new() { ailment = ailment, duration = new() { baseAmount = 5 } } };
        // ApplyBuff is given only the DataId, so the effect has to be registered before it is
        // used.
        GameInstance.AddStatusEffects([effect]);
        // The missed one is about 4.5 away, the biting one 1.3. Nearness speaks for the biter, and
        // only the stun turns the choice.
        var (missed, biting) = (Hostile(SpawnMonster(new Vector3(-4.5f, 0, 0.5f), 5000)), Hostile(SpawnMonster(new Vector3(0.5f, 0, 1.2f), 5000)));
        missed.SetTargetEntity(Ann);
        biting.SetTargetEntity(Ann);
        Step(10);
        missed.ApplyBuff(effect.DataId, BuffType.StatusEffect, 1, Ann.GetInfo(), null);
        Step(3);
        Press(Key.V);
        Step(2);
        Assert.Same(ailment == AilmentPresets.Stun ? missed : biting, Controller.SelectedGameEntity);
    }

    /// <summary>A press too many would lead right in among them. Who helps a friend asks nobody's level.</summary>
    [Theory]
    [InlineData(1, false, true)]
    [InlineData(7, false, false)]
    [InlineData(7, true, true)]
    public void Nobody_runs_to_who_is_too_strong(int level, bool isFightingFriend, bool isStruck)
    {
        var guard = Hostile(SpawnMonster(new Vector3(1, 0, 9), 5000));
        guard.Level = level;
        if (isFightingFriend)
        {
            // Bob stands 1.2 behind the guard and shares PartyId 1 with Ann. With the guard's
            // target set to him, the same level 7 that held her back no longer counts.
            var bob = Spawn<PlayerCharacterEntity>("Bob", new Vector3(1, 0, 10.2f), player => (player.Id, player.DataId) = ("bob", Class.DataId));
            (Ann.PartyId, bob.PartyId) = (1, 1);
            guard.SetTargetEntity(bob);
        }
        var told = 0;
        // A named local function, so that the very same handler can be taken off again.
        void Count(UIFormatKeys format, string[] args) => told++;
        ClientGenericActions.onClientReceiveFormattedGameMessage += Count;
        Step(30);
        Press(Key.V);
        Step(60);
        // Taken off before the assertion, so that a failing one leaves no handler behind to count
        // messages in later tests.
        ClientGenericActions.onClientReceiveFormattedGameMessage -= Count;
        // A refused press must tell the player exactly once; a press that leads to a blow tells
        // him nothing.
        Assert.Equal((isStruck, isStruck ? 0 : 1), (guard.CurrentHp < 5000, told));
    }

    /// <summary>None of them alone is too strong.</summary>
    [Theory]
    [InlineData(2, true)]
    [InlineData(5, false)]
    public void No_press_alone_wakes_a_whole_camp(int count, bool isStruck)
    {
        // They stand side by side at z 10, one apart: two at x -1 and 0, five from -1 to 3. Only
        // their number differs between the cases.
        var camp = Enumerable.Range(0, count).Select(i => Hostile(SpawnMonster(new Vector3(i - 1, 0, 10), 5000))).ToArray();
        Array.ForEach(camp, foe => foe.Get<MonsterActivityComponent>()?.Enabled = false);
        Step(30);
        Press(Key.V);
        Step(80);
        Assert.Equal(isStruck, Array.Exists(camp, foe => foe.CurrentHp < 5000));
    }

    /// <summary>
    /// Fourteen presses come 15 steps apart, and the biter falls just before the fifth, so ten of
    /// them find no foe close by. They must neither hurt the other nor lead her towards him. After
    /// a pause of 150 steps a single press is a new wish and has to begin the next fight.
    /// </summary>
    [Fact]
    public void Presses_that_go_on_after_a_fight_are_for_nobody_farther_off()
    {
        var (biter, other) = (Hostile(SpawnMonster(new Vector3(0, 0, 1.2f), 5000)), Hostile(SpawnMonster(new Vector3(1, 0, 10), 5000)));
        foreach (var foe in new[] { biter, other })
            foe.Get<MonsterActivityComponent>()?.Enabled = false;
        biter.SetTargetEntity(Ann);
        Step(3);
        for (var i = 0; i < 14; i++)
        {
            if (i == 4)
                biter.CurrentHp = 0;
            Press(Key.V);
            Step(15);
        }
        Assert.Equal(5000, other.CurrentHp);
        Assert.InRange(Ann.EntityTransform.Position.Z, -2, 3);
        Step(150);
        Press(Key.V);
        Step(80);
        Assert.True(other.CurrentHp < 5000, "she may not begin the next fight");
    }

    /// <summary>The press was for the guard who has just fallen, and the chief sits on his throne. Who wants the chief says so.</summary>
    [Theory]
    [InlineData(true, 12, false)]
    [InlineData(true, 12, true)]
    [InlineData(true, 7, false)]
    [InlineData(false, 7, false)]
    public void No_press_wakes_who_would_kill_her_unless_she_has_chosen_him(bool isDrawn, float distance, bool isChosen)
    {
        // With the bow she needn't walk to hurt the chief, so that he keeps his life has to be
        // checked, not only where she stands.
        if (isDrawn)
            TakeBow();
        Teach(new() { Name = "Strike", skillAttackType = Skill.SkillAttackType.BasedOnWeapon });
        var guard = Hostile(SpawnMonster(new Vector3(0, 0, 1.2f), 5000));
        var chief = Hostile(SpawnMonster(new Vector3(0.5f, 0, distance), 6000));
        chief.Level = 7;
        foreach (var foe in new[] { guard, chief })
            foe.Get<MonsterActivityComponent>()?.Enabled = false;
        guard.SetTargetEntity(Ann);
        Step(3);
        // Three ways are tried on the chief in turn: the key held beyond the guard's fall, a fresh
        // press, and a skill. None of them may cost him life.
        Keyboard.Set(Key.V, true);
        Step(20);
        guard.CurrentHp = 0;
        Step(10);
        var life = chief.CurrentHp; // a wide blow meets both
        Step(50);
        Keyboard.Set(Key.V, false);
        Step(30);
        Press(Key.V);
        Step(40);
        Controller.UseHotkey(HotkeyType.Skill, "Strike", default);
        Step(40);
        Assert.Equal(life, chief.CurrentHp);
        if (!isChosen)
            return;
        // Tab is the choice by hand. The same V that did nothing to him before must now strike
        // him.
        Press(Key.Tab);
        Step(200); // she makes up her mind
        Press(Key.V);
        Step(60);
        Assert.True(chief.CurrentHp < life, "she has chosen him");
    }

    /// <summary>Nor back to him, if he has let her go.</summary>
    [Fact]
    public void Holding_the_key_begins_no_fight_with_who_is_too_strong()
    {
        var guard = Hostile(SpawnMonster(new Vector3(0, 0, 1.2f), 5000));
        guard.Level = 8;
        guard.Get<MonsterActivityComponent>()?.Enabled = false;
        guard.SetTargetEntity(Ann);
        Step(3);
        // She does strike a guard of level 8 who is after her and stands close, so his level alone
        // doesn't forbid the blow. What is forbidden comes after he has let go.
        Press(Key.V);
        Step(20);
        Assert.True(guard.CurrentHp < 5000);
        guard.SetTargetEntity(null);
        guard.Teleport(new Vector3(0, 0, 12), Quaternion.Identity, false);
        // Her own way is ended too, so that any steps she takes later come from the held key and
        // not from the fight before.
        Controller.EndWay();
        Step(200);
        Keyboard.Set(Key.V, true);
        Step(100);
        Keyboard.Set(Key.V, false);
        Assert.InRange(Ann.EntityTransform.Position.Z, -1, 1);
    }

    [Fact]
    public void Who_has_held_the_key_fights_on_once_he_lets_go()
    {
        var wolf = Hostile(SpawnMonster(new Vector3(0, 0, 1.2f), 5000));
        wolf.SetTargetEntity(Ann);
        Step(3);
        Keyboard.Set(Key.V, true);
        Step(60);
        Keyboard.Set(Key.V, false);
        // These steps let a blow that was under way when the key came up land before his life is
        // read. What he loses after that comes without any key.
        Step(60);
        var left = wolf.CurrentHp;
        Step(100);
        Assert.True(wolf.CurrentHp < left, "he stands idle");
    }

    [Fact]
    public void Who_has_rushed_past_her_stays_marked_while_she_steps_aside()
    {
        var wolf = Hostile(SpawnMonster(new Vector3(0, 0, 7), 5000));
        wolf.SetTargetEntity(Ann);
        Keyboard.Set(Key.D, true);
        for (var i = 0; i < 8; i++)
        {
            // Looking after every second step, 16 in all, catches a mark that is lost only for a
            // moment and then comes back.
            Step(2);
            Assert.Same(wolf, Controller.Marked);
        }
        Keyboard.Set(Key.D, false);
    }

    /// <summary>Once they have fallen it is next, without a moment in which the key is for nobody.</summary>
    [Theory]
    [InlineData(5000, false)]
    [InlineData(9000, true)] // a bear
    public void A_hurt_hare_waits_while_worse_foes_bite(int life, bool isNoHare)
    {
        // Life is all that tells the hare from the bear: both are spawned alike and neither is
        // made hostile.
        var hare = SpawnMonster(new Vector3(0, 0, 1.2f), life);
        Step(3);
        Press(Key.V);
        Step(20);
        Assert.True(hare.CurrentHp < life);
        hare.SetTargetEntity(Ann);
        // The wolf is about 6.4 away, much farther than the hare at 1.2, yet the press goes to
        // him. With 9000 life the first beast is kept instead.
        var wolf = Hostile(SpawnMonster(new Vector3(5, 0, 4), 5000));
        wolf.SetTargetEntity(Ann);
        Step(10);
        Press(Key.V);
        Step(2);
        Assert.Same(isNoHare ? hare : wolf, Controller.SelectedGameEntity);
        wolf.CurrentHp = 0;
        Press(Key.V);
        // Asked right after the press, with no Step between, so a pause after the wolf's fall
        // would fail here.
        Assert.Same(hare, Controller.SelectedGameEntity);
    }

    /// <summary>The key is still held when the last wolf has fallen. A friend may be hunting there.</summary>
    [Theory]
    [InlineData(true, true)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    [InlineData(false, false)]
    public void Who_holds_on_after_a_fight_runs_after_no_hare(bool isDrawn, bool isFriends)
    {
        if (isDrawn)
            TakeBow();
        var bob = Spawn<PlayerCharacterEntity>("Bob", new Vector3(9, 0, 3), player => (player.Id, player.DataId) = ("bob", Class.DataId));
        (Ann.PartyId, bob.PartyId) = (1, 1);
        var wolf = Hostile(SpawnMonster(new Vector3(0, 0, 2), 5000));
        var hare = SpawnMonster(new Vector3(4, 0, 10), 5000);
        wolf.SetTargetEntity(Ann);
        // Aimed at Bob, who is of her party, the hare might pass for a foe to help him against. It
        // must be left alone in that case too.
        hare.SetTargetEntity(isFriends ? bob : null);
        Step(3);
        Keyboard.Set(Key.V, true);
        Step(40);
        wolf.CurrentHp = 0;
        // Taken at the moment of the fall, since the fight may have moved her. The 1.5 below is
        // measured from here and not from the origin.
        var place = Ann.EntityTransform.Position;
        Step(400);
        Keyboard.Set(Key.V, false);
        Near(place, Ann.EntityTransform.Position, 1.5f);
        // Needed beside the check of her place, because with the bow she could hurt the hare
        // without a step.
        Assert.Equal(5000, hare.CurrentHp);
    }

    /// <summary>The last press came as he fell.</summary>
    [Theory]
    [InlineData(14, false)]
    [InlineData(3, true)]
    public void A_skill_pressed_once_too_often_leads_to_nobody_far_off(float distance, bool isStruck)
    {
        Teach(new() { Name = "Strike", skillAttackType = Skill.SkillAttackType.BasedOnWeapon });
        // The order is kept: foes[0] is the one who falls, at 1.5, and foes[1] the one in
        // question. Both are after her, so only the distance decides.
        var foes = Array.ConvertAll(new[] { 1.5f, distance }, away => Hostile(SpawnMonster(new Vector3(0, 0, away), 5000)));
        foreach (var foe in foes)
        {
            foe.Get<MonsterActivityComponent>()?.Enabled = false;
            foe.SetTargetEntity(Ann);
        }
        Step(3);
        Press(Key.V);
        Step(20);
        foes[0].CurrentHp = 0;
        Step(2);
        Controller.UseHotkey(HotkeyType.Skill, "Strike", default);
        Step(60);
        // She stays within 3 of the origin in both cases: the foe at 3 is struck without a long
        // way, the one at 14 keeps his 5000.
        Assert.Equal((isStruck, true), (foes[1].CurrentHp < 5000, Ann.EntityTransform.Position.Length() < 3));
    }
}
