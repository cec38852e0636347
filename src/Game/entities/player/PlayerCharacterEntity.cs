/*
 * Prepares a player's character that others can touch, and ties virtual hooks to set-up, quest
 * changes and level-ups. The hooks do nothing here; a subclass overrides them. Whatever
 * AwakeDevExt ties, OnDestroyDemoDevExt must untie, so change both together.
 */
using Engine.Net;

namespace Torvane;

public partial class PlayerCharacterEntity : BasePlayerCharacterEntity
{
    /// <summary>What another player touches to meet this one. Hidden until somebody is near.</summary>
    [Authored]
    protected ClickWorldSpace? clickWorldSpace;

    public ClickWorldSpace? ClickWorldSpace => clickWorldSpace;

    public override void InitialRequiredComponents()
    {
        // Inactive children are included because the next line switches this one off, and a
        // repeated search would otherwise miss it.
        clickWorldSpace = GameObject.GetInChildren<ClickWorldSpace>(includeInactive: true);
        clickWorldSpace?.GameObject.SetActive(false);
        base.InitialRequiredComponents();
        WarnWithoutMovement();
    }

    [DevExtMethods("Awake")]
    protected new void AwakeDevExt()
    {
        ChooseController();
        onSetupNetElements += DevExtOnStart;
        onQuestsOperation += onQuestUpdate;
        onLevelUp.Add(AcceptQuests);
    }

    [DevExtMethods("OnDestroy")]
    protected new void OnDestroyDemoDevExt()
    {
        onSetupNetElements -= DevExtOnStart;
        onQuestsOperation -= onQuestUpdate;
        onLevelUp.Remove(AcceptQuests);
    }

    // Where a game that extends this one can join in.
    protected virtual void DevExtOnStart() { }

    protected virtual void AcceptQuests() { }

    protected virtual void onQuestUpdate(SyncListOperation operation, int index) { }
}
