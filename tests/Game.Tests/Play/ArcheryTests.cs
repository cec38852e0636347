using Engine.Devices;

namespace Play;

/// <summary>Whoever comes running towards an archer is hit by each arrow, however fast the pictures follow each other.</summary>
public sealed class ArcheryTests : TogetherTest
{
    private const int Endless = 1_000_000;
    private const float Nearest = 4;
    private const float Bite = 1.5f; // there beasts stop, or one would stand in its archer
    private const float Farthest = 18;
    private const float OutOfReach = 28;
    private const double LongestFlight = 4;

    private static readonly string[] beasts = ["Deer", "CampGuard", "Wolf", "Bear"];

    private readonly Random random = new(1);
    private Vector3 stand;
    private Vector3 ahead;
    private int hits;
    private bool isCrossing;
    private bool isLeaping;

    /// <summary>By hand it tells how many arrows arrive: at home, and over a slow line with losses.</summary>
    public static int Run(int arrows, int arrowsOfGuest)
    {
        Log.ToConsole = false;
        foreach (var frames in (int[])(arrows > 0 ? [30, 60, 144] : []))
        {
            using var alone = new ArcheryTests();
            alone.OpenRange();
            foreach (var beast in beasts)
                Console.WriteLine($"{beast}, {frames} frames a second: {alone.ShootAlone(beast, arrows, frames)} of {arrows}");
        }
        if (arrowsOfGuest == 0)
            return 0;
        using var together = new ArcheryTests();
        var guest = together.InviteArcher();
        foreach (var beast in beasts)
            Console.WriteLine($"{beast}, a guest over 300 ms: {together.ShootAsGuest(guest, beast, arrowsOfGuest)} of {arrowsOfGuest}");
        return 0;
    }

    [Theory]
    [InlineData(30)]
    [InlineData(144)]
    public void EveryArrowReachesWhoComesCloser(int framesPerSecond)
    {
        OpenRange();
        Assert.Equal((20, 20), (ShootAlone("Deer", 20, framesPerSecond), ShootAlone("CampGuard", 20, framesPerSecond)));
    }

    [Fact]
    public void WhoCrossesIsHitAsWell()
    {
        OpenRange();
        isCrossing = true;
        Assert.InRange(ShootAlone("CampGuard", 20, 60), 15, 20); // he may turn while one flies
    }

    [Theory]
    [InlineData(30)]
    [InlineData(144)]
    public void WhoLeapsIsHitAsWell(int framesPerSecond)
    {
        OpenRange();
        isLeaping = true;
        Assert.Equal(20, ShootAlone("Wolf", 20, framesPerSecond));
    }

    [Fact]
    public void ASlowLineKeepsNoArrowsFromTheirTarget() => Assert.InRange(ShootAsGuest(InviteArcher(), "Wolf", 10), 9, 10);

    [Fact]
    public void AGuestsSkillCutsShortWhatHeDraws()
    {
        var (guest, archer, target) = PutArcherBeforeGuard();
        var (arrows, skills) = (archer.CountNonEquipItems("Arrow"), 0);
        archer.onUseSkillRoutine += (_, _, _, _, _, _, _, _, _) => skills++;
        for (var i = 1; i <= 4; i++)
        {
            guest.Tell($"draw at {target.ObjectId}");
            Until(() => skills == i, $"skill {i} isn't used");
            archer.CurrentStamina = archer.MaxStamina;
            Live(7); // it has to cool down
        }
        Assert.Equal((4, 4), (hits, arrows - archer.CountNonEquipItems("Arrow")));
    }

