/*
 * Counts down on the server while the entity has no directional movement, and flips _played each
 * time the count runs out. A flip to true plays a clip and waits for its length; a flip to false
 * only waits for the delay, so clips and pauses take turns. Movement starts the count again and
 * stops the gesture.
 */
namespace Torvane;

/// <summary>Makes an entity that stands about do something now and then. The server says when.</summary>
public partial class PlayCustomAnimationAfterIdle : Component
{
    public float delayAfterIdle = 3;
    public int animationId;

    /// <summary>More of them; chance picks.</summary>
    public int[] otherAnimationIds = [];

    private BaseGameEntity? _entity;
    private float _countDown;
    private bool _played;

    protected override void OnStarted()
    {
        _entity = Get<BaseGameEntity>();
        _countDown = delayAfterIdle;
    }

    protected override void OnFrame()
    {
        if (_entity is not { IsServer: true })
            return;
        if (_entity.MovementState.HasDirectionMovement())
        {
            _countDown = delayAfterIdle;
            if (_played)
                _entity.CallAllStopCustomAnimation();
            _played = false;
            return;
        }
        _countDown -= Time.Delta;
        if (_countDown > 0)
            return;
        _played = !_played;
        _countDown = delayAfterIdle;
        // With two others, 0 stands for animationId, and 1 and 2 for the others.
        var chosen = SharedRandom.Range(0, otherAnimationIds.Length + 1) is var i and > 0 ? otherAnimationIds[i - 1] : animationId;
        if (!_played || (_entity.Model as ICustomAnimationModel)?.GetCustomAnimationClip(chosen) is not { } clip)
            return;
        _entity.CallAllPlayCustomAnimation(chosen);
        _countDown = clip.Length;
    }
}
