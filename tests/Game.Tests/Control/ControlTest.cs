/*
 * Builds a small running game for tests of the controller and offers the helpers they share. The
 * constructor resets the input, registers items and the character class, lays the ground, starts
 * an offline host and spawns Ann for its one connection, in an order in which later steps use
 * earlier ones. The helpers then add monsters, skills and drops, or move the devices. Several of
 * them step frames themselves, so time passes while a test is still being set up. Dispose stops
 * the host.
 */
using Engine.Devices;
using Engine.Pictures;
using Engine.Space;

namespace Control;

/// <summary>A player at the keyboard, alone on a meadow; one step is a frame.</summary>
public abstract class ControlTest : GameTest
{
    private readonly Net.VillageManager manager;
    /// <summary>
    /// Numbers the monsters, so that the kinds registered by SpawnMonster have different names.
    /// </summary>
    private int monsters;

    protected ControlTest(string controller = "Controllers/Player")
    {
        InputManager.Reset();
        InputSettingManager.Singleton?.GameObject.DestroyNow(); // the one of the test before
        Assets.Instantiate("Settings/Input");
        Keyboard.IsPresent = true;
        (Game.conversationDistance, Game.pickUpItemDistance) = (2.5f, 2);
        // One item serves players and monsters as the weapon they have by default. Whoever changes
        // its type in a test changes the bare hands of everybody who relies on it.
        var fists = Add(new WeaponItem { Name = "Fists", weaponType = MakeWeaponType("Unarmed") });
        (Game.defaultWeaponItem, Game.MonsterWeaponItem) = (fists, fists);
        Game.defaultControllerPrefab = Assets.Load<BasePlayerCharacterController>(controller);

        // The top lies at y 0 and the ground reaches 40 units from the origin in the four
        // directions. Beyond that there is nothing to stand on.
        var ground = new GameObject("Ground").Add<BoxCollider>();
        ground.Transform.Position = new Vector3(0, -0.5f, 0);
        ground.Size = new Vector3(80, 1, 80);

        Class = new PlayerCharacter { Name = "Knight", defaultTitle = "Knight" };
        Class.stats.baseStats = new CharacterStats { hp = 100, mp = 50, stamina = 10, food = 100, water = 100, moveSpeed = 5, atkSpeed = 1, accuracy = 100 };
        GameInstance.AddCharacters([Class]);

        new GameObject("Main").Add<MainController>();
        manager = new GameObject("Network").Add<Net.VillageManager>();
        GameInstance.AddMapInfos([new MapInfo { Name = "Village", sceneName = "Village" }]);
        Assert.True(manager.StartHost(offline: true));
        manager.SetMapInfo("Village");
        Step(3);
        // Single fails unless exactly one player is connected. His connection id makes him the
        // owner of Ann; monsters are spawned with -1 instead.
        Ann = Spawn<PlayerCharacterEntity>("Ann", Vector3.Zero, player =>
        {
            player.Id = "ann";
            player.DataId = Class.DataId;
            player.Level = 1;
            player.CurrentHp = 100; // whoever lies dead is seen from elsewhere
        }, manager.Players.Single().ConnectionId);
        // The values are set once more after two frames, to the amounts of the class, so a test
        // begins with them whatever spawning has done.
        Step(2);
        (Ann.CurrentHp, Ann.CurrentMp, Ann.CurrentStamina, Ann.CurrentFood, Ann.CurrentWater) = (100, 50, 10, 100, 100);
    }

    protected PlayerCharacterEntity Ann { get; }

    protected PlayerCharacter Class { get; }

    /// <summary>
    /// The cast fails if a derived class passes a prefab with another kind of controller.
    /// </summary>
    protected static BrevantCharacterController Controller => (BrevantCharacterController)BasePlayerCharacterController.Singleton!;

    /// <summary>
    /// Makes a kind of its own for each monster, so health, skill and temper can be changed for one
    /// without touching the others. One frame is stepped per call.
    /// </summary>
    protected MonsterCharacterEntity SpawnMonster(Vector3 position, int hp = 50, BaseSkill? skill = null)
    {
        var kind = new MonsterCharacter { Name = $"Wolf{++monsters}", defaultTitle = "Wolf", damageInfo = Fists };
        kind.stats.baseStats = new CharacterStats { hp = hp, moveSpeed = 3, atkSpeed = 1 };
        if (skill is not null)
            (kind.skills, kind.damageAmount) = ([new() { skill = skill, level = 1 }], new() { amount = new() { baseAmount = new(10, 10) } });
        GameInstance.MonsterCharacters.Add(kind.DataId, kind);
        var monster = Spawn<MonsterCharacterEntity>(kind.Name, position, entity => entity.characterDatabase = kind);
        Step();
        return monster;
    }

    /// <summary>
    /// Changes the kind, not the entity, which works because SpawnMonster gives no two monsters the
    /// same one.
    /// </summary>
    protected static MonsterCharacterEntity Hostile(MonsterCharacterEntity monster)
    {
        ((MonsterCharacter)monster.CharacterDatabase).characteristic = MonsterCharacteristic.Aggressive;
        return monster;
    }