    /// <summary>Whoever is put beside his horse still aims at whom he meant in the saddle.</summary>
    [Theory]
    [InlineData("Bay", false)]
    [InlineData("Wagon", false)]
    [InlineData("Wagon", true)]
    public void WhoShootsFromTheSaddleGetsOffAndHits(string name, bool isGuest)
    {
        var guest = isGuest ? InviteArcher() : null;
        var wolf = isGuest ? Release("Wolf") : TakeStandBefore("Wolf");
        var archer = guest?.Character ?? Hero;
        archer.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("Arrow")], 1, 100));
        var vehicle = Scenes.FindAll<VehicleEntity>().First(found => found.Name == name);
        vehicle.Teleport(stand, Angles.LookRotation(ahead), false);
        archer.Teleport(stand + Vector3.Cross(ahead, Vector3.UnitY) * 2, Angles.LookRotation(ahead), false);
        Live(1);
        if (guest is null)
            vehicle.OnActivate();
        else
            guest.Tell("ride");
        Until(() => archer.PassengingVehicleEntity == vehicle, "he doesn't get on");
        Live(1);
        if (guest is null)
            Archer.Shoot(wolf);
        else
            guest.Tell($"shoot {wolf.ObjectId}");
        var arrows = archer.CountNonEquipItems("Arrow");
        Until(() => archer.CountNonEquipItems("Arrow") < arrows, "he doesn't shoot");
        Live(2);
        Assert.Equal((1, true), (hits, archer.PassengingVehicleEntity is null));
    }

    /// <summary>Other arrows lie in his bag, and the bow for them. With a pickaxe he defends himself, but begins no fight.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoRunsOutOfArrowsInAutomaticPlayTakesAnotherBow(bool hasOther)
    {
        var foe = TakeStandBefore("CampGuard");
        Hero.SelectableWeaponSets = [new() { rightHand = Make("HeartwoodBow") }, new() { rightHand = Make("StonePickaxe") }];
        Hero.IncreaseItems(Make("SteelArrow", 2));
        if (hasOther)
            Hero.IncreaseItems(Make("HuntingBow"));
        Hero.ForceMakeCaches();
        Step(20);
        ((BrevantCharacterController)BasePlayerCharacterController.Singleton!).SetAutoCombat(true);
        StepUntil(() => hits >= 2, "he shoots no arrow");
        Step(200);
        Assert.Equal(hasOther ? "HuntingBow" : "HeartwoodBow", Held());
        Assert.Equal(hasOther, hits > 4);
        if (hasOther)
            return;
        foe.Teleport(Hero.EntityTransform.Position + ahead * 2, Angles.LookRotation(-ahead), false);
        foe.SetTargetEntity(Hero);
        hits = 0;
        StepUntil(() => hits > 0, "he doesn't defend himself");
        Assert.Equal("StonePickaxe", Held());
        foe.SetTargetEntity(null);
        Step(40);
        hits = 0;
        Step(100);
        Assert.Equal(0, hits);

        static string Held() => Hero.EquipWeapons.rightHand.GetItem()!.Id;
        static CharacterItem Make(string id, int amount = 1) => CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId(id)], 1, amount);
    }

    /// <summary>What hasn't left the string costs nothing. What has counts, even if its archer rolls a moment later.</summary>
    [Fact]
    public void AGuestRollsAwayFromHisShot()
    {
        var (guest, archer, target) = PutArcherBeforeGuard();
        var (powerShot, rolls) = (GameInstance.Skills[BaseGameData.MakeDataId("PowerShot")], 0);
        var cost = powerShot.GetTotalConsumeStamina(1, archer);
        archer.onUseSkillRoutine += (skill, _, _, _, _, _, _, _, _) => rolls += skill is DodgeRollSkill ? 1 : 0;
        foreach (var (milliseconds, shots) in ((int, int)[])[(100, 0), (350, 0), (100, 0), (750, 1), (350, 0), (750, 1)])
        {
            var (arrows, before) = (archer.CountNonEquipItems("Arrow"), rolls);
            (hits, archer.CurrentStamina) = (0, archer.MaxStamina);
            var left = archer.CurrentStamina;
            guest.Tell($"roll {milliseconds} {target.ObjectId}");
            Until(() => rolls > before && archer.CurrentStamina < left, $"he doesn't roll after {milliseconds}");
            Assert.Equal(shots == 0, archer.IndexOfSkillUsage(SkillUsageType.Skill, powerShot.DataId) < 0);
            Assert.InRange(left - archer.CurrentStamina, 10 + cost * shots, 15 + cost * shots);
            Live(4);
            Assert.Equal((shots, shots), (hits, arrows - archer.CountNonEquipItems("Arrow")));
            archer.SkillUsages.Clear();
            archer.Teleport(stand, Angles.LookRotation(ahead), false);
            Live(1);
        }
    }

    /// <summary>Over whom he only just missed, and who knows it, too, or else where his arrow passed him.</summary>
    [Theory]
    [InlineData(1.6f, true)]
    [InlineData(6, false)]
    public void WhoMissesReadsIt(float aside, bool isNear)
    {
        var deer = TakeStandBefore("Deer");
        Step(20);
        var (misses, places) = (0, new List<Vector3>());
        void Count(DamageableEntity entity, CombatAmountType type, int amount) => misses += entity == deer && type == CombatAmountType.Miss ? 1 : 0;
        void CountPlace(Vector3 place) => places.Add(place);
        ClientGenericActions.onCombatText += Count;
        ClientGenericActions.onShotMissed += CountPlace;
        ((PlayerCharacterController)BasePlayerCharacterController.Singleton!).SetTarget(deer);
        var arrows = Hero.CountNonEquipItems("Arrow");
        StepUntil(() => Hero.CountNonEquipItems("Arrow") < arrows, "nobody shoots");
        deer.Teleport(stand + ahead * Farthest + Vector3.Cross(ahead, Vector3.UnitY) * aside, Quaternion.Identity, false);
        StepUntil(() => misses > 0 || hits > 0 || places.Count > 0, "nothing is told");
        ClientGenericActions.onCombatText -= Count;
        ClientGenericActions.onShotMissed -= CountPlace;
        Assert.Equal((isNear ? 1 : 0, isNear ? 0 : 1, 0), (misses, places.Count, hits));
        Assert.All(places, place => Assert.InRange(Vector3.Dot(place - stand, Vector3.Cross(ahead, Vector3.UnitY)), -1, 1));
        Assert.All(places, place => Assert.InRange(Vector3.Dot(place - stand, ahead), 1, Farthest + 2)); // beside him, not where it ends
        Assert.Equal(isNear ? Hero : null, deer.GetTargetEntity());
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(6, false)]
    public void WhatStopsAnArrowIsNamedIfHisFoeIsStillBehindIt(float aside, bool isNamed)
    {
        var deer = TakeStandBefore("Deer");
        var tree = Scenes.FindAll<HarvestableEntity>().First(thing => thing.Title == "Oak");
        Step(20);
        var said = new List<string>();
        void Hear(UIFormatKeys format, string[] words) => said.AddRange(words);
        ClientGenericActions.onClientReceiveFormattedGameMessage += Hear;
        ((PlayerCharacterController)BasePlayerCharacterController.Singleton!).SetTarget(deer);
        var arrows = Hero.CountNonEquipItems("Arrow");
        StepUntil(() => Hero.CountNonEquipItems("Arrow") < arrows, "nobody shoots");
        tree.Transform.Position = stand + ahead * (Farthest / 2);
        deer.Teleport(stand + ahead * Farthest + Vector3.Cross(ahead, Vector3.UnitY) * aside, Quaternion.Identity, false);
        StepUntil(() => tree.latestArrow.Way != default, "it flies past the tree");
        Step(4);
        ClientGenericActions.onClientReceiveFormattedGameMessage -= Hear;
        Assert.Equal(isNamed ? ["In the arrow's way: Oak"] : [], said);
    }

    /// <summary>Not only at what is so near that plain arrows would be shot at it.</summary>
    [Fact]
    public void ASkillReachesWhoComesRunningFromAfar()
    {
        var wolf = TakeStandBefore("Wolf");
        Hero.Skills.Add(CharacterSkill.Create(GameInstance.Skills[BaseGameData.MakeDataId("PowerShot")], 1));
        Step(20);
        wolf.SetTargetEntity(Hero);
        Step(20);
        ((BrevantCharacterController)BasePlayerCharacterController.Singleton!).UseHotkey(HotkeyType.Skill, "PowerShot", default);
        StepUntil(() => hits > 0, "no arrow comes");
    }

    /// <summary>The ring around a foe is gone before the arrow is drawn, but it was there when the key went down.</summary>
    [Fact]
    public void WhoeverPressesInAnOpeningStrikesInIt()
    {
        var wolf = TakeStandBefore("Wolf");
        var powerShot = GameInstance.Skills[BaseGameData.MakeDataId("PowerShot")];
        Hero.Skills.Add(CharacterSkill.Create(powerShot, 1));
        Step(20);
        wolf.ApplyBuff(BaseGameData.MakeDataId("Exposed"), BuffType.StatusEffect, 1, Hero.GetInfo(), null);
        Step(20); // a second of 1.3
        var types = new List<CombatAmountType>();
        void Note(DamageableEntity entity, CombatAmountType type, int amount) => types.Add(type);
        ClientGenericActions.onCombatText += Note;
        var controller = (BrevantCharacterController)BasePlayerCharacterController.Singleton!;
        controller.SetTarget(wolf);
        controller.UseHotkey(HotkeyType.Skill, "PowerShot", default);
        StepUntil(() => hits > 0, "no arrow comes");
        ClientGenericActions.onCombatText -= Note;
        Assert.Contains(CombatAmountType.CriticalDamage, types);
        Assert.True(Hero.IndexOfSkillUsage(SkillUsageType.Skill, powerShot.DataId) < 0, "it isn't ready once more");
    }

    /// <summary>Two arrows or three are the archer's. Then there is a fight, whoever only stands and shoots.</summary>
    [Fact]
    public void ABeastThatIsShotFromAfarIsSoonUponItsArcher()
    {
        var wolf = TakeStandBefore("Wolf");
        wolf.Teleport(stand + ahead * 14, Angles.LookRotation(ahead), false);
        Step(20);
        ((PlayerCharacterController)BasePlayerCharacterController.Singleton!).SetTarget(wolf);
        StepUntil(() => hits > 0, "no arrow comes");
        wolf.Get<MonsterActivityComponent>()!.Enabled = true;
        StepUntil(() => Vector3.Distance(wolf.EntityTransform.Position, Hero.EntityTransform.Position) < 3, "standing and shooting is free");
        Assert.InRange(hits, 2, 4);
    }

    /// <summary>He stands where the player has put him. Only a press or a click for somebody out of reach leads him there, if nobody fights him.</summary>
    [Theory]
    [InlineData("clicks", false, true)]
    [InlineData("clicks", true, false)]
    [InlineData("presses V", false, true)]
    [InlineData("presses V", true, false)]
    [InlineData("presses 1", false, true)]
    [InlineData("presses 1", true, false)]
    [InlineData("has shot", false, false)]
    [InlineData("has stepped aside", false, false)]
    [InlineData("has rolled", false, false)]
    [InlineData("has rolled", true, false)]
    public void AnArcherRunsAfterNobodyUnasked(string deed, bool isFought, bool goes)
    {
        OpenRange();
        TakeControls();
        Hero.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("Arrow")], 1, 100));
        Hero.Skills.Add(CharacterSkill.Create(GameInstance.FindSkill("PowerShot")!, 1));
        (stand, ahead) = Lane.Find(OutOfReach);
        Hero.Teleport(stand, Angles.LookRotation(ahead), false);
        var foe = Release("Deer");
        var controller = (BrevantCharacterController)BasePlayerCharacterController.Singleton!;
        if (isFought)
            foe.SetTargetEntity(Hero);
        Step(20);
        if (deed.StartsWith("has", StringComparison.Ordinal))
        {
            controller.SetTarget(foe);
            Keyboard.Set(Key.V, true);
            StepUntil(() => Hero.AttackComponent.IsAttacking, "he doesn't draw");
        }
        if (deed == "has shot")
            StepUntil(() => hits > 0, "no arrow comes");
        else if (deed == "has stepped aside")
        {
            Keyboard.Set(Key.S, true);
            Step(10);
            Keyboard.Set(Key.S, false);
        }
        else if (deed == "has rolled")
        {
            controller.UseHotkey(HotkeyType.Skill, "DodgeRoll", default);
            StepUntil(() => Hero.IsRolling, "he doesn't roll");
            StepUntil(() => !Hero.IsRolling, "he rolls on");
        }
        foe.Teleport(stand + ahead * OutOfReach, Angles.LookRotation(ahead), false);
        if (isFought)
            foe.SetTargetEntity(Hero);
        if (deed == "clicks")
            controller.SetTarget(foe);
        else if (deed.StartsWith("presses", StringComparison.Ordinal))
        {
            controller.SetTarget(foe, TargetActionType.Attack, true);
            if (deed == "presses V")
                Keyboard.Set(Key.V, true);
            else
                controller.UseHotkey(HotkeyType.Skill, "PowerShot", default);
        }
        Step(2);
        var (from, farthest) = (Hero.EntityTransform.Position, 0f);
        for (var i = 0; i < 80; i++)
        {
            Step();
            farthest = MathF.Max(farthest, MapPlane.Along(Hero.EntityTransform.Position - from).Length());
        }
        Keyboard.Set(Key.V, false);
        Assert.InRange(farthest, goes ? 1 : 0, goes ? 6 : 0.3f);
    }

    private void OpenRange()
    {
        Host();
        EndSafeAreas();
        EndBeasts();
        Hero.EquipWeapons = new() { rightHand = CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("HuntingBow")]) };
        (stand, ahead) = Lane.Find(Farthest, isWide: true);
    }

    private BaseMonsterCharacterEntity TakeStandBefore(string beast)
    {
        OpenRange();
        var monster = Release(beast);
        Hero.Teleport(stand, Angles.LookRotation(ahead), false);
        Hero.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("Arrow")], 1, 100));
        return monster;
    }

    private BaseMonsterCharacterEntity Release(string beast)
    {
        var monster = Put(beast, stand + ahead * Farthest);
        monster.Level = 1;
        monster.InitStats();
        monster.Get<MonsterActivityComponent>()!.Enabled = false;
        monster.onReceiveDamage += (_, _, _, _, _, _, _) =>
        {
            monster.CurrentHp = Endless; // one arrow may fell a deer
            hits++;
        };
        return monster;
    }

    /// <summary>It runs up to the archer, again and again.</summary>
    private int Count(string beast, int arrows, BasePlayerCharacterEntity archer, Action<BaseMonsterCharacterEntity> shoot, Action step)
    {
        var monster = Release(beast);
        archer.Teleport(stand, Angles.LookRotation(ahead), false);
        for (var i = 0; i < 20; i++)
            step();
        var reached = 0;
        for (var i = 0; i < arrows; i++)
        {
            archer.EquipWeapons = new() { rightHand = CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("HuntingBow")]) };
            if (archer.CountNonEquipItems("Arrow") < 10)
                archer.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("Arrow")], 1, 100));
            monster.Teleport(stand + ahead * (Nearest + (Farthest - Nearest) * random.NextSingle()), Angles.LookRotation(-ahead), false);
            // Who has missed comes closer.
            if (Vector3.Distance(archer.EntityTransform.Position, stand) > 1)
            {
                archer.Teleport(stand, Angles.LookRotation(ahead), false);
                for (var rest = Time.Now + 1; Time.Now < rest;)
                    step();
            }
            hits = 0;
            if (isLeaping)
            {
                monster.Teleport(stand + ahead * 5, Angles.LookRotation(-ahead), false);
                monster.UseSkill(BaseGameData.MakeDataId("WolfBite"), false, archer.ObjectId, AimPosition.CreatePosition(stand));
            }
            else
                monster.PointClickMovement(isCrossing ? monster.EntityTransform.Position + Vector3.Cross(ahead, Vector3.UnitY) * (i % 2 == 0 ? 14 : -14) : stand + ahead * Bite);
            shoot(monster);
            for (var end = Time.Now + LongestFlight; hits == 0 && Time.Now < end;)
                step();
            reached += Math.Min(hits, 1);
        }
        monster.NetworkDestroy();
        return reached;
    }

    private int ShootAlone(string beast, int arrows, int framesPerSecond) =>
        Count(beast, arrows, Hero, Archer.Shoot, () => Step(1, 1.0 / framesPerSecond));

    private GuestProcess InviteArcher()
    {
        OpenRange();
        Line = new(0.05, 0.15, 0, 1);
        var guest = Invite("Hunter", "Bob");
        Hero.Teleport(stand + Vector3.Cross(ahead, Vector3.UnitY) * 4, Quaternion.Identity, false);
        return guest;
    }

    private (GuestProcess Guest, BasePlayerCharacterEntity Archer, BaseMonsterCharacterEntity Target) PutArcherBeforeGuard()
    {
        var guest = InviteArcher();
        var archer = guest.Character!;
        var target = Release("CampGuard");
        archer.Teleport(stand, Angles.LookRotation(ahead), false);
        archer.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("Arrow")], 1, 100));
        Live(1);
        return (guest, archer, target);
    }

    private int ShootAsGuest(GuestProcess guest, string beast, int arrows) =>
        Count(beast, arrows, guest.Character!, monster => guest.Tell($"shoot {monster.ObjectId}"), () => Live(0.02));
}
