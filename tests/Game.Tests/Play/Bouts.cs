using Engine.Devices;
using Engine.Space;

namespace Play;

/// <summary>
/// What fights cost: once somebody who only holds the attack, and once somebody who uses his skills and leaves the marks of heavy
/// blows, meet the land's foes at each level, in what one wears by then.
/// </summary>
internal sealed class Bouts : PlayTest
{
    private const double LongestFight = 120;
    private const double Reaction = 0.4;
    private const float BeforeBlades = 9;
    private const float BeforeArrows = 21; // who has a bow begins as soon as it reaches
    private const float FarFromBlows = 5;
    private const float ArmsLength = 3;
    private const double BetweenRolls = 3;
    private const int Potions = 5; // they drink themselves

    private static readonly (string Foes, int[] Levels)[] bouts =
    [
        ("Wolf 1", [1]), ("Wolf 2", [2]), ("CampGuard 3", [3]), ("Wolf 1, Wolf 2", [1]), ("Wolf 3", [3]), ("CampGuard 5", [4, 5]), ("CampGuard 7", [3, 4]), ("CampArcher 5", [5]), ("Wolf 3, Wolf 3", [2, 3]), ("CampGuard 3, CampGuard 3", [3, 4]), ("CampGuard 5, CampGuard 5", [4, 5, 6]),
        ("CampGuard 5, CampGuard 5, CampGuard 5", [3, 4, 5, 6]), ("CampGuard 5, CampGuard 5, CampArcher 5", [4, 5, 6]),
        ("Wolf 5, Wolf 5, Wolf 6", [5, 6]), ("Bear 6", [3, 5, 6, 7]), ("Bear 8", [6, 7, 8]), ("CampGuard 7, CampGuard 7", [6, 7, 8]),
        ("CampGuard 9, CampGuard 10", [8, 9, 10]), ("CampChief 12", [5, 7, 8, 9, 10, 11]), ("CampChief 12, CampGuard 8, CampGuard 9", [8, 9, 10, 11]), ("Bear 13", [13]), ("CampGuard 13, CampGuard 13", [13]),
    ];

    /// <summary>What somebody has bought or found by a level.</summary>
    private static readonly Dictionary<string, (int Level, string Item)[]> things = new()
    {
        ["Guardian"] =
        [
            (2, "PaddedVest"), (3, "IronSword"), (4, "LeatherArmour"), (5, "IronHelmet"), (6, "Gloves"), (7, "FurMantle"), (8, "SteelSword"), (8, "HornedHelmet"),
            (8, "IronArmour"), (9, "SwordOfHonor"), (10, "SteelShield"), (11, "SteelArmour"),
        ],
        ["Hunter"] = [(3, "Gloves"), (4, "HornBow"), (8, "Longbow"), (8, "FurMantle"), (8, "IronHelmet"), (9, "LeatherArmour"), (9, "HornedHelmet"), (10, "IronArmour"), (11, "HeartwoodBow")],
    };

    private static readonly Key[] ways = [Key.S, Key.D, Key.W, Key.A];

    private readonly string className;
    private readonly float distance;
    private readonly Vector3 stand;
    private readonly Vector3 ahead;
    private readonly List<BaseMonsterCharacterEntity> foes = [];
    private readonly Dictionary<BaseMonsterCharacterEntity, double> windingUpSince = [];
    private int wornLevel = 1;
    private int way;
    private Vector3 wasAt;
    private double looksAgainAt;
    private double rolledAt;

    private Bouts(string className)
    {
        this.className = className;
        distance = className == "Hunter" ? BeforeArrows : BeforeBlades;
        PlayAlone(NewCharacter(className, "Ada"));
        TakeControls();
        EndSafeAreas();
        foreach (var area in Scenes.FindAll<MonsterSpawnArea>().ToArray())
            area.GameObject.Destroy();
        foreach (var portal in Scenes.FindAll<WarpPortalEntity>().ToArray()) // who runs far would end the trial in another land
            portal.GameObject.Destroy();
        RemoveFoes(Scenes.FindAll<BaseMonsterCharacterEntity>().ToArray());
        (stand, ahead) = Lane.Find(MathF.Max(distance, 18), isWide: true); // wolves come from all sides
    }

    private static BrevantCharacterController Controller => (BrevantCharacterController)BasePlayerCharacterController.Singleton!;

