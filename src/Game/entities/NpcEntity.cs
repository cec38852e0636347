namespace Torvane;

/// <summary>Somebody to talk to.</summary>
public partial class NpcEntity : BaseGameEntity, IActivatableEntity
{
    /// <summary>Where the talk begins if there is no graph.</summary>
    public BaseNpcDialog? startDialog;

    /// <summary>Not a person, and in no list of them: whoever looks around finds it.</summary>
    public bool isThing;

    [Authored] protected Transform? characterUiTransform;
    [Authored] protected Transform? miniMapUiTransform;
    [Authored] protected Transform? questIndicatorContainer;
    public NpcDialogGraph? graph;

    public BaseNpcDialog? StartDialog
    {
        get => graph.Exists() && graph.nodes is [var first, ..] ? first as BaseNpcDialog : startDialog;
        set => startDialog = value;
    }

    public NpcDialogGraph? Graph { get => graph; set => graph = value; }

    /// <summary>What he sells, whatever he is asked for first.</summary>
    public NpcDialog? Shop => (StartDialog as NpcDialog)?.FindShop();

    /// <summary>A name may be a key of the game's texts.</summary>
    public override string EntityTitle => SpokenText.Get(entityTitles, entityTitle);

    /// <summary>As people call him, without what he does.</summary>
    public string ShortName => StartDialog?.Title ?? Title;

    public Transform CharacterUiTransform => characterUiTransform ??= EntityTransform;

    public Transform MiniMapUiTransform => miniMapUiTransform ??= EntityTransform;

    public Transform QuestIndicatorContainer => questIndicatorContainer ??= EntityTransform;

    public void InitGraph(NpcDialogGraph? graph) => this.graph = graph;

    public virtual float GetActivatableDistance() => CurrentGameInstance.conversationDistance;

    public virtual bool ShouldClearTargetAfterActivated() => false;

    public virtual bool ShouldNotActivateAfterFollowed() => false;

    public virtual bool ShouldBeAttackTarget() => false;

    public virtual bool CanActivate() => true;

    public virtual void OnActivate() => GameInstance.PlayingCharacterEntity?.NpcAction.CallServerNpcActivate(ObjectId);

    public override void PrepareRelatesData()
    {
        base.PrepareRelatesData();
        RegisterDialogs();
    }

    protected override void EntityAwake()
    {
        base.EntityAwake();
        GameObject.Tag = CurrentGameInstance.npcTag;
        GameObject.Layer = CurrentGameInstance.npcLayer;
    }

    protected override void EntityStart()
    {
        base.EntityStart();
        RegisterDialogs();
    }

    private void RegisterDialogs()
    {
        GameInstance.AddNpcDialogs([startDialog]);
        if (graph.Exists())
            GameInstance.AddNpcDialogs(graph.GetDialogs());
    }
}