    protected static void Daze(BaseCharacterEntity somebody, float seconds)
    {
        var stun = new StatusEffect { Name = "Stun", buff = new() { ailment = AilmentPresets.Stun, duration = new() { baseAmount = seconds } } };
        GameInstance.AddStatusEffects([stun]);
        somebody.ApplyBuff(stun.DataId, BuffType.StatusEffect, 1, somebody.GetInfo(), null);
    }

    /// <summary>
    /// Unlike Learn in the tests of automatic play, it adds no hotkey and sets no cooldown.
    /// </summary>
    protected void Teach(Skill skill)
    {
        (skill.defaultTitle, skill.skillType) = (skill.Name, SkillType.Active);
        GameInstance.AddSkills([skill]);
        Ann.Skills.Add(CharacterSkill.Create(skill, 1));
    }

    /// <returns>Where it is aimed at from now on.</returns>
    protected List<Vector3> LearnRain(float reach = 16, float seconds = 0)
    {
        var rain = new SimpleAreaAttackSkill { Name = "Rain", defaultTitle = "Rain" };
        (rain.castDistance.baseAmount, rain.castDuration.baseAmount) = (reach, seconds);
        GameInstance.AddSkills([rain]);
        Ann.Skills.Add(CharacterSkill.Create(rain, 1));
        Ann.ForceMakeCaches();
        // The caller gets this very list, and the handler goes on filling it. Aims that aren't a
        // position are left out.
        var places = new List<Vector3>();
        Controller.onBeforeUseSkillHotkey += (_, aim) =>
        {
            if (aim.type == AimPositionType.Position)
                places.Add(aim.position);
        };
        return places;
    }

    protected WeaponItem TakeBow()
    {
        // The range of 15 is given to the default type, which the bow shares, so bare hands shoot
        // as well from now on.
        Game.DefaultWeaponItem!.WeaponType!.damageInfo = new DamageInfo { damageType = DamageType.Raycast, missileDistance = 15 };
        var bow = Add(new WeaponItem { Name = "Bow", weaponType = Game.DefaultWeaponItem.WeaponType, weaponAbility = new AimWeaponAbility() });
        Ann.SetHandItem(false, CharacterItem.Create(bow));
        return bow;
    }

    protected ItemDropEntity Drop(BaseItem item, int amount, Vector3 position)
    {
        var holder = new GameObject("Drop") { Layer = Game.itemDropLayer };
        holder.Transform.Position = position;
        holder.Add<SphereCollider>().IsTrigger = true;
        var drop = holder.Add<ItemDropEntity>();
        drop.InitPutOnPlaceholder(CharacterItem.Create(item, 1, amount), [], 600);
        manager.Assets.NetworkSpawn(drop.Identity);
        return drop;
    }

    /// <summary>
    /// Takes two frames, one with the key down and one with it up.
    /// </summary>
    protected static void Press(Key key)
    {
        Keyboard.Set(key, true);
        Step();
        Keyboard.Set(key, false);
        Step();
    }

    protected static void ClickAt(Vector3 point)
    {
        // Uses the camera as it stands now, so the point has to be in the picture, and a moving
        // target may have left it a frame later.
        var pixel = Camera.Main!.WorldToScreen(point);
        Mouse.MoveTo(new Vector2(pixel.X, pixel.Y));
        Mouse.Set(MouseButton.Left, true);
        Step();
        Mouse.Set(MouseButton.Left, false);
        Step();
    }

    protected static void Near(Vector3 expected, Vector3 found, float tolerance = 0.001f) =>
        Assert.True(Vector3.Distance(expected, found) <= tolerance, $"{found} instead of {expected}");

    protected static T Add<T>(T item) where T : BaseItem
    {
        item.defaultTitle = item.Name;
        GameInstance.AddItems([item]);
        return item;
    }

    public override void Dispose()
    {
        manager.StopHost();
        base.Dispose();
    }

    /// <summary>
    /// Makes a new object on each read, so changing the damage of one weapon type leaves the
    /// monsters alone.
    /// </summary>
    private static DamageInfo Fists => new() { damageType = DamageType.Melee, hitDistance = 1.5f, hitFov = 90 };

    protected static WeaponType MakeWeaponType(string id) => new() { Name = id, defaultTitle = id, damageInfo = Fists };

    protected T Spawn<T>(string name, Vector3 position, Action<T> setUp, long connectionId = -1) where T : BaseCharacterEntity, new()
    {
        var holder = new GameObject(name);
        holder.Transform.Position = position;
        var body = holder.Add<Mover>();
        (body.Centre, body.Radius, body.Height) = (Vector3.UnitY, 0.4f, 2);
        holder.Add<CharacterControllerEntityMovement>();
        var entity = holder.Add<T>();
        // Runs before the entity is spawned on the network, so what it sets is there from the
        // start.
        setUp(entity);
        manager.Assets.NetworkSpawn(entity.Identity, 0, connectionId);
        return entity;
    }
}
