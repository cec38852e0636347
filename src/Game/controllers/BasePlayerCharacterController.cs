using Brevant;

namespace Torvane;

/// <summary>Lets a player control a character. There is one at a time, made by the character that it controls.</summary>
// Before the network manager, which moves the characters: what a player does shows in the same frame.
[HookOrder(Frame = -110)]
public abstract partial class BasePlayerCharacterController : Component
{
    /// <summary>The skill that is used as soon as the character can.</summary>
    public struct UsingSkillData(AimPosition aimPosition, BaseSkill? skill, int level, int itemIndex)
    {
        public AimPosition aimPosition = aimPosition;
        public BaseSkill? skill = skill;
        public int level = level;

        /// <summary>Of the item that grants the skill; -1 if it is the character's own.</summary>
        public int itemIndex = itemIndex;

        public UsingSkillData(AimPosition aimPosition, BaseSkill? skill, int level)
            : this(aimPosition, skill, level, -1) { }
    }

    protected int _buildingItemIndex = -1;
    protected UsingSkillData _queueUsingSkill = new(default, null, 0);
    protected UsingSkillData _nextSkill = new(default, null, 0); // pressed while that one waited
    private BasePlayerCharacterEntity? _controlled;

    public event Action<BasePlayerCharacterController>? onSetup;
    public event Action<BasePlayerCharacterController>? onDesetup;

    public BaseUISceneGameplay? UISceneGameplay { get; protected set; }

    /// <summary>Chosen by the player, who hasn't done anything with it yet.</summary>
    public ITargetableEntity? SelectedEntity { get; protected set; }

    /// <summary>What the character goes to, fights or uses.</summary>
    public ITargetableEntity? TargetEntity { get; protected set; }

    /// <summary>Only a character of this process's own player can be set.</summary>
    public BasePlayerCharacterEntity? PlayingCharacterEntity
    {
        get => GameInstance.PlayingCharacterEntity is { } character && character.Exists() ? character : null;
        set
        {
            if (!value.Exists() || !value.IsOwnerClient)
                return;
            Desetup(_controlled);
            GameInstance.PlayingCharacter = value;
            GameInstance.OpenedStorageType = StorageType.None;
            GameInstance.OpenedStorageOwnerId = "";
            _controlled = value;
            Setup(value);
        }
    }

    public GameInstance CurrentGameInstance => GameInstance.Singleton;

    public Transform CameraTargetTransform => PlayingCharacterEntity!.CameraTargetTransform;

    public Transform EntityTransform => PlayingCharacterEntity!.EntityTransform;

    public Transform? MovementTransform => PlayingCharacterEntity?.MovementTransform;

    public float StoppingDistance => PlayingCharacterEntity!.StoppingDistance;

    public BaseGameEntity? SelectedGameEntity => FindGameEntity(SelectedEntity);

    public uint SelectedGameEntityObjectId => SelectedGameEntity?.ObjectId ?? 0;

    public BaseGameEntity? TargetGameEntity => FindGameEntity(TargetEntity);

    public uint TargetGameEntityObjectId => TargetGameEntity?.ObjectId ?? 0;

    /// <summary>The players whom the character could talk to.</summary>
    public virtual List<BasePlayerCharacterEntity>? PlayersNearby() => null;

    public void SetQueueUsingSkill(AimPosition aimPosition, BaseSkill skill, int level) =>
        SetQueueUsingSkill(aimPosition, skill, level, -1);

    /// <summary>It takes the place of whatever still waits.</summary>
    public void SetQueueUsingSkill(AimPosition aimPosition, BaseSkill skill, int level, int itemIndex)
    {
        if (skill != _queueUsingSkill.skill)
            GiveUpWaitingSkills("TEXT_SKILL_GAVE_WAY", skill);
        _queueUsingSkill = new UsingSkillData(aimPosition, skill, level, itemIndex);
    }

    public void ClearQueueUsingSkill() => _queueUsingSkill = _nextSkill = new UsingSkillData(default, null, 0);

    /// <summary>
    /// Forgets what a dead character was about to do. In each frame until it rises, because its player goes on pressing keys.
    /// </summary>
    protected virtual void Rest()
    {
        ClearQueueUsingSkill();
        CancelBuild();
        UICharacterHotkeys.FinishHotkeyAimControls(true);
    }

    public void HideNpcDialog() => NpcDialogPopup.Instance?.Close();

    protected override void OnCreated()
    {
        // A character that lives on for a moment after its successor came must not keep its controller.
        if (newest.Exists() && newest != this)
            newest.GameObject.Destroy();
        newest = this;
        this.InvokeInstanceDevExtMethods("Awake");
    }

    protected override void OnDestroyed()
    {
        Desetup(_controlled);
        _controlled = null;
        this.InvokeInstanceDevExtMethods("OnDestroy");
    }

    protected virtual void Setup(BasePlayerCharacterEntity characterEntity)
    {
        if (CurrentGameInstance.UISceneGameplayPrefab is { } template && template.Exists())
            UISceneGameplay = template.Copy(active: true);
        if (UISceneGameplay.Exists())
            UISceneGameplay.OnControllerSetup(characterEntity);
        ClientGenericActions.onEnterBuildingPassword += EnterBuildingPassword;
        ClientGenericActions.onManageBuilding += ManageBuilding;
        onSetup?.Invoke(this);
    }

    protected virtual void Desetup(BasePlayerCharacterEntity? characterEntity)
    {
        ClientGenericActions.onEnterBuildingPassword -= EnterBuildingPassword;
        ClientGenericActions.onManageBuilding -= ManageBuilding;
        if (UISceneGameplay.Exists())
        {
            if (characterEntity is not null)
                UISceneGameplay.OnControllerDesetup(characterEntity);
            UISceneGameplay.GameObject.Destroy();
        }
        onDesetup?.Invoke(this);
    }

    private static BaseGameEntity? FindGameEntity(ITargetableEntity? entity) =>
        entity.Exists() && entity is IGameEntity game && game.Entity is { } found && found.Exists() ? found : null;
}
