/*
 * Looks for content that loads but would fail in play, and gives a message for each problem; no
 * messages means nothing was found. Check takes one asset and picks the checks by its type, while
 * CheckAll looks at what must exist or fit together across the whole content. The private methods
 * are mostly iterators, so they do their work only as their results are read, and one asset can
 * give several messages.
 */
namespace Torvane;

/// <summary>Refuses definitions that load but can't do their work.</summary>
internal sealed class GameDataCheck : IContentCheck
{
    /// <summary>
    /// Compared with a monster's highest damage at its default level: one with 9 needs no
    /// 'HeavyBlow', one with 10 does.
    /// </summary>
    private const float LeastDanger = 10; // nobody fears a hen

    /// <summary>
    /// The first arm that fits wins, so special types must stand before general ones: a WeaponItem
    /// placed after BaseItem would never have its damage or ammunition checked. Armour without a
    /// type gives that message alone; armour with one falls on to the later arms. An asset that
    /// fits no arm gives no messages.
    /// </summary>
    public IEnumerable<string> Check(EngineObject asset) => asset switch
    {
        Item { ItemType: not ItemType.Weapon } item => CheckItem(item),
        WeaponItem item => [.. CheckItem(item), .. CheckWeapon(item)],
        ArmorItem { ArmorType: null } => ["the armour has no type"],
        BaseEquipmentItem item => CheckItem(item),
        BuildingItem item => [.. CheckItem(item), .. CheckBuilding(item.BuildingEntity)],
        BaseItem item => CheckItem(item),
        BaseSkill skill =>
            [.. CheckSkill(skill), .. CheckEffects(skill.skillCastEffects, skill.skillActivateEffects, skill.damageHitEffects, skill.Buff.effects)],
        StatusEffect status => CheckEffects(status.buff.effects),
        DamageElement element => CheckEffects(element.DamageHitEffects),
        MonsterCharacter monster => CheckMonster(monster),
        PlayerCharacter player => CheckPlayer(player),
        BaseMapInfo map => CheckMap(map),
        GameObject template when template.Get<GameInstance>() is { } game => CheckEffects(
            [game.LevelUpEffect, game.RespawnEffect], game.StunEffects, game.MuteEffects, game.FreezeEffects, game.DefaultDamageHitEffects),
        GameObject template when template.Get<GameEffect>() is { isLoop: false, lifeTime: <= 0 } =>
            ["the effect ends before it is seen: it needs 'lifeTime' or 'isLoop'"],
        _ => [],
    };

    /// <summary>What code asks for by name.</summary>
    public IEnumerable<string> CheckAll()
    {
        string[] addresses = ["GameInstance", "GameDatabase", "QuestDatabase", "Data/VipData.txt", "AreaDivineShieldBuffEntity"];
        string[] currencies = ["KiCurrency", "HerbalismPoint", "CookingPoint", "CraftingPoint", "GatheringPoint", "HuntingPoint", "GuildCoin"];
        foreach (var address in addresses.Concat(currencies))
        {
            if (!Assets.Has(address))
                yield return $"there must be an asset '{address}'";
        }
        // If there is no database, the monsters are passed over, but all the status effect titles
        // at the end are reported missing.
        var database = Assets.Load<GameDatabase>("GameDatabase");
        foreach (var monster in database?.monsterCharacters ?? [])
        {
            if (monster.characteristic == MonsterCharacteristic.NoHarm || monster.DamageAmount.amount.GetAmount(monster.DefaultLevel).max < LeastDanger)
                continue;
            // OfType also drops entries whose skill is null.
            var blows = monster.skills.Select(entry => entry.skill).OfType<HeavyBlow>().ToArray();
            // An aggressive monster needs a blow with 'isForArchers'; for the others any
            // 'HeavyBlow' will do.
            if (blows.Length == 0)
                yield return $"'{monster.Name}' has no 'HeavyBlow' among its skills, so nobody can evade it";
            else if (monster.characteristic == MonsterCharacteristic.Aggressive && !blows.Any(blow => blow.isForArchers))
                yield return $"'{monster.Name}' has no 'HeavyBlow' that 'isForArchers' among its skills, so it falls before it reaches one";
        }
        // Leaves the addresses found under 'data/items' but under neither 'items' nor 'weapons'.
        foreach (var address in Assets.Find("data/items").Except(Assets.Find("items")).Except(Assets.Find("weapons")))
        {
            // The asset is loaded only to learn its type, since other kinds may lie there too and
            // need no label.
            if (address != "Fists" && Assets.Load<EngineObject>(address) is BaseItem)
                yield return $"'{address}' has no label, so whoever owns one loses it as he comes back";
        }
        var titles = database?.statusEffects.Select(effect => effect.DefaultTitle) ?? [];
        // Titles are compared exactly, capitals included: an effect titled 'poison' doesn't stand
        // in for 'Poison'.
        foreach (var missing in new[] { "Food Poisoning", "Bleeding", "Poison", "Stun", "Freeze", "Slow", "Silence" }.Except(titles))
            yield return $"the game's database names no status effect with the title '{missing}'";
    }

    private static IEnumerable<string> CheckItem(BaseItem item)
    {
        if (!item.Icon.Exists())
            yield return "the item has no icon";
        if (string.IsNullOrEmpty(item.DefaultTitle))
            yield return "the item has no title";
        if (item.MaxStack < 1)
            yield return "nothing of the item fits into a slot";
    }

