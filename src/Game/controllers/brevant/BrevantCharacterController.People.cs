using Engine.Devices;

namespace Torvane;

/// <summary>Who and what is near: people to talk to, buildings to use, things to take.</summary>
public partial class BrevantCharacterController
{
    private const int BuildingKey = 'c';
    private const float NearlyThere = 8;

    private NpcEntity? _speaker;
    private double _usesUntil = double.NegativeInfinity;
    private bool _callsBack;
    private bool _picksUp;

    public void PickUp() => PickUpNearest();

    // A press right after a kill waits until the loot lies there.
    public void UpdatePickup()
    {
        TakeRest();
        var next = FindNextToTake() ?? FindLootInSight();
        if (!_pickupItemInput.IsDue(IsFreeToAct && next is not null, PressTime))
            return;
        if (next is HarvestableEntity plant)
            Follow(plant, TargetActionType.Attack);
        else if (next!.Get<IPickupActivatableEntity>() is var thing && ItemDropEntityDetector.pickupActivatableEntities.Contains(thing!))
        {
            NoteTaken(thing!);
            Take(thing!);
        }
        else
            Fetch(thing!);
    }

    private void Fetch(IPickupActivatableEntity thing)
    {
        Follow(thing, TargetActionType.ClickActivate);
        if (thing is ItemDropEntity drop && !IsRightHere(drop))
            BeLedTo(drop);
    }

    public void ExitVehicleInput() => UpdateExitVehicleInput();

    // Whoever was meant before has no name over a talk, and nobody has one over what follows.
    private void NameWhoSpeaks(NpcEntity? speaker)
    {
        if (speaker is null && _speaker is not null && SelectedEntity == _speaker)
            SelectedEntity = null;
        if (speaker is not null)
            SelectedEntity = speaker;
        _speaker = speaker;
    }

    private void UpdateActiveNPC()
    {
        // The same keys turn what is being built.
        if (ConstructingBuildingEntity.Exists())
            return;
        if (InputManager.GetKeyDown(BuildingKey))
            _usesUntil = PressTime + PressLasts;
        if (IsFreeToAct && PressTime < _usesUntil)
        {
            _usesUntil = double.NegativeInfinity;
            ActivateNearestBuilding();
        }
        // Who holds the key for a friend means the same as who only presses it.
        if (_activateInput.IsPress)
        {
            _picksUp = Gamepads.AreUsed && ShouldShowPickUpButtons(); // with the same button
            _callsBack = !_picksUp && CallBack(FindFallen());
        }
        if (_callsBack || _picksUp)
            return;
        if (_activateInput.IsHold)
            HoldActivateNearest();
        else if (_activateInput.IsRelease && !ActivateNearestNpc() && !GoOn() && Gamepads.AreUsed)
            ActivateNearestBuilding(); // a gamepad has no button to spare
    }

    private void ActivateNearestBuilding() => Use(DetectiveBuilding?.FindUsable());

    private bool ActivateNearestNpc()
    {
        if ((FindHost() ?? FindAddressed()) is not { } npc)
            return false;
        if (!autoCombat && !autoHarvest) // those go on afterwards
            EndWay();
        if (ActivatableEntityDetector.activatableEntities.Contains(npc))
            TalkTo(npc);
        else
            Follow(npc, TargetActionType.ClickActivate);
        return true;
    }

    // Who is led to somebody and nearly there means him, not whoever stands on the way.
    private NpcEntity? FindHost()
    {
        if (!IsBeingLed || _meeting is not { } place || Vector3.Distance(place, EntityTransform.Position) > NearlyThere)
            return null;
        foreach (var npc in Scenes.FindAll<NpcEntity>())
        {
            if (MapPlane.Along(npc.EntityTransform.Position - place).Length() < 1)
                return npc;
        }
        return null;
    }
}
