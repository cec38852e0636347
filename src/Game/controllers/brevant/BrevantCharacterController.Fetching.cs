namespace Torvane;

/// <summary>Whoever is led to things that lie or grow somewhere ends beside the nearest, wherever in their field that is.</summary>
public partial class BrevantCharacterController
{
    private const float WidthOfField = 12;
    private const float WithinReach = 1.4f;
    private const float LeftBehind = 5;

    private BaseGameEntity? _thing;
    private BaseGameEntity? _cameFor; // and stands before it

    private void GoUpToThing(BasePlayerCharacterEntity character)
    {
        if (FindThing() is not { } thing)
            return;
        var place = thing.EntityTransform.Position;
        if (OverlappedEntity(thing, EntityTransform.Position, place, WithinReach))
        {
            Arrive();
            (SelectedEntity, _thing, _cameFor) = (thing, thing, thing);
            TurnCharacterToEntity(thing);
        }
        else if (thing != _thing)
        {
            _thing = thing;
            character.PointClickMovement(place);
        }
    }

    // Until he goes away or chooses somebody, a blow is for that, and not for the rooster behind it.
    private bool TakeWhatHeCameFor() =>
        _cameFor.Exists() && !_isFollowingTarget && !IsShoulderViewEnabled && (!IsHunted() || IsOnlyPestered()) && FindChosen() is null && UseAsIfClicked(_cameFor);

    // Its name would stay on the screen wherever he goes.
    private void ForgetThing()
    {
        if (_cameFor is not null && (!_cameFor.Exists() || Vector3.Distance(_cameFor.EntityTransform.Position, EntityTransform.Position) > LeftBehind))
            _cameFor = null;
        if (_thing.Exists() && SelectedGameEntity == _thing && !_isFollowingTarget
            && Vector3.Distance(_thing.EntityTransform.Position, EntityTransform.Position) > LeftBehind)
            SelectedEntity = null;
        if (SelectedGameEntity is ItemDropEntity { IsShown: false })
            SelectedEntity = null;
    }

    private BaseGameEntity? FindThing()
    {
        if (_prey is null)
            return null;
        var (nearest, least) = ((BaseGameEntity?)null, float.PositiveInfinity);
        var layers = 1 << CurrentGameInstance.itemDropLayer | 1 << CurrentGameInstance.harvestableLayer;
        var count = _physicFunctions.OverlapObjects(EntityTransform.Position, WidthOfField, layers);
        for (var i = 0; i < count; i++)
        {
            if (_physicFunctions.GetOverlapObject(i).Get<IGameEntity>()?.Entity is not { } thing || !thing.Exists() || !_prey(thing))
                continue;
            var distance = Vector3.Distance(thing.EntityTransform.Position, EntityTransform.Position);
            if (distance < least)
                (nearest, least) = (thing, distance);
        }
        return nearest;
    }
}
