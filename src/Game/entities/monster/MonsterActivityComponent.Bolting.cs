namespace Torvane;

// Some don't wait until somebody is struck, and never strike back.
public partial class MonsterActivityComponent
{
    private const double BetweenGlances = 0.4;

    /// <summary>It runs from every player who comes nearer than this; 0 for whoever lets them come.</summary>
    public float boltsFrom;

    private double _glancesAt;

    private void RunFromWhoeverComes(Vector3 position)
    {
        if (boltsFrom <= 0 || Time.UnscaledNow < _glancesAt)
            return;
        _glancesAt = Time.UnscaledNow + BetweenGlances;
        var mask = 1 << CurrentGameInstance.playerLayer | 1 << CurrentGameInstance.playingLayer;
        if (Entity.FindNearestAliveEntity<BasePlayerCharacterEntity>(position, boltsFrom, true, true, true, mask) is { } player)
            RunFrom(player.EntityTransform.Position);
    }
}
