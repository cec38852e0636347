namespace Torvane;

/// <summary>What lies within reach: talking, using, picking up.</summary>
public partial class PlayerCharacterController
{
    private readonly Dictionary<IActivatableEntity, ClickWorldSpace> dictPlayerClick = [];

    public override bool ShouldShowActivateButtons() => !ConstructingBuildingEntity.Exists() && FindNearestNpc() is not null;

    /// <summary>Whom the key for talking would talk to.</summary>
    public NpcEntity? FindNearestNpc()
    {
        foreach (var entity in ActivatableEntityDetector.activatableEntities)
        {
            if (entity is NpcEntity npc && npc.Exists() && entity.CanActivate())
                return npc;
        }
        return null;
    }

    public override bool ShouldShowHoldActivateButtons() => !ConstructingBuildingEntity.Exists() && FindNearestHoldActivatable() is not null;

    public override bool ShouldShowPickUpButtons() => FindNearestPickup() is not null;

    /// <summary>One with a free seat, if the character isn't sitting yet.</summary>
    public VehicleEntity? FindNearestVehicle()
    {
        foreach (var entity in ActivatableEntityDetector.activatableEntities)
        {
            if (entity is VehicleEntity vehicle && vehicle.Exists() && vehicle.CanActivate() && vehicle.GetAvailableSeat(out _))
                return vehicle;
        }
        return null;
    }

    /// <summary>Also shows the buttons that stand beside the players nearby.</summary>
    public void ShouldShowPlayerActovateButton()
    {
        var near = ActivatableEntityDetector.activatableEntities;
        foreach (var entity in near)
        {
            if (entity is not PlayerCharacterEntity { ClickWorldSpace: { } button } player || !player.Exists() || !button.Exists() || !player.CanActivate())
                continue;
            if (dictPlayerClick.TryAdd(entity, button))
                button.SetCallback(player.OnActivate);
            button.GameObject.SetActive(true);
        }
        foreach (var (entity, button) in dictPlayerClick)
        {
            if (!near.Contains(entity) && button.Exists())
                button.GameObject.SetActive(false);
        }
    }

    protected void ActivateNearest()
    {
        foreach (var entity in ActivatableEntityDetector.activatableEntities)
        {
            if (!entity.Exists() || !entity.CanActivate())
                continue;
            entity.OnActivate();
            return;
        }
    }

    protected void HoldActivateNearest() => FindNearestHoldActivatable()?.OnHoldActivate();

    protected void PickUpNearest() => FindNearestPickup()?.OnPickupActivate();

    private IHoldActivatableEntity? FindNearestHoldActivatable()
    {
        foreach (var entity in ActivatableEntityDetector.holdActivatableEntities)
        {
            if (entity.Exists() && entity.CanHoldActivate())
                return entity;
        }
        return null;
    }

    private IPickupActivatableEntity? FindNearestPickup()
    {
        foreach (var entity in ItemDropEntityDetector.pickupActivatableEntities)
        {
            if (entity.Exists() && entity.CanPickupActivate())
                return entity;
        }
        return null;
    }
}
