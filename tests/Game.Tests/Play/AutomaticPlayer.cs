/*
 * Steers the playing hero through the game's own controller and request handlers, and counts what
 * happens to him. Update is to be called each frame: CountLife compares the hero with the last
 * frame, and once a second a thought follows, in which he respawns, or else rests or hunts,
 * dresses, trades, does quests and spends points. The snapshot of weapon, arrows and gold is
 * shared by both halves, so their order matters. Kills and loot come from reward events instead,
 * from construction until Dispose. IsBetter, IsBow and SpendPoints are static, and serve the
 * shopper, the helper and the bouts too.
 */
namespace Play;

/// <summary>
/// Plays with the game's own automatic combat and potions. All that it adds: it walks out to where the beasts are, puts on
/// better things, rests when it is wounded, spends its points, and asks to be brought back to life.
/// </summary>
public sealed class AutomaticPlayer : IDisposable
{
    private const int LeastExpOfChief = 1000;
    private const int LevelForTheHighlands = 13;

    /// <summary>The white stag and the gatekeeper are for friends, or for whoever has nothing more to learn.</summary>
    private const int MostLevelOfBosses = 20;
    private const int LevelsBelowTheBest = 5;
    private const float FarFromFoes = 40;
    private const float AroundGrave = 35;
    private const double Wary = 600; // nobody goes back at once to who has just killed him

    private readonly AutomaticShopper shopper = new();
    private readonly AutomaticSmith smith = new();
    private readonly AutomaticBuilder builder = new();
    private readonly AutomaticHelper helper = new();
    private readonly FirstTimes firstTimes = new();
    private double nextThought;
    private int food;
    private int water;
    /// <summary>
    /// Weapon, arrows and gold as last seen. CountLife takes the difference to them, and the end of
    /// a thought renews them.
    /// </summary>
    private int? bow;
    private int arrows;
    private int gold;
    private bool wasDead;
    /// <summary>
    /// Entries stay after their time is up; IsAt is what ignores them then.
    /// </summary>
    private readonly List<(string Map, Vector3 Place, double Until)> graves = [];
    private bool isOnTheWay;
    private bool isResting;

    public AutomaticPlayer()
    {
        // The events are static, so they hold on to this object and go on counting until Dispose
        // takes the handlers off again.
        ClientGenericActions.onNotifyRewardExp += CountKill;
        ClientGenericActions.onNotifyRewardItem += CountLoot;
    }

    public int Kills { get; private set; }

    /// <summary>Among the kills.</summary>
    public int Chiefs { get; private set; }

    public int Loot { get; private set; }

    public int Meals { get; private set; }

    public int Drinks { get; private set; }

    public int Deaths { get; private set; }

    /// <summary>Arrows, whether they hit or not.</summary>
    public int Shots { get; private set; }

    /// <summary>In gold: found, and paid for what was sold.</summary>
    public int Income { get; private set; }

    private static BasePlayerCharacterEntity Hero => GameInstance.PlayingCharacterEntity!;

    /// <summary>Each frame.</summary>
    public void Update()
    {
        if (!GameInstance.PlayingCharacterEntity.Exists())
            return;
        // Stands before the timer, because shots and meals show as differences between two frames;
        // looked at once a second, an arrow shot and one picked up would cancel out.
        CountLife();
        if (Time.UnscaledNow < nextThought)
            return;
        nextThought = Time.UnscaledNow + 1;
        if (Hero.IsDead())
        {
            // Asked again at each thought for as long as he is dead.
            GameInstance.ClientCharacterHandlers!.RequestRespawn(default, null);
            return;
        }
        // Rest has to be asked first: it turns the automatic combat off, and GoHunting would turn
        // it on again.
        if (BasePlayerCharacterController.Singleton is PlayerCharacterController controller && !Rest(controller))
            GoHunting(controller);
        WearBetterThings();
        shopper.Visit();
        smith.Visit();
        builder.Visit();
        helper.Visit();
        SpendPoints();
        firstTimes.Look(Hero);
        // The shopper sets Takings back to 0 at each visit, even one that comes too early, so
        // adding it every second counts a sale once. The snapshot after it keeps CountLife from
        // taking the same gold for income again in the next frame.
        Income += shopper.Takings;
        (bow, arrows, gold) = (Hero.EquipWeapons.rightHand?.dataId, CountArrows(), Hero.Gold);
    }

