/*
 * Decides which spawned objects each ready player is subscribed to. Refresh sorts all objects into
 * a grid, then for each player marks what lies near the player's own objects or belongs to the
 * company, and turns the differences into Unsubscribe and Subscribe calls. The marks are round
 * numbers kept on the identities and shared by all players, so each player is finished before the
 * next begins. Sees answers for a single pair without the grid.
 */
using System.Numerics;

namespace Engine.Net;

/// <summary>
/// Beside the world's manager it lets players see only what is near an object of theirs, and their company. Switched off, or
/// without it, everybody sees everything.
/// </summary>
public sealed class InterestManager : Component
{
    public InterestAxes axes;

    public float range = 60;

    /// <summary>What is seen already stays so a little farther, so that nothing flickers at the border.</summary>
    public float margin = 6;

    /// <summary>Seconds.</summary>
    public float updateInterval = 0.5f;

    /// <summary>
    /// Rebuilt at each refresh, though the lists are kept for reuse. A changed range or axis
    /// therefore counts from the next refresh on.
    /// </summary>
    private readonly Dictionary<(int, int), List<NetworkIdentity>> cells = [];
    private int round;
    private bool isOff;

    public bool Sees(NetworkPlayer player, NetworkIdentity identity)
    {
        // Company 0 means none, so two players with 0 don't share their sight.
        if (player.Company != 0 && identity.Manager!.TryGetPlayer(identity.ConnectionId, out var owner) && owner.Company == player.Company)
            return true;
        var reach = identity.Subscribers.Contains(player) ? range + margin : range;
        var place = Place(identity);
        foreach (var eye in player.OwnedObjects)
        {
            if (Vector2.DistanceSquared(Place(eye), place) <= reach * reach)
                return true;
        }
        return false;
    }

    internal void Refresh(WorldNetworkManager manager)
    {
        if (!IsRunning)
        {
            ShowEverything(manager);
            return;
        }
        isOff = false;
        foreach (var cell in cells.Values)
            cell.Clear();
        foreach (var identity in manager.Assets.SpawnedObjects)
            Cell(Place(identity), true)!.Add(identity);
        foreach (var player in manager.Players)
        {
            if (player.IsReady)
                Refresh(manager, player);
        }
    }

    private void ShowEverything(WorldNetworkManager manager)
    {
        // Only the first refresh after switching off does the work; a refresh while running sets
        // the flag back.
        if (isOff)
            return;
        isOff = true;
        foreach (var identity in manager.Assets.SpawnedObjects)
            manager.RefreshSubscribers(identity);
    }

    private void Refresh(WorldNetworkManager manager, NetworkPlayer player)
    {
        // A new number makes the marks of earlier players and refreshes stale, so none have to be
        // cleared. WasSeen must be set before Look, which picks the reach by it.
        round++;
        foreach (var identity in player.Subscribings)
            identity.WasSeen = round;
        foreach (var eye in player.OwnedObjects)
        {
            eye.IsSeen = round;
            var centre = Place(eye);
            // A cell is as wide as the longest reach, so the nine cells around an eye are enough.
            // With 66, an eye at 65 is in column 0 and an object at 131, just in reach, is in
            // column 1.
            var size = range + margin;
            for (var x = -1; x <= 1; x++)
            {
                for (var y = -1; y <= 1; y++)
                {
                    if (Cell(centre + new Vector2(x, y) * size, false) is { } cell)
                        Look(cell, centre);
                }
            }
        }
        if (player.Company != 0)
            LookForCompany(manager, player);
        // Runs backwards so that removing the present entry doesn't shift those still to be
        // checked.
        for (var i = player.Subscribings.Count - 1; i >= 0; i--)
        {
            if (player.Subscribings[i].IsSeen != round)
                manager.Unsubscribe(player, player.Subscribings[i]);
        }
        foreach (var identity in manager.Assets.SpawnedObjects)
        {
            if (identity.IsSeen == round && identity.WasSeen != round)
                manager.Subscribe(player, identity);
        }
    }

    private void LookForCompany(WorldNetworkManager manager, NetworkPlayer player)
    {
        foreach (var other in manager.Players)
        {
            if (other.Company != player.Company)
                continue;
            // Distance doesn't matter here, but hidden objects stay out.
            foreach (var identity in other.OwnedObjects)
            {
                if (!identity.IsHide)
                    identity.IsSeen = round;
            }
        }
    }

    private void Look(List<NetworkIdentity> cell, Vector2 centre)
    {
        foreach (var identity in cell)
        {
            // With the defaults, an object at 63 stays visible if it was so already, but doesn't
            // newly appear until it is within 60.
            var reach = identity.WasSeen == round ? range + margin : range;
            if (!identity.IsHide && Vector2.DistanceSquared(Place(identity), centre) <= reach * reach)
                identity.IsSeen = round;
        }
    }

    private List<NetworkIdentity>? Cell(Vector2 place, bool make)
    {
        var size = range + margin;
        // Floor, because a plain cast would put -10 and 10 into the same column 0; here -10 falls
        // into -1.
        var key = ((int)MathF.Floor(place.X / size), (int)MathF.Floor(place.Y / size));
        if (!cells.TryGetValue(key, out var cell) && make)
            cells[key] = cell = [];
        return cell;
    }

    private Vector2 Place(NetworkIdentity identity)
    {
        var position = identity.Transform.Position;
        return new Vector2(position.X, axes == InterestAxes.XZ ? position.Z : position.Y);
    }
}