    private static IEnumerable<string> CheckBuilding(BuildingEntity? building)
    {
        // Stops here because the checks below read the building's members.
        if (!building.Exists())
        {
            yield return "the item has no building";
            yield break;
        }
        // Inactive parts count too, so a building whose solid part starts switched off passes.
        if (building.GetInChildren<BuildingMaterial>(includeInactive: true) is null)
            yield return "the building has no solid part: it needs a 'BuildingMaterial'";
        if (!building.canBuildOnAnySurface && building.buildingTypes.Count == 0)
            yield return "the building can't stand anywhere: it needs 'buildingTypes' or 'canBuildOnAnySurface'";
    }

    private static IEnumerable<string> CheckWeapon(WeaponItem weapon)
    {
        // Takes the upper end of the damage at level 1, so a weapon that can do 0 to 3 passes.
        if (weapon.damageAmount.amount.GetAmount(1).max <= 0)
            yield return "the weapon does no damage";
        // One chain, so at most one message about the type: the later branches need a type to
        // read, and ammunition is looked up only once the missile is in order. Ammunition must
        // match in both type and tier, and may come from 'items' or 'samples'.
        if (weapon.weaponType is not { } type)
            yield return "the weapon has no type";
        else if (type.DamageInfo is { damageType: DamageType.Missile, missileDamageEntity: null })
            yield return "the weapon shoots, but its type has no missile";
        else if (type.RequireAmmoType is { } ammoType && !Assets.LoadAll<AmmoItem>("items")
            .Concat(Assets.LoadAll<AmmoItem>("samples")).Any(ammo => ammo.AmmoType == ammoType && ammo.tier == weapon.tier))
            yield return "the weapon has a tier for which there is no ammunition";
        // Fists are there already.
        if (weapon.EquipmentModels.Length == 0 && weapon.Name != "Fists")
            yield return "the weapon has no model";
    }

    private static IEnumerable<string> CheckSkill(BaseSkill skill)
    {
        if (!skill.Icon.Exists())
            yield return "the skill has no icon";
        if (skill.maxLevel < 1 || skill.Hit < 1)
            yield return "'maxLevel' and 'Hit' begin at 1";
        // Only a plain Skill is held to this. If it neither attacks, buffs nor crafts, it must at
        // least summon, give a mount or apply a status effect.
        if (skill is Skill { IsAttack: false, IsBuff: false, IsCraftItem: false } plain
            && !plain.Summon.MonsterEntity.Exists()
            && !plain.Mount.MountEntity.Exists()
            && plain.applyStatusEffect.Length == 0)
            yield return "the skill has no effect";
        // The two kinds keep their area in different fields, so each has its own pattern.
        if (skill is BaseAreaAttackSkill { areaDamageEntity: null } or BaseAreaBuffSkill { areaBuffEntity: null })
            yield return "the skill has no area to place";
    }

    // Without a place on the model an effect is left out.
    private static IEnumerable<string> CheckEffects(params GameEffect?[]?[] lists) => lists
        .SelectMany(list => list ?? [])
        .Where(effect => effect.Exists() && effect.effectSocket.Length == 0)
        .Select(effect => $"the effect '{effect!.GameObject.Name}' has no 'effectSocket'");

    private static IEnumerable<string> CheckMonster(MonsterCharacter monster)
    {
        // Must run before the drops are counted below, or those written the former way could be
        // missed.
        monster.Validate(); // what it drops may be written the former way
        // The name links a class to its template: 'Wolf_MonsterCharacter' is cut to 'Wolf', and an
        // asset must exist under that address.
        if (!monster.Name.EndsWith("_MonsterCharacter"))
            yield return "the address must be that of its template and '_MonsterCharacter'";
        else if (!Assets.Has(monster.Name[..^"_MonsterCharacter".Length]))
            yield return "the monster has no template";
        // Health and damage are taken at the monster's own default level, whereas CheckPlayer uses
        // level 1.
        if (monster.GetCharacterStats(monster.DefaultLevel).hp < 1)
            yield return "the monster has no health";
        if (monster.DamageAmount.amount.GetAmount(monster.DefaultLevel).max <= 0)
            yield return "the monster does no damage";
        var drops = monster.ItemDropManager;
        // The three sources are added up, so a single entry in any one of them is enough.
        if (drops.randomItems.Length + drops.itemDropTables.Length + drops.itemRandomByWeightTables.Length == 0)
            yield return "the monster leaves nothing behind";
    }

    private static IEnumerable<string> CheckPlayer(PlayerCharacter player)
    {
        // The message names the id, which is the address the asset has to be given.
        if (player.Id != player.Address)
            yield return $"the address must be the id, '{player.Id}'";
        if (player.CacheSkillLevels.Count == 0)
            yield return "the class has no skills";
        if (player.GetCharacterStats(1).hp < 1)
            yield return "the class has no health";
        if (!player.RightHandEquipItem.Exists())
            yield return "a new character of the class has no weapon";
    }

    private static IEnumerable<string> CheckMap(BaseMapInfo map)
    {
        if (map.Id != map.Address)
            yield return $"the address must be the id, '{map.Id}'";
        if (!Assets.Has(map.SceneName))
            yield return $"there is no scene '{map.SceneName}'";
        foreach (var key in map.MonsterKeys)
        {
            // The same naming rule as in CheckMonster, from the map's side: the key 'Wolf' needs
            // both 'Wolf' and 'Wolf_MonsterCharacter'.
            if (!Assets.Has(key) || !Assets.Has(key + "_MonsterCharacter"))
                yield return $"the monster '{key}' needs a template and a class";
        }
    }
}