    /// <summary>What it wears, has met, learnt or built for the first time since this was last asked.</summary>
    public string TellNews() => firstTimes.Tell();

    /// <summary>Each number stands before its name.</summary>
    public override string ToString()
    {
        var (place, bag) = (Hero.EntityTransform.Position, Hero.CachedData);
        return $"{Hero.Level} levels, {Hero.Exp} exp, {Kills} kills, {Chiefs} chiefs, {Deaths} deaths, {Loot} finds, {Meals} meals, {Drinks} drinks, {Shots} shots, {Income} income; "
            + $"{Hero.CurrentHp} of {Hero.MaxHp} hp, {Hero.CurrentFood} food, {Hero.CurrentWater} water, {Hero.Gold} gold, "
            + $"{Count("HealthPotion")} potions, {CountArrows()} arrows, {bag.TotalItemSlot} slots, {bag.TotalItemWeight:0} kg; "
            + $"{Worn()}, at {place.X:0} {place.Z:0}";

        // The later Prepend stands in front, so the right hand comes first, then the left, then
        // the rest.
        static string Worn() =>
            string.Join(" ", Hero.EquipItems.Prepend(Hero.EquipWeapons.leftHand).Prepend(Hero.EquipWeapons.rightHand).Select(item => item.GetItem()?.Id));
    }

    public void Dispose()
    {
        ClientGenericActions.onNotifyRewardExp -= CountKill;
        ClientGenericActions.onNotifyRewardItem -= CountLoot;
    }

    private static int CountArrows() => AutomaticShopper.CountArrows(Hero.EquipWeapons.rightHand?.GetWeaponItem());

    private void CountKill(RewardGivenType type, int exp)
    {
        if (type != RewardGivenType.KillMonster)
            return;
        // Rests on the reward for the kill. Chiefs are told by their experience alone: 1000 counts
        // as one, 999 doesn't.
        Kills++;
        Chiefs += exp >= LeastExpOfChief ? 1 : 0;
    }

    private void CountLoot(RewardGivenType type, int dataId, int amount) => Loot++;

    private void CountLife()
    {
        // A meal is a rise of more than 2 between two frames: from 50 to 53 counts, from 50 to 52
        // doesn't. The test for more than 0 keeps the very first frame out, when the field is
        // still empty. As wasDead is renewed at the end of the method, it still tells of the last
        // frame here, and so leaves out what a respawn fills up.
        Meals += food > 0 && Hero.CurrentFood > food + 2 && !wasDead ? 1 : 0;
        Drinks += water > 0 && Hero.CurrentWater > water + 2 && !wasDead ? 1 : 0;
        (food, water) = (Hero.CurrentFood, Hero.CurrentWater);
        var (bowNow, arrowsNow, goldNow) = (Hero.EquipWeapons.rightHand?.dataId, CountArrows(), Hero.Gold);
        // With another weapon in hand another kind of arrow is counted, so the difference would
        // mean nothing. Max drops arrows that were bought or found.
        Shots += bow == bowNow ? Math.Max(arrows - arrowsNow, 0) : 0;
        Income += Math.Max(goldNow - gold, 0);
        (bow, arrows, gold) = (bowNow, arrowsNow, goldNow);
        var isDead = Hero.IsDead();
        // True in the first frame of a death only, so one death leaves one grave however long he
        // lies there.
        if (isDead && !wasDead)
        {
            Deaths++;
            graves.Add((Hero.CurrentMapName, Hero.EntityTransform.Position, Time.UnscaledNow + Wary));
        }
        wasDead = isDead;
    }

