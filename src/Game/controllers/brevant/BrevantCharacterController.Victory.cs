namespace Torvane;

/// <summary>When a great foe falls, time holds its breath, and the view turns until both are seen. Whoever walks on has it back.</summary>
public partial class BrevantCharacterController
{
    private const float Slowest = 0.25f;
    private const int SlowFor = 1000; // milliseconds
    private const float Quickening = 2; // each second
    private const float SeesFallenFor = 6; // first him alone, then what he leaves
    private const float AboveFelled = 0.05f; // of the picture's height, the victor's head: below are the hotkeys

    private BaseGameEntity? _fallen;
    private Transform? _fallenBody;
    private double _seesFallenUntil;

    private Transform? Fallen
    {
        get
        {
            if (Time.UnscaledNow >= _seesFallenUntil || !_fallen.Exists())
                return null;
            if (ReadMoveDirection() != Vector3.Zero && Time.Scale >= 1)
                _seesFallenUntil = 0;
            return _fallen.EntityTransform;
        }
    }

    private void SeeFall(GreatFoe foe)
    {
        (_fallen, _seesFallenUntil) = (foe.Entity, Time.UnscaledNow + SeesFallenFor);
        _fallenBody = BodyView.Find(foe.Entity.GameObject)?.Bones[0];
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
