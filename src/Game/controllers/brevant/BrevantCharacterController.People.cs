namespace Torvane;

/// <summary>Who and what is near: people to talk to, buildings to use, things to take.</summary>
public partial class BrevantCharacterController
{
    private const int BuildingKey = 'c';

    private readonly List<BasePlayerCharacterEntity> _playersNearby = [];

    public override List<BasePlayerCharacterEntity> PlayersNearby()
    {
        _playersNearby.Clear();
        foreach (var entity in ActivatableEntityDetector.activatableEntities)
        {
            if (entity is BasePlayerCharacterEntity player && player.Exists() && player.CanActivate())
                _playersNearby.Add(player);
        }
        return _playersNearby;
    }

    public void PickUp() => PickUpNearest();

    public void UpdatePickup()
    {
        if (_pickupItemInput.IsPress)
            PickUp();
    }

    public void ExitVehicleInput() => UpdateExitVehicleInput();

    public virtual void CloseNpcDialog() => HideNpcDialog();

    private void UpdateActiveNPC()
    {
        if (InputManager.GetKeyDown(BuildingKey))
            ActivateNearestBuilding();
        if (_activateInput.IsHold)
            HoldActivateNearest();
        else if (_activateInput.IsRelease)
            ActivateNearestNpc();
    }

    private void ActivateNearestBuilding() => DetectiveBuilding?.FindUsable()?.OnActivate();

    private void ActivateNearestNpc()
    {
        foreach (var entity in ActivatableEntityDetector.activatableEntities)
        {
            if (entity is not NpcEntity || !entity.Exists() || !entity.CanActivate())
                continue;
            entity.OnActivate();
            return;
        }
    }
}