    /// <summary>
    /// The automatic combat takes whatever is near. So it is led to beasts that suit it, and away from those that are too
    /// strong.
    /// </summary>
    private void GoHunting(PlayerCharacterController controller)
    {
        var place = Hero.EntityTransform.Position;
        // Once he has outgrown his first map, the way out goes before any prey. The automatic
        // combat is turned off, since it would pull him towards whatever is near.
        if (HasOutgrownTheMap() && Scenes.FindAll<WarpPortalEntity>().FirstOrDefault() is { } portal)
        {
            if (controller.AutoCombat)
                controller.SetAutoCombat(false);
            controller.ClearTarget(false);
            Hero.PointClickMovement(portal.EntityTransform.Position);
            return;
        }
        var beasts = Scenes.FindAll<BaseMonsterCharacterEntity>().Where(monster => !monster.IsDead() && !monster.IsInSafeArea).ToArray();
        var tooStrong = beasts.Where(IsTooStrong).ToArray();
        beasts = [.. beasts.Except(tooStrong)];
        // Who stands within 18 of somebody too strong is left alone, as a fight there would draw
        // the other in; unless he is after the hero already.
        beasts = [.. beasts.Where(monster => monster.GetTargetEntity() == Hero || !tooStrong.Any(other => IsNear(other, monster)))];
        // With a best level of 12 among those left, prey counts from level 7. Without any beasts
        // the maximum is 0 by DefaultIfEmpty, instead of an exception.
        var worthIt = beasts.Select(monster => monster.Level).DefaultIfEmpty().Max() - LevelsBelowTheBest;
        // False sorts before true, so beasts near a fresh grave come last, unless they already
        // attack him. Next come those that a quest wants and that are worth their level, and among
        // equals the nearest. Wanted beasts of a low level stay in the choice, but without that
        // preference.
        var prey = beasts.Where(monster => monster.Level >= worthIt || monster.GetTargetEntity() == Hero || AutomaticHelper.IsWanted(monster))
            .OrderBy(monster => monster.GetTargetEntity() != Hero && graves.Exists(grave => IsAt(grave, monster)))
            .ThenByDescending(monster => monster.Level >= worthIt && AutomaticHelper.IsWanted(monster))
            .ThenBy(monster => Vector3.Distance(place, monster.EntityTransform.Position))
            .FirstOrDefault();
        if (prey is null)
            return;
        var isAfraid = controller.SelectedEntity is BaseMonsterCharacterEntity enemy && IsTooStrong(enemy);
        // Two distances keep him from wavering: he sets out beyond 25 and walks until he is within
        // 8. At 20 he goes on walking if he was walking, and goes on fighting if he was fighting.
        isOnTheWay = isAfraid || Hero.IsInSafeArea || Vector3.Distance(place, prey.EntityTransform.Position) > (isOnTheWay ? 8 : 25);
        // The automatic combat must be the opposite of being on the way; equal values mean that it
        // has to be switched.
        if (controller.AutoCombat == isOnTheWay)
            controller.SetAutoCombat(!isOnTheWay);
        if (!isOnTheWay)
            return;
        // Repeated at each thought, as the prey moves and may be another by now.
        controller.ClearTarget(false);
        Hero.PointClickMovement(prey.EntityTransform.Position);
    }

    /// <summary>Nobody goes on hunting half dead, but rest doesn't heal who starves.</summary>
    private bool Rest(PlayerCharacterController controller)
    {
        // Rest begins below 45 % of his life and lasts until 80 %: with 100 hp it starts at 44 and
        // ends at 80. Without the gap he would get up after the first point healed. A living foe
        // that aims at him from less than 40 away ends it at once.
        isResting = Hero.CurrentFood > 0 && Hero.CurrentWater > 0 && Hero.CurrentHp < (isResting ? 0.8f : 0.45f) * Hero.MaxHp
            && !Scenes.FindAll<BaseMonsterCharacterEntity>().Any(monster => !monster.IsDead() && monster.GetTargetEntity() == Hero
                && Vector3.Distance(monster.EntityTransform.Position, Hero.EntityTransform.Position) < FarFromFoes); // whoever killed him still means him
        if (isResting && controller.AutoCombat)
            controller.SetAutoCombat(false);
        return isResting;
    }

    private static bool HasOutgrownTheMap() => Hero.Level >= LevelForTheHighlands && Hero.CurrentMapName == ((PlayerCharacter)Hero.GetDatabase()!).StartMap?.Id;

    private static bool IsAt((string Map, Vector3 Place, double Until) grave, BaseMonsterCharacterEntity monster) =>
        Time.UnscaledNow < grave.Until && grave.Map == Hero.CurrentMapName && Vector3.Distance(grave.Place, monster.EntityTransform.Position) < AroundGrave;

    private static bool IsNear(BaseMonsterCharacterEntity one, BaseMonsterCharacterEntity other) =>
        Vector3.Distance(one.EntityTransform.Position, other.EntityTransform.Position) < 18;

