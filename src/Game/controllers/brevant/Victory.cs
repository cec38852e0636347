namespace Torvane;

/// <summary>When a great foe falls, time holds its breath, and the view turns until both are seen. Whoever walks on has it back.</summary>
internal sealed class Victory
{
    private const float Slowest = 0.25f;
    private const int SlowFor = 1000; // milliseconds
    private const float Quickening = 2; // each second
    private const float SeesFallenFor = 6; // first him alone, then what he leaves

    private BaseGameEntity? _fallen;
    private double _seesFallenUntil;

    public Transform? Body { get; private set; }

    /// <summary>In each frame in which the view is free for him.</summary>
    public Transform? FindFallen(bool isWalkingOn)
    {
        if (Time.UnscaledNow >= _seesFallenUntil || !_fallen.Exists())
            return null;
        if (isWalkingOn && Time.Scale >= 1)
            _seesFallenUntil = 0;
        return _fallen.EntityTransform;
    }

    public void Begin(GreatFoe foe)
    {
        (_fallen, _seesFallenUntil) = (foe.Entity, Time.UnscaledNow + SeesFallenFor);
        Body = BodyView.Find(foe.Entity.GameObject)?.Bones[0];
        if (LanRpgNetworkManager.IsForOne) // nobody else's time
            HoldTime().Forget();
    }

    private static async Task HoldTime()
    {
        Time.Scale = Slowest;
        await Wait.UnscaledMilliseconds(SlowFor);
        for (; Time.Scale < 1; await Wait.Frame)
            Time.Scale = MathF.Min(Time.Scale + Quickening * Time.UnscaledDelta, 1);
    }
}