    /// <param name="against">Only whoever has it in his name, or one so many levels above; all for nothing.</param>
    public static int Run(string className, int times, string against = "")
    {
        Log.ToConsole = false;
        using var game = new Bouts(className);
        Console.WriteLine($"{className}: of {times} fights won, health left, seconds, blows that each foe took, heavy blows that each began, the worst that one took; who only holds the attack | who uses what he has{(className == "Hunter" ? " | who runs away and shoots" : "")}");
        foreach (var (level, foes) in Choose(against))
        {
            game.Grow(level);
            Console.WriteLine($"level {Hero.Level,2}: {game.Fight(foes, times, () => game.Act(false))} | {game.Fight(foes, times, () => game.Act(true))}{(className == "Hunter" ? $" | {game.Fight(foes, times, game.RunAway)}" : "")}, against {foes}");
        }
        return 0;
    }

    // "Bear+3" is a bear three levels above whoever meets it.
    private static IEnumerable<(int Level, string Foes)> Choose(string against) =>
        against.Split('+') is [var foe, var above]
            ? new[] { 1, 3, 5, 8, 12 }.Select(level => (level, $"{foe} {level + int.Parse(above)}"))
            : bouts.SelectMany(bout => bout.Levels.Select(level => (level, bout.Foes))).Where(bout => bout.Foes.Contains(against)).OrderBy(bout => bout.level);

    private string Fight(string opponents, int times, Action act)
    {
        var (won, left, seconds) = (0, 0f, 0.0);
        var tally = new BoutTally();
        for (var i = 0; i < times; i++)
        {
            Prepare();
            foreach (var foe in opponents.Split(", "))
                Release(foe.Split(' ')[0], int.Parse(foe.Split(' ')[1]));
            var begun = Time.Now;
            while (!Hero.IsDead() && foes.Any(foe => !foe.IsDead()) && Time.Now - begun < LongestFight)
            {
                act();
                Step();
                tally.Watch(Hero, foes);
            }
            foreach (var key in ways.Append(Key.V))
                Keyboard.Set(key, false);
            won += Hero.IsDead() || foes.Any(foe => !foe.IsDead()) ? 0 : 1;
            left += Hero.IsDead() ? 0 : (float)Hero.CurrentHp / Hero.MaxHp;
            seconds += Time.Now - begun;
            RemoveFoes([.. foes]);
            foes.Clear();
        }
        return $"{won,2} won, {left / times * 100,3:0} %, {seconds / times,3:0} s, {tally}";
    }

    private void Act(bool isSkilled)
    {
        if (isSkilled && (FindBlow() ?? FindCloseOne()) is { } blow)
        {
            Controller.ClearTarget(false);
            rolledAt = Time.Now;
            if (!Hero.UseSkillComponent.IsUsingSkill || Hero.UseSkillComponent.UsingSkill is not DodgeRollSkill)
                Hero.UseSkill(BaseGameData.MakeDataId("DodgeRoll"), false, 0,
                    AimPosition.CreatePosition((Hero.EntityTransform.Position - blow.EntityTransform.Position with { Y = Hero.EntityTransform.Position.Y }).Normalized()));
            return;
        }
        var foe = foes.Where(foe => !foe.IsDead()).MinBy(foe => Vector3.Distance(foe.EntityTransform.Position, Hero.EntityTransform.Position));
        if (foe is null || Controller.SelectedEntity == foe && Controller.IsOnTheWay)
            return;
        if (isSkilled && Hero.Skills.FirstOrDefault(skill => IsReady(skill.GetSkill(), skill.level)) is { } ready)
            Controller.UseHotkey(HotkeyType.Skill, ready.GetSkill()!.Id, default);
        else if (Controller.SelectedEntity is not BaseCharacterEntity chosen || chosen.IsDead() || !Hero.AttackComponent.IsAttacking)
            Controller.SetTarget(foe);
    }

    // Straight on, until something is in his way or his foes can't follow.
    private void RunAway()
    {
        Keyboard.Set(Key.V, !Keyboard.IsHeld(Key.V)); // who only holds it just runs
        if (Time.Now < looksAgainAt)
            return;
        looksAgainAt = Time.Now + 0.5;
        var step = Hero.EntityTransform.Position - wasAt;
        var next = Hero.EntityTransform.Position + step * 3;
        if (step.Length() < 0.5f || !Navigation.NearestPoint(next, 3, out var ground) || MapPlane.Along(ground - next).Length() > 0.3f)
        {
            Keyboard.Set(ways[way], false);
            way = (way + 1) % ways.Length;
        }
        wasAt = Hero.EntityTransform.Position;
        Keyboard.Set(ways[way], true);
    }

    /// <summary>One that somebody has had the time to see coming.</summary>
    private BaseMonsterCharacterEntity? FindBlow()
    {
        foreach (var foe in foes)
        {
            if (foe.IsDead() || foe.UseSkillComponent.UsingSkill is not HeavyBlow blow)
                windingUpSince.Remove(foe);
            else if (!windingUpSince.TryAdd(foe, Time.Now) && Time.Now - windingUpSince[foe] >= Reaction
                && Vector3.Distance(foe.EntityTransform.Position, Hero.EntityTransform.Position) < MathF.Max(FarFromBlows, blow.reach.GetAmount(1)))
                return foe;
        }
        return null;
    }