    /// <summary>
    /// For a hero of level 10, 12 is still fit and 13 too strong. Bosses above 20 must not exceed
    /// his own level at all: at level 21 he leaves a boss of 22 alone, but takes on one of 21.
    /// </summary>
    private static bool IsTooStrong(BaseMonsterCharacterEntity monster) =>
        monster.Level > Hero.Level + 2 || monster.IsBoss && monster.Level > MostLevelOfBosses && monster.Level > Hero.Level;

    private static void WearBetterThings()
    {
        for (var i = 0; i < Hero.NonEquipItems.Count; i++)
        {
            var item = Hero.NonEquipItems[i];
            if (item.GetEquipmentItem() is not { } equipment || !equipment.CanEquip(Hero, item.level, out _) || !IsBetter(equipment))
                continue;
            // One request a call; the next thought looks through the bag again, with the new
            // things on.
            GameInstance.ClientInventoryHandlers!.RequestEquipItem(Hero, i, Hero.EquipWeaponSet, null, null);
            return;
        }
    }

    /// <summary>
    /// Worth is the selling price. An empty place counts differently for each kind: with no weapon
    /// held no weapon is better, without a shield the limit is the largest int and no shield gets
    /// past it, and missing armour counts as 0, so that any with a price will do.
    /// </summary>
    public static bool IsBetter(IEquipmentItem equipment) => equipment switch
    {
        IWeaponItem weapon => Hero.EquipWeapons.rightHand?.GetWeaponItem() is { } held && IsBetter(weapon, held),
        IShieldItem => equipment.SellPrice > (Hero.EquipWeapons.leftHand?.GetShieldItem()?.SellPrice ?? int.MaxValue),
        IArmorItem armor => equipment.SellPrice > (Hero.EquipItems.Select(item => item.GetArmorItem())
            .FirstOrDefault(other => other?.ArmorType == armor.ArmorType)?.SellPrice ?? 0),
        _ => false,
    };

    // Without arrows an archer draws a knife until there are new ones.
    private static bool IsBetter(IWeaponItem weapon, IWeaponItem held)
    {
        // Looks at the arrows of whichever of the two is a bow. Held, a bow is kept down to the
        // last arrow; to draw it again takes more than 50, or he would change weapons with every
        // few arrows found.
        var hasArrows = AutomaticShopper.CountArrows(IsBow(weapon) ? weapon : held) > (IsBow(held) ? 0 : 50);
        // Between bow and knife the arrows decide, not the price: with 40 of them a knife stays in
        // hand, with 51 the bow is better.
        if (Hero.DataId == BaseGameData.MakeDataId("Hunter") && IsBow(weapon) != IsBow(held))
            return IsBow(weapon) == hasArrows;
        return weapon.WeaponType == held.WeaponType && weapon.SellPrice > held.SellPrice && (!IsBow(weapon) || AutomaticShopper.CountArrows(weapon) > 50);
    }

    /// <summary>
    /// Goes by the need for ammunition, whatever the weapon is called.
    /// </summary>
    public static bool IsBow(IWeaponItem weapon) => weapon.WeaponType?.RequireAmmoType is not null;

    private static int Count(string item) => Hero.CountNonEquipItems(BaseGameData.MakeDataId(item));

    /// <summary>
    /// Spends at most one attribute point and one skill point a call, so whoever has more to spend
    /// must call it again.
    /// </summary>
    public static void SpendPoints()
    {
        if (Hero.StatPoint >= 1)
        {
            // Raising the lowest one keeps the attributes even.
            var lowest = Hero.Attributes.MinBy(attribute => attribute.amount);
            GameInstance.ClientCharacterHandlers!.RequestIncreaseAttributeAmount(new() { dataId = lowest!.dataId }, null);
        }
        if (Hero.SkillPoint < 1)
            return;
        // The first skill that can rise takes the point, so the order of the list decides.
        foreach (var skill in Hero.Skills)
        {
            if (skill.GetSkill()?.CanLevelUp(Hero, skill.level, out _) != true)
                continue;
            GameInstance.ClientCharacterHandlers!.RequestIncreaseSkillLevel(new() { dataId = skill.dataId }, null);
            return;
        }
    }
}
