using Engine.Widgets;

namespace Torvane;

// Friends fight for fun: whoever dies in it, also by a fall, lies there for a moment, then gets up as he was before the fight.
public partial class PlayerCharacterDuelingComponent
{
    private const double LiesThere = 4;
    private const double LongestLine = 1;

    private bool _getsUp;

    /// <summary>Nobody has to ask him for a way back meanwhile. The client knows it.</summary>
    public bool IsGettingUp => _getsUp && Entity.IsDead() && Time.UnscaledNow < LostAt + LiesThere + LongestLine;

    /// <summary>On the server, while the duel still goes on.</summary>
    public async Task GetUpAgain()
    {
        var (before, death) = (_before, Entity.LastDeadTime);
        _getsUp = true;
        await Wait.Milliseconds((int)(LiesThere * 1000));
        // A friend may have called him back.
        if (!Entity.Exists() || !Entity.IsDead() || Entity.LastDeadTime != death)
            return;
        if (BaseGameNetworkManager.CurrentMapInfo is { } map && Entity.EntityTransform.Position.Y <= map.DeadY) // nobody can live there
            Entity.Teleport(Place, Entity.EntityTransform.Rotation, false);
        (Entity.CurrentHp, Entity.CurrentMp) = before ?? (Entity.MaxHp, Entity.MaxMp);
        Entity.OnRespawn();
    }
}
