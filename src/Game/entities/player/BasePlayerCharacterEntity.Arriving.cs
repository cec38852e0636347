namespace Torvane;

/// <summary>Entering a map.</summary>
public abstract partial class BasePlayerCharacterEntity
{
    // He may stand among wolves, where he has left the game: he sees them before they bite.
    private const float LongestLookAround = 20;
    private const MovementState Steps = MovementState.Forward | MovementState.Backward | MovementState.Left | MovementState.Right;

    // In seconds. A client could never say that it's ready, to stay out of danger.
    private float _longestArrival = 20;
    private float _looksAround = LongestLookAround;
    private bool _isReady;
    private bool _hasArrived;

    /// <summary>Whoever else decides about it isn't overruled when he has looked around.</summary>
    public override bool IsImmune
    {
        get => base.IsImmune;
        set => (_hasArrived, base.IsImmune) = (true, value);
    }

    // Nobody can hurt him until he moves or strikes, or has had time to look around.
    private void Arrive()
    {
        _hasArrived = _isReady
            ? (_looksAround -= Time.UnscaledDelta) < 0
                || IsPlayingActionAnimation()
                || (MovementState & Steps) != 0
            : (_longestArrival -= Time.UnscaledDelta) < 0;
        if (_hasArrived)
            isImmune.Value = false;
    }
}
