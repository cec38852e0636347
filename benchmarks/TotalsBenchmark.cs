using Engine;
using Torvane;
using Attribute = Torvane.Attribute;

/// <summary>
/// Everything that is totalled from a grown fighter: ten pieces of equipment with enhancers and rolled bonuses, ten
/// buffs, passive skills. It is worked out again after each change of any of them, for everybody in a fight.
/// </summary>
public sealed class TotalsBenchmark : IBenchmark
{
    private const double MostMicroseconds = 50;

    private readonly List<Attribute> attributes = [];
    private readonly List<DamageElement> elements = [];
    private readonly List<Skill> skills = [];

    public string Name => "totals";

    public bool Run()
    {
        MainLoop.Reset();
        Log.ToConsole = false;
        new GameObject("Game").Add<GameInstance>();
        var fighter = MakeFighter();
        var caches = fighter.GetCaches();
        void Recompute()
        {
            caches.MarkToMakeCaches();
            caches.GetCaches(fighter);
        }

        Measure.Microseconds(Recompute, 2000); // long enough for the compiler's last word
        var time = Measure.Microseconds(Recompute, 2000);
        Console.WriteLine($"   all totals: {time:F1} us (at most {MostMicroseconds}), {Measure.Bytes(Recompute) / 1024:F1} KB");
        return time <= MostMicroseconds;
    }

    private PlayerCharacterData MakeFighter()
    {
        foreach (var name in (string[])["Strength", "Agility", "Vitality", "Wisdom", "Luck"])
            attributes.Add(new Attribute { Name = name, statsIncreaseEachLevel = new() { hp = 5, accuracy = 1 } });
        foreach (var name in (string[])["Physical", "Fire", "Ice", "Poison"])
            elements.Add(new DamageElement { Name = name });
        for (var i = 0; i < 12; i++)
            skills.Add(new Skill { Name = $"Skill{i}", skillType = i < 6 ? SkillType.Passive : SkillType.Active, buff = MakeBuff(i) });
        GameInstance.AddAttributes(attributes);
        GameInstance.AddDamageElements(elements);
        GameInstance.AddSkills(skills);

        var fighter = new PlayerCharacterData { Id = "fighter", Level = 60 };
        var fighterClass = new PlayerCharacter
        {
            Name = "Fighter",
            stats = new() { baseStats = new() { hp = 100, mp = 50, moveSpeed = 4, atkSpeed = 1, weightLimit = 100 } },
            attributes = [.. attributes.Select(attribute => new AttributeIncremental { attribute = attribute, amount = new() { baseAmount = 5 } })],
        };
        GameInstance.AddCharacters([fighterClass]);
        fighter.DataId = fighterClass.DataId;

        var gem = new SocketEnhancerItem { Name = "Gem", socketEnhanceEffect = MakeBonus() };
        var sword = Equip(new WeaponItem { Name = "Sword", damageAmount = new() { damageElement = elements[0], amount = new() { baseAmount = new(10, 20) } } });
        var shield = Equip(new ShieldItem { Name = "Shield" });
        GameInstance.Singleton.defaultWeaponItem = sword;
        GameInstance.AddItems([gem, sword, shield]);
        fighter.EquipWeapons = new EquipWeapons { rightHand = Make(sword), leftHand = Make(shield) };
        var set = new EquipmentSet { Name = "Set", effects = [MakeBonus(), MakeBonus(), MakeBonus()] };
        for (var i = 0; i < 8; i++)
        {
            var piece = Equip(new ArmorItem { Name = $"Armour{i}", equipmentSet = set });
            GameInstance.AddItems([piece]);
            fighter.EquipItems.Add(Make(piece));
        }
        for (var i = 0; i < 100; i++)
            fighter.NonEquipItems.Add(CharacterItem.Create(gem));
        foreach (var skill in skills)
        {
            fighter.Skills.Add(CharacterSkill.Create(skill, 5));
            if (fighter.Buffs.Count < 10)
                fighter.Buffs.Add(CharacterBuff.Create(BuffType.SkillBuff, skill.DataId, 5));
        }
        return fighter;

        CharacterItem Make(BaseItem item)
        {
            var entry = CharacterItem.Create(item, 5);
            entry.sockets = [gem.DataId, gem.DataId];
            return entry;
        }
    }

    private T Equip<T>(T item)
        where T : BaseEquipmentItem
    {
        item.increaseStats = new() { baseStats = new() { hp = 20, evasion = 3 } };
        item.increaseAttributes = [new() { attribute = attributes[0], amount = new() { baseAmount = 2 } }];
        item.increaseResistances = [new() { damageElement = elements[1], amount = new() { baseAmount = 0.02f } }];
        item.randomBonus.randomAttributeAmounts = [new() { attribute = attributes[1], minAmount = 1, maxAmount = 5, applyRate = 1 }];
        return item;
    }

    private EquipmentBonus MakeBonus() =>
        new()
        {
            stats = new() { hp = 10 },
            attributes = [new() { attribute = attributes[2], amount = 1 }],
            damages = [new() { damageElement = elements[2], amount = new(1, 2) }],
        };

    private Buff MakeBuff(int index) =>
        new()
        {
            increaseStats = new() { baseStats = new() { criRate = 0.01f, hp = 5 } },
            increaseAttributes = [new() { attribute = attributes[index % attributes.Count], amount = new() { baseAmount = 1 } }],
            increaseDamages = [new() { damageElement = elements[index % elements.Count], amount = new() { baseAmount = new(1, 2) } }],
        };
}