    // An archer makes room for himself when he has just shot.
    private BaseMonsterCharacterEntity? FindCloseOne() =>
        className == "Hunter" && !Hero.AttackComponent.IsAttacking && !Hero.UseSkillComponent.IsUsingSkill && Hero.CurrentStamina > 30
            && Time.Now - rolledAt > BetweenRolls
            ? foes.Find(foe => !foe.IsDead() && Vector3.Distance(foe.EntityTransform.Position, Hero.EntityTransform.Position) < ArmsLength)
            : null;

    private static bool IsReady(BaseSkill? skill, int level) =>
        skill is { IsAttack: true } && level > 0
        && Hero.IndexOfSkillUsage(SkillUsageType.Skill, skill.DataId) < 0
        && Hero.CurrentStamina >= skill.GetTotalConsumeStamina(level, Hero) + 15 // for a roll
        && Hero.CurrentMp >= skill.GetTotalConsumeMp(level, Hero);

    private void Prepare()
    {
        if (Hero.IsDead())
        {
            GameInstance.ClientCharacterHandlers!.RequestRespawn(default, null);
            StepUntil(() => !Hero.IsDead(), "nobody rises");
            Step(80);
        }
        Controller.ClearTarget(false);
        Hero.Exp = 0; // nobody grows meanwhile
        Hero.Teleport(stand, Angles.LookRotation(ahead), false);
        Hero.Buffs.Clear();
        Hero.SkillUsages.Clear();
        Hero.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("HealthPotion")], 1, Potions - Hero.CountNonEquipItems("HealthPotion")));
        foreach (var item in Hero.EquipItems.Append(Hero.EquipWeapons.rightHand).Append(Hero.EquipWeapons.leftHand).Where(item => item.NotEmptySlot()))
            item.durability = item.GetMaxDurability();
        foreach (var arrow in (string[])(className == "Hunter" ? ["Arrow", "SteelArrow"] : []))
        {
            if (Hero.CountNonEquipItems(arrow) < 200)
                Hero.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId(arrow)], 1, 500));
        }
        Hero.ForceMakeCaches();
        Step(80);
        (Hero.CurrentHp, Hero.CurrentMp, Hero.CurrentStamina, Hero.CurrentFood, Hero.CurrentWater) = (Hero.MaxHp, Hero.MaxMp, Hero.MaxStamina, 90, 90);
    }

    private void Release(string beast, int level)
    {
        var template = GameInstance.MonsterCharacterEntities.Values.First(entity => entity.GameObject.Name == beast);
        var place = stand + ahead * distance + Vector3.Cross(ahead, Vector3.UnitY) * (foes.Count * 2 - 1);
        var identity = Manager.Assets.GetObjectInstance(template.Identity.HashAssetId, place, Quaternion.Identity)!;
        Manager.Assets.NetworkSpawn(identity);
        var monster = identity.Get<BaseMonsterCharacterEntity>()!;
        monster.Level = level;
        monster.InitStats();
        monster.SetTargetEntity(Hero);
        foes.Add(monster);
    }

    private static void RemoveFoes(BaseMonsterCharacterEntity[] monsters)
    {
        foreach (var monster in monsters)
            monster.NetworkDestroy();
    }

    private void Grow(int level)
    {
        while (Hero.Level < level)
            Hero.RewardExp(Hero.GetNextLevelExp() - Hero.Exp, 1, RewardGivenType.None, 1, 1);
        Hero.IncreaseCurrency(GameInstance.HuntingPointCurrency, 20);
        for (var i = 0; i < 20; i++, Step())
            AutomaticPlayer.SpendPoints();
        foreach (var (_, id) in things[className].Where(thing => thing.Level > wornLevel && thing.Level <= level))
            Wear(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId(id)]));
        wornLevel = level;
    }

    private static void Wear(CharacterItem item)
    {
        if (item.GetWeaponItem() is not null)
            Hero.EquipWeapons = new() { rightHand = item, leftHand = Hero.EquipWeapons.leftHand };
        else if (item.GetShieldItem() is not null)
            Hero.EquipWeapons = new() { rightHand = Hero.EquipWeapons.rightHand, leftHand = item };
        else
            Hero.EquipItems = [.. Hero.EquipItems.Where(worn => worn.GetArmorItem()?.ArmorType != item.GetArmorItem()!.ArmorType), item];
    }
}
