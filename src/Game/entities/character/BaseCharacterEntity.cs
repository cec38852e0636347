namespace Torvane;

/// <summary>
/// A character in the world. It is also a character record, so every rule that is written for records works on it.
/// </summary>
public abstract partial class BaseCharacterEntity : DamageableEntity, ICharacterData
{
    public const float ACTION_DELAY = 0.1f;
    public const float RESPAWN_GROUNDED_CHECK_DURATION = 1;
    public const float RESPAWN_INVINCIBLE_DURATION = 1;
    public const float FIND_ENTITY_DISTANCE_BUFFER = 1;
    public const int FRAMES_BEFORE_UPDATE_APPEARANCES = 1;

    public GameEffect[] effects = [];

    [Authored]
    protected internal Transform? meleeDamageTransform;

    [Authored]
    protected internal Transform? missileDamageTransform;

    [Authored]
    protected Transform? characterUiTransform;

    [Authored]
    protected Transform? miniMapUiTransform;

    [Authored]
    protected Transform? chatBubbleTransform;

    public CharacterRace? race;

    /// <summary>Abilities that the character always has.</summary>
    public SpecialAbilityData[] specialAbilityDatas = [];

    public AuthoredEvent onDead = new();
    public AuthoredEvent onRespawn = new();
    public AuthoredEvent onLevelUp = new();

    public Transform MeleeDamageTransform => meleeDamageTransform ?? Transform;

    public Transform MissileDamageTransform => missileDamageTransform ?? MeleeDamageTransform;

    public Transform CharacterUiTransform => characterUiTransform ?? Transform;

    public Transform MiniMapUiTransform => miniMapUiTransform ?? Transform;

    public Transform ChatBubbleTransform => chatBubbleTransform ?? Transform;

    public ICharacterAttackComponent AttackComponent { get; private set; } = null!;

    public ICharacterUseSkillComponent UseSkillComponent { get; private set; } = null!;

    public ICharacterReloadComponent ReloadComponent { get; private set; } = null!;

    public ICharacterChargeComponent ChargeComponent { get; private set; } = null!;

    public CharacterRecoveryComponent RecoveryComponent { get; private set; } = null!;

    public CharacterSkillAndBuffComponent SkillAndBuffComponent { get; private set; } = null!;

    public CharacterModelManager ModelManager { get; private set; } = null!;

    public IPhysicFunctions AttackPhysicFunctions => field ??= PhysicFunctions.Make(64);

    /// <summary>
    /// Made when needed: what a player asks for may arrive before the character's first frame. Each player has several colliders,
    /// and a server must find who stands in the middle of a crowd.
    /// </summary>
    public IPhysicFunctions FindPhysicFunctions => field ??= PhysicFunctions.Make(IsServer ? 256 : IsOwnerClient ? 128 : 32);

    /// <summary>Unscaled time of the last use of an item.</summary>
    public double LastUseItemTime { get; set; }

    public BaseCharacterModel? CharacterModel => ModelManager.ActiveTpsModel;

    public BaseCharacterModel? FpsModel => ModelManager.ActiveFpsModel;

    public override GameEntityModel? Model => CharacterModel;

    public virtual void Dispose() { }
}
