/*
 * Gives the controller a player detector of its own, with a radius of 12, which is created and
 * destroyed together with it and from which PlayersNearby picks whoever can be activated.
 */
namespace Torvane;

/// <summary>Other players within call: whoever goes along with one is seldom within arm's reach.</summary>
public abstract partial class AutomaticCharacterController
{
    private const float CallDistance = 12;

    private readonly List<BasePlayerCharacterEntity> _playersNearby = [];
    private NearbyEntityDetector _companyDetector = null!;

    public override List<BasePlayerCharacterEntity> PlayersNearby()
    {
        // The same list is filled and returned by each call, so a caller that wants to keep the
        // result has to copy it.
        _playersNearby.Clear();
        foreach (var player in _companyDetector.players)
        {
            if (player.Exists() && player.CanActivate())
                _playersNearby.Add(player);
        }
        return _playersNearby;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _companyDetector = NearbyEntityDetector.Make("_CompanyDetector", CallDistance);
        _companyDetector.findPlayer = true;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _companyDetector.GameObject.Destroy();
    }
}
