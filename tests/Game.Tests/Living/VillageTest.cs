/*
 * Sets up the small world that the tests in this namespace share: a running host, Ann, a wolf 1.5
 * units from her and a bare-handed default weapon. The constructor fixes the rules and items
 * first, calls Prepare, starts the host and then lets the characters in. EnterPlayer and Enter
 * build a body, let the caller fill in the entity and spawn it. The other helpers make items, arm
 * Ann, form a party or deal damage, so that a test can say what it needs in a line or two.
 */
using Engine.Space;

namespace Living;

/// <summary>Ann, who is played here, and a wolf in front of her. Everything hits, and nobody blocks.</summary>
public abstract class VillageTest : Net.HostTest
{
    protected VillageTest()
    {
        Game.noInventoryWeightLimit = true;
        Game.gameplayRule = new OpenGuard { GoldRate = 1, ExpRate = 1 };
        Fist = Add(new WeaponItem { Name = "Fist", weaponType = new WeaponType { Name = "Unarmed" } });
        Game.defaultWeaponItem = Fist;
        Game.MonsterWeaponItem = Fist;
        // Runs before the constructor body of the derived class, so an override can use that
        // class's field initialisers but nothing its constructor assigns.
        Prepare();
        StartHost();
        // Ann gets connection 0, while others enter with -1 unless a test says otherwise.
        Ann = EnterPlayer("Ann", 0);
        Beast = Make<MonsterCharacter>("Beast");
        Beast.stats.baseStats = new() { hp = 1000, accuracy = 10000 };
        // Registered under its DataId before the wolf that is built from it is spawned.
        GameInstance.MonsterCharacters.Add(Beast.DataId, Beast);
        Wolf = Enter<MonsterCharacterEntity>("Wolf", new Vector3(0, 0, 1.5f), wolf => wolf.characterDatabase = Beast);
        Step(5);
    }

    protected WeaponItem Fist { get; }

    protected PlayerCharacterEntity Ann { get; }

    protected MonsterCharacter Beast { get; }

    protected MonsterCharacterEntity Wolf { get; }

    /// <summary>What must be known before the host starts.</summary>
    protected virtual void Prepare() { }

    /// <summary>
    /// Registers the item with the game and returns it, so that it can be made and kept in one
    /// expression. The title is taken from Name, which therefore has to be set beforehand.
    /// </summary>
    protected static T Add<T>(T item)
        where T : BaseItem
    {
        item.defaultTitle = item.Name;
        GameInstance.AddItems([item]);
        return item;
    }

    /// <summary>
    /// Makes a character class for this player alone and registers it before the spawn, because the
    /// entity refers to it by DataId. The name also becomes the player's Id, so names should differ
    /// within a test.
    /// </summary>
    protected PlayerCharacterEntity EnterPlayer(string name, long connection = -1, bool isMovedByOwner = false, bool hasArrived = true)
    {
        var kind = Make<PlayerCharacter>($"{name}'s class");
        kind.stats.baseStats = new() { hp = 1000, mp = 100, accuracy = 10000 };
        GameInstance.AddCharacters([kind]);
        var player = Enter<PlayerCharacterEntity>(name, default, player => player.DataId = kind.DataId, connection, isMovedByOwner: isMovedByOwner);
        player.Id = name;
        player.Level = 1;
        // MaxHp follows from the class and level, so the caches are rebuilt before health is
        // filled up to it.
        player.ForceMakeCaches();
        player.CurrentHp = player.MaxHp;
        // Immunity is lifted so that hits count at once; pass hasArrived as false to keep the
        // newcomer as spawned.
        if (hasArrived)
            player.IsImmune = false;
        return player;
    }

