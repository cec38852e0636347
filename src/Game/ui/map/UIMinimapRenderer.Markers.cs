/*
 * Chooses who gets a marker on the minimap and keeps the markers on their characters.
 * RebuildMarkers, run by OnFrame whenever its countdown ends, moves the markers to spare, searches
 * around the player and fills _markers again; what is left in spare is destroyed. RefreshMarkers
 * runs in each frame that has a map and somebody to follow, and places what _markers holds. The
 * searches share the list found, so one result must be used up before the next search.
 */
using Engine.Widgets;

namespace Torvane;

// Who is marked is looked up now and then; where they are, in every frame.
public partial class UIMinimapRenderer
{
    // Markers of one kind look alike, so the old ones serve again.
    private readonly List<(RectTransform Marker, RectTransform Prefab)> spare = [];
    private readonly List<BaseCharacterEntity> found = [];

    private void RebuildMarkers()
    {
        foreach (var (_, marker, prefab, _) in _markers)
            spare.Add((marker, prefab));
        _markers.Clear();
        FindMarked();
        foreach (var (marker, _) in spare)
            marker.GameObject.Destroy();
        spare.Clear();
    }

    private void FindMarked()
    {
        // Returning here leaves _markers empty, so RebuildMarkers destroys the old markers.
        if (GameInstance.PlayingCharacterEntity is not { } player || !player.Exists())
            return;
        var game = GameInstance.Singleton;
        // One bit per layer: layers 8 and 9 would give 256 | 512 = 768.
        var players = 1 << game.playerLayer | 1 << game.playingLayer;
        var monsters = 1 << game.monsterLayer;
        // Apart: a search finds only so many, and a host has all monsters of the map around him.
        MarkAllies(player, players);
        MarkAllies(player, monsters);
        if (fallenMemberMarkerPrefab is not null)
            MarkFallen(player, players);
        player.FindEntities(found, player.EntityTransform.Position, enemyOrNeutralMarkerDistance, true, false, true, true, players | monsters);
        foreach (var other in found)
        {
            // Without a prefab for enemies they get the neutral marker; without one for peaceful
            // beasts, these get the enemy one.
            if (enemyMarkerPrefab is not null && player.IsEnemy(other.GetInfo()))
                Mark(other, IsPeaceful(other, player) ? peacefulMarkerPrefab ?? enemyMarkerPrefab : enemyMarkerPrefab, enemyRotateOffsets);
            else
                Mark(other, neutralMarkerPrefab, neutralRotateOffsets);
        }
    }

    /// <summary>
    /// Only having this player as its target ends the peace; fighting somebody else doesn't.
    /// </summary>
    private static bool IsPeaceful(BaseCharacterEntity beast, BasePlayerCharacterEntity player) =>
        beast is BaseMonsterCharacterEntity { Characteristic: not MonsterCharacteristic.Aggressive } && beast.GetTargetEntity() != player;

    private void MarkAllies(BasePlayerCharacterEntity player, int mask)
    {
        player.FindEntities(found, player.EntityTransform.Position, allyMarkerDistance, true, true, false, false, mask);
        foreach (var ally in found)
        {
            var info = ally.GetInfo();
            // Guild goes before party, so whoever shares both gets the guild's marker. Without the
            // test for > 0, two ids of 0 would match.
            if (guildMemberMarkerPrefab is not null && info.GuildId > 0 && info.GuildId == player.GuildId)
                Mark(ally, guildMemberMarkerPrefab, guildMemberRotateOffsets);
            else if (partyMemberMarkerPrefab is not null && info.PartyId > 0 && info.PartyId == player.PartyId)
                Mark(ally, partyMemberMarkerPrefab, partyMemberRotateOffsets);
            else
                Mark(ally, allyMemberMarkerPrefab, allyMemberRotateOffsets);
        }
    }

    private void MarkFallen(BasePlayerCharacterEntity player, int mask)
    {
        player.FindEntities(found, player.EntityTransform.Position, allyMarkerDistance, false, true, false, false, mask);
        foreach (var ally in found)
        {
            if (ally.IsDead() && ally != player)
                Mark(ally, fallenMemberMarkerPrefab, Vector3.Zero);
        }
    }

    /// <summary>
    /// Without a player the right side is null, which equals no number, so the answer is false.
    /// </summary>
    private static bool IsOfParty(BaseCharacterEntity character) =>
        character is BasePlayerCharacterEntity { PartyId: > 0 } other && other.PartyId == GameInstance.PlayingCharacterEntity?.PartyId;

    private void Mark(BaseCharacterEntity character, RectTransform? prefab, Vector3 rotateOffsets)
    {
        // The container follows from the prefab alone, so a spare marker of that prefab already
        // hangs in the right one.
        var container = prefab == fallenMemberMarkerPrefab ? fallenMemberMarkerContainer : nonPlayingCharacterMarkerContainer;
        if (prefab is null || container is null)
            return;
        var marker = TakeSpare(prefab) ?? (RectTransform)prefab.GameObject.Copy(container.GameObject, active: true).Transform;
        marker.LocalScale = Vector3.One;
        // A spare marker may still bear the name of somebody else.
        if (prefab == fallenMemberMarkerPrefab)
            marker.GameObject.GetInChildren<Label>()?.Text = character.Title;
        _markers.Add(new MarkerData(character, marker, prefab, rotateOffsets));
    }

    private RectTransform? TakeSpare(RectTransform prefab)
    {
        for (var i = spare.Count - 1; i >= 0; i--)
        {
            var (marker, kind) = spare[i];
            if (kind != prefab)
                continue;
            spare.RemoveAt(i);
            return marker;
        }
        return null;
    }

    private void RefreshMarkers()
    {
        // Backwards, so that removing one skips none.
        for (var i = _markers.Count - 1; i >= 0; i--)
        {
            var (character, marker, prefab, rotateOffsets) = _markers[i];
            if (character.Exists())
            {
                Place(marker, character.EntityTransform, rotateOffsets);
                if (prefab == fallenMemberMarkerPrefab)
                    marker.LocalRotation = Quaternion.Identity; // however he lies there
                // && binds first: party markers are kept inside in any case, those of the fallen
                // only for the player's own party.
                if (prefab == partyMemberMarkerPrefab || prefab == fallenMemberMarkerPrefab && IsOfParty(character))
                    KeepInside(marker);
                continue;
            }
            marker.GameObject.Destroy();
            _markers.RemoveAt(i);
        }
    }
}
