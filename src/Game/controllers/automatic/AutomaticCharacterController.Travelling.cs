/*
 * Turns a wish of the player into a target. People and harvestables are looked up and handed to
 * GoTo, which makes the character follow them; a monster is only noted in targetMob, and automatic
 * combat is switched on to hunt it until StopAuto ends both.
 */
namespace Torvane;

/// <summary>Goes where the player wants to without being led.</summary>
public partial class AutomaticCharacterController
{
    private const float HarvestableSearchDistance = 100;

    /// <summary>The people to whom it finds its way.</summary>
    public NpcEntity[] npcEntities = [];

    protected MonsterCharacter? targetMob;

    public virtual void GoToNpc(NpcEntity npcEntity)
    {
        // Somebody already within reach is spoken to at once, without a walk.
        foreach (var near in ActivatableEntityDetector.npcs)
        {
            if (near.EntityId != npcEntity.EntityId || !near.CanActivate())
                continue;
            TalkTo(near);
            return;
        }
        // The given entity serves only for its id; the one walked to comes from npcEntities. If it
        // isn't there, nothing happens.
        var npc = Array.Find(npcEntities, known => known.Exists() && known.EntityId == npcEntity.EntityId);
        if (npc is not null)
            GoTo(npc, TargetActionType.ClickActivate);
    }

    public virtual void GoToHarvestable(BaseItem item)
    {
        if (FindNearestAliveHarvestable<HarvestableEntity>(HarvestableSearchDistance, item.DataId) is { } harvestable)
            GoTo(harvestable, TargetActionType.Attack);
    }

    public virtual void GoToMonster(MonsterCharacter monster)
    {
        targetMob = monster;
        SetAutoCombat(true, UIAutoCombatManager.Instance?.ToggleAutoCombat);
    }

    public virtual void StopAuto()
    {
        targetMob = null;
        SetAutoCombat(false, UIAutoCombatManager.Instance?.ToggleAutoCombat);
    }

    private void GoTo(BaseGameEntity entity, TargetActionType targetActionType)
    {
        // Has to come first, or it would clear the target that is set next.
        ClearTarget(false);
        SelectedEntity = entity;
        SetTarget(entity, targetActionType, true);
        _isFollowingTarget = true;
    }
}