    /// <summary>As one party.</summary>
    protected void GoTogether(BasePlayerCharacterEntity bob, bool shares, Action whatTheyDo)
    {
        // The handlers are reached through static properties, so they are put in place just for
        // the time of whatTheyDo.
        var host = new GameObject("Host");
        GameInstance.ServerUserHandlers = host.Add<DefaultServerUserHandlers>();
        GameInstance.ServerPartyHandlers = host.Add<DefaultServerPartyHandlers>();
        try
        {
            var party = new PartyData(7, false, shares, SocialCharacterData.Create(Ann));
            party.AddMember(bob);
            GameInstance.ServerPartyHandlers.SetParty(party.id, party);
            Ann.PartyId = bob.PartyId = party.id;
            foreach (var player in new[] { Ann, bob })
            {
                // Identity is filled in before the player is registered with the user handlers.
                player.UserId = player.CharacterName = player.Id;
                Assert.True(GameInstance.ServerUserHandlers.AddPlayerCharacter(player.ObjectId, player));
            }
            whatTheyDo();
        }
        finally
        {
            // Runs even when an assertion in whatTheyDo fails, so that the next test doesn't find
            // this party or these players.
            GameInstance.ServerPartyHandlers.ClearParty();
            GameInstance.ServerUserHandlers.ClearUsersAndPlayerCharacters();
            (GameInstance.ServerPartyHandlers, GameInstance.ServerUserHandlers) = (null, null);
        }
    }

    /// <summary>
    /// Builds the body part by part, adds the entity and spawns it last. A body moved by its owner
    /// gets a Mover centred one unit up in place of a plain capsule.
    /// </summary>
    protected T Enter<T>(string name, Vector3 position, Action<T> prepare, long connection = -1, bool actsByItself = false, bool isMovedByOwner = false)
        where T : BaseCharacterEntity, new()
    {
        var body = new GameObject(name);
        body.Transform.Position = position;
        (isMovedByOwner ? body.Add<Mover>() : body.Add<CapsuleCollider>()).Centre = isMovedByOwner ? Vector3.UnitY : default;
        if (actsByItself)
        {
            body.Add<NavMeshEntityMovement>();
            body.Add<MonsterActivityComponent>();
        }
        if (isMovedByOwner)
            body.Add<CharacterControllerEntityMovement>();
        // Compares the exact type, so a class derived from PlayerCharacterEntity gets no stall.
        if (typeof(T) == typeof(PlayerCharacterEntity))
            body.Add<PlayerCharacterVendingComponent>();
        var entity = body.Add<T>();
        // Runs before the spawn, so data such as DataId or the monster's database entry is already
        // there when the entity appears.
        prepare(entity);
        Manager.Assets.NetworkSpawn(entity.Identity, 0, connection);
        return entity;
    }

    /// <summary>
    /// Gives the weapon a type of its own, so that its damage shape isn't shared with other
    /// weapons. Equal min and max make the damage fixed.
    /// </summary>
    protected WeaponItem MakeWeapon(string name, DamageInfo damage, float min, float max) =>
        Add(
            new WeaponItem
            {
                Name = name,
                weaponType = new WeaponType { Name = $"{name}s", damageInfo = damage },
                damageAmount = new() { amount = new() { baseAmount = new(min, max) } },
                moveSpeedRateWhileAttacking = 1,
            }
        );

    /// <summary>
    /// Replaces both hands at once and returns the item as Ann holds it after a step, not the one
    /// passed in.
    /// </summary>
    protected CharacterItem Hold(WeaponItem weapon, int level = 1)
    {
        Ann.EquipWeapons = new EquipWeapons { rightHand = CharacterItem.Create(weapon, level) };
        Step();
        return Ann.EquipWeapons.rightHand;
    }

    /// <summary>What a hit takes.</summary>
    protected int Hit(BaseCharacterEntity attacker, BaseCharacterEntity receiver, float damage)
    {
        var hp = receiver.CurrentHp;
        // Min and max are the same, so the amount isn't left to chance. The damage is applied
        // directly, without aiming or swinging.
        var amounts = new Dictionary<DamageElement, MinMaxFloat> { [Game.DefaultDamageElement] = new(damage, damage) };
        receiver.ApplyDamage(HitBoxPosition.None, default, attacker.GetInfo(), amounts, null, null, 0, 1);
        return hp - receiver.CurrentHp;
    }

    /// <summary>With the last of many bites: no single one ends a life.</summary>
    protected void Fell(BaseCharacterEntity character)
    {
        character.CurrentHp = 1;
        Hit(Wolf, character, 5000);
    }

    private sealed class OpenGuard : BrevantGameplayRule
    {
        public override float GetBlockChance(BaseCharacterEntity attacker, BaseCharacterEntity damageReceiver) => -1;
    }
}
